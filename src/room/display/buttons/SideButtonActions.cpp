// What the buttons of a room do.

#include "activities/calendar/HolidayActiveHelper.h"
#include "activities/gemladder/ActivityRewardHelper.h"
#include "activities/gemladder/ActivityRewardLayer.h"
#include "activities/list/HolidayActiveLayer.h"
#include "core/CGlobalUnits.h"
#include "core/SoundHelper.h"
#include "core/texts/Texts.h"
#include "engine/scene/Director.h"
#include "progression/freegold/FreeGoldDialog.h"
#include "progression/medals/FruitionLayer.h"
#include "progression/medals/MedalInfoLayer.h"
#include "progression/medals/MedalLevelHelper.h"
#include "progression/newplayer/NewPlayTask.h"
#include "progression/profile/UserInfoLayer.h"
#include "progression/raffle/RaffleDialog.h"
#include "progression/vip/VipLevelHelper.h"
#include "rewards/help/FishHelpIcon.h"
#include "rewards/help/FishHelpLayer.h"
#include "rewards/service/CustomLayer.h"
#include "room/cannon/SelectCannonLayer.h"
#include "room/display/UIGameLayer.h"
#include "room/display/buttons/SideButtons.h"
#include "room/display/tasks/EventCard.h"
#include "room/display/tasks/NewPlayerPanel.h"
#include "server/PanStatisticsHelper.h"
#include "server/cannons/CannonRules.h"
#include "server/player/UserScoreHelper.h"
#include "server/specialrooms/MatchHelper.h"
#include "sidegames/drill/DrillLayer.h"
#include "sidegames/yacht/YachtMain.h"
#include "store/gifts/FirstPayDialog.h"
#include "store/shop/StoreDialog.h"
#include "store/vip/VipDialog.h"
#include "ui/PopDialog.h"
#include "ui/SocketSink.h"
#include "ui/Ways.h"
#include "ui/scene/GameScene.h"

using namespace engine;

namespace {

constexpr int kAmusementGold = 5000;

constexpr int kSpeedUse = 1304;  // in the usage counters
constexpr int kAutoFireUse = 1507;

bool hasAmusementGold() {
  if (ownGold() >= kAmusementGold) return true;
  PopDialog::say(text::kNeedsGold, {kAmusementGold});
  return false;
}

}  // namespace

bool SideButtons::press(int tag) {
  if (pressRow(tag) || pressFunction(tag)) return true;
  if (tag >= kFirstSpeed && tag < kFirstSpeed + 5) {
    PanStatisticsHelper::share()->useFunction(kSpeedUse, 0);
    selectQuick(tag - kFirstSpeed);
    speeds_->close();
    return true;
  }
  if (tag >= kFirstPower && tag < kFirstPower + 5) {
    powers_->close();
    return true;
  }
  if (tag >= kFirstMedal && tag < kFirstMedal + 4) {
    tag - kFirstMedal == g_GlobalUnits.chair ? open(FruitionLayer::create()) : open(MedalInfoLayer::create());
    return true;
  }
  switch (tag) {
    case kRaffle:
      openRaffle();
      break;
    case kDrill:
      openDrill();
      break;
    case kYachts: {
      if (!display_->sink()->mayLeave()) break;
      YachtMain* yachts = YachtMain::create();
      yachts->SetEnter(YachtMain::kFromRoom);
      Ways::toPage(yachts, Ways::Turn::Flip);
      break;
    }
    case kBossRoom:
      if (!display_->sink()->mayLeave()) break;
      MatchHelper::share()->setRoom(MatchHelper::kBossRoom);
      Ways::straightToRoom(MatchHelper::kBossRoom);
      break;
    case kRecharge:
      openRecharge();
      break;
    case kGiftBags:
      openStore();
      break;
    case kFirstPurchase:
      PanStatisticsHelper::share()->setSub1ID(1);
      open(FirstPayDialog::create());
      break;
    case kFreeGold: {
      FreeGoldDialog* gold = FreeGoldDialog::create();
      gold->SetUIGameLayer(display_);
      open(gold);
      break;
    }
    case kAchievements:
      open(FruitionLayer::create());
      break;
    case kEvents:
      openEvents();
      break;
    case EventCard::kTag:
      openEvent(HolidayActiveHelper::share()->waitingEvent());
      break;
    case NewPlayerPanel::kTag:
      open(NewPlayTask::create());
      break;
    case kService:
      open(CustomLayer::create());
      break;
    case kFishBook:
      open(FishHelpIcon::create());
      break;
    case kHelp:
      open(FishHelpLayer::create());
      break;
    case kMusic:
      ClickMusicBtn();
      break;
    case kEffects:
      ClickEffectBtn();
      break;
    case kLeave:
      display_->sink()->ExitToll();
      break;
    default:
      return pressSpare(tag);
  }
  return true;
}

