#include "GameView/SmallGame/unused/GameTool.h"

#include <vector>

#include "core/SoundHelper.h"
#include "engine/animation/Armature.h"
#include "engine/draw/FrameAnimation.h"
#include "engine/files/PropertyList.h"
#include "engine/scene/Particles.h"
#include "ui/scene/ScreenPlaces.h"

using namespace engine;

namespace Fruit {
namespace {

constexpr int kMusic = 700;

Sprite* showInTurn(const std::vector<std::string>& pictures, float delay) {
  std::vector<Ref<Picture>> frames;
  for (const std::string& picture : pictures) frames.push_back(Pictures::findOrPlaceholder(picture));
  Sprite* sprite = Sprite::create(frames.front().get());
  if (frames.size() > 1) sprite->run(forever(animate(FrameAnimation::create(frames, delay))));
  return sprite;
}

std::vector<std::string> countedDown(int count, const std::string& prefix) {
  if (count == 1) return {prefix};
  std::vector<std::string> pictures;
  for (int i = count; i > 0; --i) pictures.push_back(prefix + std::to_string(i) + ".png");
  return pictures;
}

}  // namespace

GameTool* GameTool::sharedCustomTool() {
  static auto* only = new GameTool;
  return only;
}

Sprite* GameTool::spAnimationFromPlist(int count, float delay, const std::string& sheet,
                                       const std::string& prefix) {
  addPlistSpriteFrame(sheet + ".plist");
  return showInTurn(countedDown(count, prefix), delay);
}

Sprite* GameTool::spAnimationWithTwoImg(float delay, const std::string& sheet, const std::string& first,
                                        const std::string& second) {
  addPlistSpriteFrame(sheet + ".plist");
  return showInTurn({first, second}, delay);
}

Sprite* GameTool::spBeginAnimationFromLocal(int count, float delay, const std::string& prefix) {
  return showInTurn(countedDown(count, prefix), delay);
}

Picture* GameTool::getSpriteFrameFromLocal(const std::string& file) {
  return Pictures::find(file);
}

void GameTool::addPlistSpriteFrame(const std::string& file) {
  Pictures::addSheet(file);
}

Armature* GameTool::armatureFlash(const std::string& name, const std::string& movement) {
  Armature* armature = Armature::create(name);
  armature->play(movement);
  return armature;
}

Action* GameTool::blinkAction(float seconds, int times) {
  return forever(blink(seconds, times));
}

Particles* GameTool::goldParticle() {
  Particles* gold = Particles::create("FeastCoins.plist");
  gold->setPosition({kDesignWidth / 2, kDesignHeight / 2 - 20});
  return gold;
}

std::string GameTool::messageString(const std::string& key) {
  return PropertyList::read("message.plist")[key].text();
}

void GameTool::playEffect(bool off, const std::string& file, bool loop) {
  if (!off) SoundHelper::sharedEngine()->playEffect(file, loop);
}

void GameTool::clearAndPlayNewEffect(bool off, const std::string& file) {
  stopAllSound();
  playEffect(off, file);
}

void GameTool::stopEffect(int number) {
  if (number != -1) SoundHelper::sharedEngine()->stopEffect(number);
}

void GameTool::stopAllSound() {
  SoundHelper::sharedEngine()->stopAllEffects();
}

void GameTool::pauseAllSound() {
  SoundHelper::sharedEngine()->stopBackMusic();
  SoundHelper::sharedEngine()->stopAllEffects();
}

void GameTool::playBackgroundSound(bool off) {
  if (!off) SoundHelper::sharedEngine()->playBackMusic(kMusic, true);
}

void GameTool::resumeBackgroundSound() {
  playBackgroundSound(false);
}

void GameTool::clearAndPlayBackgroundSound(bool off) {
  stopAllSound();
  playBackgroundSound(off);
}

}  // namespace Fruit
