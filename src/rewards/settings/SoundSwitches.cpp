#include "rewards/settings/SoundSwitches.h"

#include "core/SoundHelper.h"
#include "core/saved/LocalDataHelper.h"

void SoundSwitches::setMusic(bool on, bool inRoom) {
  SoundHelper::setUp.music = on;
  SoundHelper* sound = SoundHelper::sharedEngine();
  if (!on) {
    sound->stopBackMusic();
  } else if (inRoom) {
    sound->changeBackMusic(0);
  } else {
    sound->playBackMusic(SoundHelper::kLobbyMusic, true);
  }
  LocalDataHelper::setSetUp(SoundHelper::setUp);
}

void SoundSwitches::setEffects(bool on) {
  SoundHelper::setUp.effect = on;
  if (!on) SoundHelper::sharedEngine()->stopAllEffects();
  LocalDataHelper::setSetUp(SoundHelper::setUp);
}
