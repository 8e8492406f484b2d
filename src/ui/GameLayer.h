#pragma once

#include <string>

#include "engine/scene/Layer.h"

class GameScene;

// The top layer of a screen: logo, login, lobby, room. Each lives alone in a GameScene; going to another
// screen means making its scene and its top layer and calling ReplaceMainGameLayer on the present one.
class GameLayer : public engine::Layer {
 public:
  explicit GameLayer(GameScene* scene) : scene_(scene) {}

  GameScene* scene() const { return scene_; }
  void ReplaceMainGameLayer(GameLayer* next);
  void RemovePopDialog(bool animate);
  void removeAllChildByTag(int tag);

  virtual void PlayBackMusic(const std::string& file);
  virtual void StopBackMusic();
  virtual void PlayEffect(const std::string& file);
  // Both reach the layer itself and the layers directly in it.
  virtual void SetAllTouchEnabled(bool enabled);
  virtual void SetAllKeypadDisabled();
  // What a message box's buttons do unless the screen has other plans: the box closes.
  virtual void DialogConfirm(engine::Node* sender);
  virtual void DialogCancel(engine::Node* sender);

  void leave() override;

 private:
  GameScene* scene_;
};
