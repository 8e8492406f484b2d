#pragma once

#include <string>

#include "ui/scene/GameLayer.h"

// The waiting overlay: while a purchase, a request or a download is under way it dims the screen, turns a
// wheel and swallows every touch and key. Whoever opened it removes it, or it disappears by itself after a
// while.
class LoadDialog : public GameLayer {
 public:
  // Opens the overlay, in place of one that is open already. Without a text it has no panel; with 0 seconds
  // it stays until it is removed. Returns null when there is no scene.
  static LoadDialog* create(const std::string& text = "", int seconds = 0);
  static void removeLoadLayer();

  bool touchBegan(const engine::Touch&) override { return true; }
  // The back key does nothing at first. After a long wait, such as for an answer that never comes, it gives
  // the player his screen back.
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
