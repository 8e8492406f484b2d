#pragma once

#include <string>

#include "ui/Dialog.h"

// Nothing in the game calls this. It is for a picture of the game that was taken before: it shows it, and
// sends it to a friend or to everybody. It pays nothing.
class ScreenShareLayer : public Dialog {
 public:
  static ScreenShareLayer* create() { return engine::make<ScreenShareLayer>(); }
  ScreenShareLayer();

  // Where the picture lies.
  static std::string picturePath();

  void leave() override;

 private:
  void fill() override { AddScreenShareImg(); }
  void AddScreenShareImg();
  void shareWithFriend();
  void shareWithAll();
  void jniCallback(int command, const std::string& text);
};
