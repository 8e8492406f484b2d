#include "rewards/help/FishHelpLayer.h"

#include "core/SoundHelper.h"
#include "engine/ui/CheckBox.h"
#include "rewards/help/FishAoubtLayer.h"
#include "rewards/help/FishHelpIcon.h"
#include "rewards/service/CustomLayer.h"
#include "rewards/settings/SoundSwitches.h"
#include "server/PanStatisticsHelper.h"
#include "server/ServerConfig.h"
#include "ui/DialogWords.h"
#include "ui/OpenOver.h"
#include "ui/SocketSink.h"

using namespace engine;

namespace {

constexpr int kHelpUse = 1508;  // in the usage counters

// A page that closes opens the menu again.
void backToMenu(Dialog* page) {
  if (!page->isClosing() && page->parent()) page->parent()->add(FishHelpLayer::create());
}

}  // namespace

FishHelpLayer::FishHelpLayer() : Dialog("FishHelp.json") {
  on("Btn_Skill", &FishHelpLayer::showSkills);
  on("Btn_Special", &FishHelpLayer::showSpecialFish);
  on("Btn_Help", &FishHelpLayer::showAllFish);
  on("Btn_BackLobby", &FishHelpLayer::backToLobby);
  on("Btn_Custom", &FishHelpLayer::callService);
  on("CheckBox_Music", &FishHelpLayer::switchMusic);
  on("CheckBox_Sound", &FishHelpLayer::switchSound);
}

void FishHelpLayer::registerWords() {
  DialogWords::open<FishHelpLayer>("FishHelpLayer");
  DialogWords::open<FishHelpIcon>("FishHelpIcon");
  DialogWords::open("FishAoubtLayer", &FishAoubtLayer::SetLayerType);
}

void FishHelpLayer::fill() {
  get<CheckBox>("CheckBox_Music")->setSelected(!SoundHelper::bOpenMusic());
  get<CheckBox>("CheckBox_Sound")->setSelected(!SoundHelper::bOpenEffect());
}

void FishHelpLayer::showSkills() {
  goTo(FishHelpSkill::create());
}

void FishHelpLayer::showSpecialFish() {
  goTo(FishHelpSpcial::create());
}

void FishHelpLayer::showAllFish() {
  goTo(FishHelpIcon::create());
}

void FishHelpLayer::goTo(Dialog* page) {
  parent()->add(page);
  PanStatisticsHelper::share()->useFunction(kHelpUse, 0);
  destroy();
}

void FishHelpLayer::backToLobby() {
  if (SocketSink::g_pSocketSink) SocketSink::g_pSocketSink->backLobby();
  removeFromParent();
}

void FishHelpLayer::callService() {
  openOver(this, CustomLayer::create());
}

void FishHelpLayer::switchMusic(bool off) {
  SoundSwitches::setMusic(!off, true);
}

void FishHelpLayer::switchSound(bool off) {
  SoundSwitches::setEffects(!off);
}

void FishHelpSkill::destroy() {
  backToMenu(this);
  Dialog::destroy();
}

void FishHelpSpcial::fill() {
  // Some editions don't mention the boss, and some have no gift fish.
  const auto& channel = ServerConfig::share()->GetChannelCfg();
  if (!channel.bOx) get("Row_0")->removeFromParent();
  if (!channel.bAdvertising_NEW) get("Row_5")->removeFromParent();
}

void FishHelpSpcial::destroy() {
  backToMenu(this);
  Dialog::destroy();
}
