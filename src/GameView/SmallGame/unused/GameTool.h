#pragma once

#include <string>

#include "engine/action/Action.h"
#include "engine/draw/Picture.h"
#include "engine/scene/Sprite.h"

namespace engine {
class Armature;
class Particles;
}  // namespace engine

namespace Fruit {

// Nothing in the game calls this: small animations and sounds for the fruit ring. The first argument of a
// sound says whether sounds are off.
class GameTool {
 public:
  static GameTool* sharedCustomTool();

  // A sprite that shows "PREFIX3.png", "PREFIX2.png", "PREFIX1.png" over and over; a single picture is PREFIX
  // itself.
  engine::Sprite* spAnimationFromPlist(int count, float delay, const std::string& sheet,
                                       const std::string& prefix);
  engine::Sprite* spAnimationWithTwoImg(float delay, const std::string& sheet, const std::string& first,
                                        const std::string& second);
  engine::Sprite* spBeginAnimationFromLocal(int count, float delay, const std::string& prefix);
  engine::Picture* getSpriteFrameFromLocal(const std::string& file);
  void addPlistSpriteFrame(const std::string& file);
  engine::Armature* armatureFlash(const std::string& name, const std::string& movement);
  // Blinks that many times in each period, for ever.
  engine::Action* blinkAction(float seconds, int times);
  engine::Particles* goldParticle();
  std::string messageString(const std::string& key);

  void playEffect(bool off, const std::string& file, bool loop = false);
  void clearAndPlayNewEffect(bool off, const std::string& file);
  void stopEffect(int number);  // -1 = none
  void stopAllSound();
  void pauseAllSound();
  void playBackgroundSound(bool off);
  void resumeBackgroundSound();
  void clearAndPlayBackgroundSound(bool off);
  void preloadSound() {}
};

}  // namespace Fruit
