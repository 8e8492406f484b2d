#pragma once

#include <string>

#include "engine/scene/Layer.h"

class GameScene;

// The top layer of a screen: logo, login, lobby, room. Each lives alone in a GameScene; Ways leads
// from one to the next.
class GameLayer : public engine::Layer {
 public:
  explicit GameLayer(GameScene* scene) : scene_(scene) {}

  GameScene* scene() const { return scene_; }
  static void ReplaceMainGameLayer(GameLayer* next);
  void RemovePopDialog(bool animate);
  void removeAllChildByTag(int tag);

  virtual void PlayBackMusic(const std::string& file);
  virtual void StopBackMusic();
  virtual void PlayEffect(const std::string& file);
  // Both reach the layer itself and the layers directly in it.
  virtual void SetAllTouchEnabled(bool enabled);
  virtual void SetAllKeypadDisabled();
  // For the buttons of message boxes: both close all open boxes.
  virtual void DialogConfirm(engine::Node* item);
  virtual void DialogCancel(engine::Node* item);

  void leave() override;

 private:
  GameScene* scene_;
};
