#pragma once

#include <string>

#include "ui/Dialog.h"

// Nothing in the game calls this. It is for a window that shows the last screenshot, and sends it to a friend
// or to everybody. The player gets nothing for it.
class ScreenShareLayer : public Dialog {
 public:
  static ScreenShareLayer* create() { return engine::make<ScreenShareLayer>(); }
  ScreenShareLayer();

  static std::string picturePath();

  void leave() override;

 private:
  void fill() override { AddScreenShareImg(); }
  void AddScreenShareImg();
  void shareWithFriend();
  void shareWithAll();
  void jniCallback(int command, const std::string& text);
};
