#pragma once

#include "ui/Dialog.h"

// Five heads to choose from; the last two are for VIPs.
class UserHeadLayer : public Dialog {
 public:
  static UserHeadLayer* create() { return engine::make<UserHeadLayer>(); }
  UserHeadLayer() : Dialog("UserHeadLayer.json") { on("Btn_UserHead_{}", &UserHeadLayer::choose); }

  // The head picture for a UserInfoHelper::look(): "Img_Public_HeadGirl0.png" for 0.
  static std::string pictureOf(int look);

 private:
  void fill() override;
  void choose(int head);
};
