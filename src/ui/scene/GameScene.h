#pragma once

#include "engine/scene/Director.h"

// The scene of one screen: it holds that screen's top layer, the message boxes over it, and, above everything
// else, the sparks under the player's fingers.
class GameScene : public engine::Scene {
 public:
  GameScene();
  static GameScene* create();
  // A new scene with a screen in it: GameScene::with<PlazaLayer>() is that screen.
  template <class Screen>
  static Screen* with() {
    GameScene* scene = create();
    Screen* screen = Screen::create(scene);
    scene->add(screen);
    return screen;
  }

  // Closes every message box and toast of this scene.
  void RemoveAlertMessageLayer(bool animate);

  // The player's gold was changed from outside: the game says so, and ends when he presses OK.
  void showSignatureError();

  // Lets the screen get the phone's keys even while a message box is open.
  void keepKeys() { keepsKeys_ = true; }
  bool keepsKeys() const { return keepsKeys_; }

  void enter() override;

 private:
  void showToast(const std::string& text);
  void EndGame(engine::Node*);

  engine::Weak<engine::Node> signatureError_;  // its message box
  bool keepsKeys_ = false;
};