bool SideButtons::pressFunction(int tag) {
  switch (tag) {
    case kChangeCannon:
      open(SelectCannonLayer::create());
      break;
    case kMyBag: {
      UserInfoLayer* profile = UserInfoLayer::create();
      profile->SetUserScore(ownGold());
      open(profile);
      break;
    }
    case kAutoFire:
      startAutoFire();
      break;
    case kStopFire:
      display_->UpdateAutoFire(false);
      break;
    default:
      return false;
  }
  PlayVipFunctionAni(false);
  return true;
}

void SideButtons::startAutoFire() {
  if (ownGold() < CannonRules::lowest()) return PopDialog::say(text::kTooLittleGold);
  if (VipLevelHelper::share()->CheckAutoFire()) {
    display_->UpdateAutoFire(true);
    MedalLevelHelper::share()->checkMedal(Medal::kAutoFire, 1);
    PanStatisticsHelper::share()->useFunction(kAutoFireUse, 0);
    return;
  }
  VipDialog* levels = VipDialog::create();
  levels->UpdateVipInfo(VipLevelHelper::firstWithAutoFire());
  open(levels);
}

void SideButtons::open(Dialog* dialog) {
  display_->scene()->add(dialog);
}

void SideButtons::openStore() {
  PanStatisticsHelper::share()->setSub1ID(1);
  StoreDialog::openWhereItWaits();
}

// The event may have ended since the room was entered.
void SideButtons::openRecharge() {
  if (!ActivityRewardHelper::share()->isOpen()) return PopDialog::say(text::kEventClosed);
  open(ActivityRewardLayer::create());
}

void SideButtons::openRaffle() {
  if (!hasAmusementGold()) return;
  RaffleDialog* raffle = RaffleDialog::create();
  raffle->SetUserScore(ownGold());
  open(raffle);
}

void SideButtons::openDrill() {
  if (hasAmusementGold()) open(DrillLayer::create());
}

// The event may have ended since its card was shown.
void SideButtons::openEvent(int event) {
  if (!HolidayActiveHelper::share()->IsOpenHolidayActive(event)) return PopDialog::say(text::kEventClosed);
  open(HolidayActiveLayer::create(event));
}

void SideButtons::openEvents() {
  constexpr int kTag = 499;
  if (display_->scene()->child(kTag)) return;
  HolidayActiveLayer* events = HolidayActiveLayer::create();
  events->setTag(kTag);
  open(events);
}

// These switches aren't saved, unlike those of the settings dialog.
void SideButtons::ClickMusicBtn() {
  bool& on = SoundHelper::setUp.music;
  on = !on;
  if (on) {
    SoundHelper::sharedEngine()->changeBackMusic(0);
  } else {
    SoundHelper::sharedEngine()->stopBackMusic();
  }
  markSwitches();
}

void SideButtons::ClickEffectBtn() {
  bool& on = SoundHelper::setUp.effect;
  on = !on;
  if (!on) SoundHelper::sharedEngine()->stopAllEffects();
  markSwitches();
}
