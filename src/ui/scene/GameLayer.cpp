#include "ui/scene/GameLayer.h"

#include "engine/base/Scheduler.h"
#include "engine/sound/Sound.h"
#include "ui/Ways.h"
#include "ui/scene/GameScene.h"

using engine::Layer;

void GameLayer::ReplaceMainGameLayer(GameLayer* next) {
  Ways::show(next->scene());
}

void GameLayer::RemovePopDialog(bool animate) {
  if (scene_) scene_->RemoveAlertMessageLayer(animate);
}

void GameLayer::removeAllChildByTag(int tag) {
  while (child(tag)) removeByTag(tag);
}

void GameLayer::PlayBackMusic(const std::string& file) {
  engine::Sound::playMusic(file, false);
}

void GameLayer::StopBackMusic() {
  engine::Sound::stopMusic();
}

void GameLayer::PlayEffect(const std::string& file) {
  engine::Sound::playEffect(file);
}

void GameLayer::SetAllTouchEnabled(bool enabled) {
  setTouchEnabled(enabled);
  for (const auto& child : children()) {
    if (auto* layer = dynamic_cast<Layer*>(child.get())) layer->setTouchEnabled(enabled);
  }
}

void GameLayer::SetAllKeypadDisabled() {
  setKeysEnabled(false);
  for (const auto& child : children()) {
    if (auto* layer = dynamic_cast<Layer*>(child.get())) layer->setKeysEnabled(false);
  }
}

void GameLayer::DialogConfirm(engine::Node*) {
  RemovePopDialog(true);
}

void GameLayer::DialogCancel(engine::Node* item) {
  DialogConfirm(item);
}

void GameLayer::leave() {
  SetAllTouchEnabled(false);
  SetAllKeypadDisabled();
  engine::Scheduler::stopAll(this);
  Layer::leave();
}
