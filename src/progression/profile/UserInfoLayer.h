#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "progression/bag/SkillPropHelper.h"
#include "ui/Dialog.h"

// The player's profile: name, head, VIP and medal level, what he owns, and the bag with all his things.
class UserInfoLayer : public Dialog {
 public:
  static UserInfoLayer* create() { return engine::make<UserInfoLayer>(); }
  static void registerWords();
  UserInfoLayer();

  void SetUserScore(int64_t score) { score_ = score; }

  void destroy() override;

 private:
  void fill() override;
  void onChangeUserInfo();  // updates the head picture
  void showVip();
  void showMedal();
  void onUpdateProp();  // updates the bag
  void fillCell(engine::Widget* cell, int place);

  void beGirl();
  void beBoy();
  void chooseHead();
  void openProp(int place);
  void copyId();
  void changeName();
  void touchTextFieldEvent(engine::TextField* field, engine::TextFieldEvent event);
  void storeName();

  int64_t score_ = 0;
  std::string id_;  // of the device
  std::vector<PropType> bag_;
  std::string name_;  // the name that was shown or saved last
};
