#pragma once

#include <string>

#include "ui/scene/GameLayer.h"

// The waiting overlay: while a purchase, a request or a download is under way it dims the screen, turns a
// wheel and swallows every touch and key. Whoever waits takes it away, or it goes by itself after a while.
class LoadDialog : public GameLayer {
 public:
  // There is at most one. No text: no panel; 0 seconds: until it is removed. Null without a scene.
  static LoadDialog* create(const std::string& text = "", int seconds = 0);
  static void removeLoadLayer();

  bool touchBegan(const engine::Touch&) override { return true; }
  // Back does nothing at first. Who has waited long, such as for an answer that never comes, gets his screen
  // back.
  void keyPressed(engine::Key key) override;
  void enter() override;

 protected:
  void registerTouches() override;

 private:
  explicit LoadDialog(GameScene* scene) : GameLayer(scene) {}
  void delayTime(float);
  void waitedLong(float) { waitedLong_ = true; }
  void changeRotate(engine::Node* node);

  std::string text_;
  int seconds_ = 0;
  bool waitedLong_ = false;
};
