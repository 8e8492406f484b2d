#pragma once

#include <string>

#include "ui/Dialog.h"

// Nothing in the game calls this. It is for sharing for gold, as a window of its own: it adds up what today's
// shares have brought.
class ShareGameLayer : public Dialog {
 public:
  static ShareGameLayer* create() { return engine::make<ShareGameLayer>(); }
  ShareGameLayer();

  void SetGameScene(engine::Node*) {}  // the lobby that opens it

  void leave() override;

 private:
  void fill() override { UpdateShareScore(); }
  void UpdateShareScore();
  void shareWithFriend();
  void shareWithAll();
  void jniCallback(int command, const std::string& text);
};
