#pragma once

#include <string>

#include "ui/Dialog.h"

// Nothing in the game calls this. It is for a window that shares the game for gold, and adds up what today's
// shares have brought.
class ShareGameLayer : public Dialog {
 public:
  static ShareGameLayer* create() { return engine::make<ShareGameLayer>(); }
  ShareGameLayer();

  void SetGameScene(engine::Node*) {}  // the window doesn't need the lobby

  void leave() override;

 private:
  void fill() override { UpdateShareScore(); }
  void UpdateShareScore();
  void shareWithFriend();
  void shareWithAll();
  void jniCallback(int command, const std::string& text);
};
