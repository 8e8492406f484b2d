#include "rewards/settings/FishSetLayer.h"

#include "core/SoundHelper.h"
#include "engine/ui/CheckBox.h"
#include "rewards/settings/SoundSwitches.h"
#include "server/PanStatisticsHelper.h"
#include "ui/DialogWords.h"

namespace {
constexpr int kSettingsUse = 1504;  // in the usage counters
}

FishSetLayer::FishSetLayer() : Dialog("FishSet.json") {
  closeBy("BTN_Close");
  on("CheckBox_Music", &FishSetLayer::switchMusic);
  on("CheckBox_Sound", &FishSetLayer::switchSound);
}

void FishSetLayer::registerWords() {
  DialogWords::open("FishSetLayer", &FishSetLayer::SetSetType);
}

void FishSetLayer::fill() {
  get<engine::CheckBox>("CheckBox_Music")->setSelected(!SoundHelper::bOpenMusic());
  get<engine::CheckBox>("CheckBox_Sound")->setSelected(!SoundHelper::bOpenEffect());
}

void FishSetLayer::switchMusic(bool off) {
  SoundSwitches::setMusic(!off, type_ == kRoom);
  PanStatisticsHelper::share()->useFunction(kSettingsUse, 0);
}

void FishSetLayer::switchSound(bool off) {
  SoundSwitches::setEffects(!off);
  if (off) PanStatisticsHelper::share()->useFunction(kSettingsUse, 0);
}
