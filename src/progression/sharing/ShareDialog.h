#pragma once

#include <string>

#include "ui/StudioLayer.h"

// Gold for telling others about the game: much for telling a friend, once a day, and a little for telling
// everybody.
class ShareDialog : public Fruit::StudioLayer {
 public:
  static ShareDialog* create() { return engine::make<ShareDialog>(); }
  ShareDialog();

  void leave() override;

 private:
  void fill() override;
  void updateInfo();
  void shareWithFriend();
  void shareWithAll();
  void jniCallback(int command, const std::string& text);
};
