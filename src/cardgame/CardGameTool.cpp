#include "cardgame/CardGameTool.h"

#include "core/SoundHelper.h"
#include "core/saved/LocalDataHelper.h"
#include "engine/sound/Sound.h"

using engine::Armature;
using engine::Sound;

namespace KVCardGame {

CardGameTool* CardGameTool::sharedCardGameTool() {
  static CardGameTool tool;
  return &tool;
}

Armature* CardGameTool::armatureFlash(const std::string& name, const std::string& movement) const {
  Armature* armature = Armature::create(name);
  armature->play(movement);
  return armature;
}

std::string CardGameTool::personMovement(PERSONSTATE state, bool female, bool landlord) const {
  static constexpr const char* kMovements[][4] = {
      // A lady as landlord and as farmer, a gentleman as both.
      {"nvdizhudaiji", "nvnongmindaiji", "daiji", "nongmindaiji"},
      {"nvdizhushibai", "nvnongminshibai", "shibai", "nongminshibai"},
      {"nvdizhushengli", "nvnongminshengli", "shengli", "nongminshengli"},
      {"nvdizhushibai_hei", "nvnongminshibai_hei", "shibai_hei", "nongminshibai_hei"},
  };
  return kMovements[static_cast<int>(state)][(female ? 0 : 2) + (landlord ? 0 : 1)];
}

void CardGameTool::playBackgroundSound(bool off, bool normal) const {
  // Music that only pauses would go on when the game comes back to the front.
  if (off) return Sound::stopMusic();
  Sound::playMusic(std::to_string(normal ? kCalmMusic : kTenseMusic) + ".mp3", true);
}

void CardGameTool::stopAllSound() const {
  Sound::stopAllEffects();
  Sound::stopMusic();
}

bool CardGameTool::isSoundOff() const {
  return !SoundHelper::bOpenMusic() || !SoundHelper::bOpenEffect();
}

void CardGameTool::switchSound(bool on) const {
  SoundHelper::setUp.music = SoundHelper::setUp.effect = on;
  LocalDataHelper::setSetUp(SoundHelper::setUp);
  on ? playBackgroundSound(false, true) : stopAllSound();
}

}  // namespace KVCardGame
