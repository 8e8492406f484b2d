#include "sidegames/yacht/YachtMain.h"

#include "core/DateHelper.h"
#include "core/Notices.h"
#include "core/SoundHelper.h"
#include "core/texts/FileString.h"
#include "engine/action/Action.h"
#include "engine/animation/Armature.h"
#include "engine/base/Scheduler.h"
#include "engine/ui/DigitText.h"
#include "progression/profile/UserInfoLayer.h"
#include "progression/tasks/ThroughTaskHelper.h"
#include "rewards/prizes/GetSeaPrizeLayer.h"
#include "server/PanStatisticsHelper.h"
#include "server/player/UserScoreHelper.h"
#include "sidegames/yacht/YachtFishingRod.h"
#include "sidegames/yacht/YachtGoSea.h"
#include "sidegames/yacht/YachtHelper.h"
#include "sidegames/yacht/YachtTimeHourGlass.h"
#include "sidegames/yacht/YachtUpGrade.h"
#include "ui/GameHelper.h"
#include "ui/PopDialog.h"
#include "ui/Ways.h"
#include "ui/numbers/GameScoreProxy.h"

using namespace engine;

namespace {

constexpr int kMusic = 2103;
constexpr int kVisit = 5050;  // in the usage counters
enum Text { kLockedText = 613, kSendText = 2322, kHurryText = 2325, kClaimText = 2331, kVipText = 2332 };
enum State { kFreeText = 2333, kAtSeaText = 2334, kBackText = 2335, kLockedStateText = 2336 };

constexpr float kAside = 34;  // how far the bays move to the right when the lobby's buttons aren't there

constexpr Color kBright = {255, 255, 255};
constexpr Color kGrey = {120, 130, 150};

}  // namespace

YachtMain::YachtMain() : StudioLayer("YachtMain.json") {
  on("Btn_Room{}", &YachtMain::chooseRoom);
  on("Btn_Start{}", &YachtMain::chooseRoom);
  on("Btn_Help", &YachtMain::openHelp);
  on("Btn_MyYacht", &YachtMain::openShipyard);
  on("Btn_FishingRod", &YachtMain::openRods);
  on("Btn_UserInfo", &YachtMain::openProfile);
  on("Btn_Close", &YachtMain::goBack);
  notice::SelectPage.listen({this, &YachtMain::leaveFor});
  notice::updateYachtMain.listen({this, &YachtMain::UpdateYachtMain});
}

void YachtMain::fill() {
  SoundHelper::sharedEngine()->stopAllEffects();
  SoundHelper::sharedEngine()->playBackMusic(kMusic, true);
  PanStatisticsHelper::share()->comeRoom(kVisit);
  if (isAlone_) standAlone();
  for (const char* button : {"Btn_UserInfo", "Btn_Close"}) get(button)->setTouchable(isAlone_);
  Scheduler::every({this, &YachtMain::tick}, 1);
  YachtHelper::share()->countTrips();
  UpdateYachtMain();
}

// Adds what the lobby would show around the page: background, gold and the way back.
void YachtMain::standAlone() {
  GameHelper::addLobbyBG(this, kDesignWidth / kDesignHeight, {kDesignWidth / 2, kDesignHeight / 2});
  GameHelper::startWaves3D(this);
  get("Alone")->setVisible(true);
  get("Bays")->setPosition({kAside, 0});
  write(get("num_score"), ownGold());
  GameScoreProxy::share()->addLabelAtlas(GameScoreProxy::ownScore(), get<DigitText>("num_score"));
  setKeysEnabled(true);
}

void YachtMain::tick(float) {
  YachtHelper::share()->countTrips();
  UpdateYachtMain();
}

void YachtMain::UpdateYachtMain() {
  for (int room = 0; room < YachtHelper::kKinds; ++room) updateRoom(room);
}

void YachtMain::updateRoom(int room) {
  YachtHelper* yachts = YachtHelper::share();
  bool isLocked = YachtHelper::IsLock(room);
  int status = yachts->GetGoSeaStatus(room);
  const GoSeaInfo& trip = yachts->GetGoSeaInfo(room);
  bool isAtSea = !isLocked && status == YachtHelper::kAtSea;
  bool isBack = !isLocked && status == YachtHelper::kBack;

  Widget* bay = get("Btn_Room{}", room + 1);
  bay->get("Img_Lock")->setVisible(isLocked);
  bay->get("Img_Shade")->setVisible(isLocked);
  bay->get("Img_Time")->setVisible(isAtSea);
  write(bay->get("Label_Time"), DateHelper::FormatToHour(trip.iGoSeaTime));
  // Before a trip the bay shows the smallest yacht that may go there, and what that would bring.
  int kind = isAtSea || isBack ? trip.iGoSeaYacht : room;
  if (auto* yacht = bay->find<Armature>()) {
    if (Bone* hull = yacht->bone("Yacht")) hull->setPicture(numbered("Yacht_{}.png", kind));
    yacht->setColor(isLocked ? kGrey : kBright);
    isAtSea || isBack ? yacht->resume() : yacht->pause();
  }

  YachtHelper::TripPrize brings = YachtHelper::GetGoSeaPrize(room, kind);
  write(bay->get("Label_Score"), brings.gold.count);
  write(bay->get("Label_Box"), "+" + std::to_string(brings.finds));
  write(bay->get("Label_State"), FileString::getStringByID(isLocked  ? kLockedStateText
                                                           : isAtSea ? kAtSeaText
                                                           : isBack  ? kBackText
                                                                     : kFreeText));
  Widget* start = get("Btn_Start{}", room + 1);
  showPicture(start, isLocked ? "Btn_Kit_Dark.png" : isAtSea ? "Btn_Kit_Blue.png" : "Btn_Kit_Gold.png");
  if (isLocked) {
    write(start, FileString::getStringByID(kVipText, {YachtHelper::GetVipLevel(room)}));
  } else {
    write(start, FileString::getStringByID(isAtSea ? kHurryText : isBack ? kClaimText : kSendText));
  }
  // The button pulses while a prize waits.
  constexpr int kPulse = 1;
  if (isBack && !start->action(kPulse)) {
    start->run(forever(sequence({scaleTo(0.4f, 1.16f), scaleTo(0.4f, 1.05f)})))->setTag(kPulse);
  } else if (!isBack) {
    start->stopAction(kPulse);
    start->setScale(1);
  }
}

void YachtMain::chooseRoom(int number) {
  int room = number - 1;
  if (YachtHelper::IsLock(room)) {
    PopDialog::say(kLockedText, {YachtHelper::GetVipLevel(room)});
    return;
  }
  switch (YachtHelper::share()->GetGoSeaStatus(room)) {
    case YachtHelper::kBack:
      return claim(room);
    case YachtHelper::kAtSea: {
      YachtTimeHourGlass* glass = YachtTimeHourGlass::create();
      glass->SetRoomdex(room);
      return add(glass);
    }
    default: {
      YachtGoSea* trip = YachtGoSea::create();
      trip->SetGoSeaRoom(room);
      return add(trip);
    }
  }
}

void YachtMain::claim(int room) {
  GetSeaPrizeLayer* prizes = GetSeaPrizeLayer::create();
  prizes->SetSeaPrizeInfo(YachtHelper::share()->claim(room));
  add(prizes);
}

void YachtMain::openHelp() {
  add(YachtHelpInfo::create());
}

void YachtMain::openShipyard() {
  add(YachtUpGrade::create());
}

void YachtMain::openRods() {
  add(YachtFishingRod::create());
}

void YachtMain::openProfile() {
  UserInfoLayer* profile = UserInfoLayer::create();
  profile->SetUserScore(ownGold());
  add(profile);
}

void YachtMain::keyPressed(Key key) {
  if (key == Key::Back) goBack();
}

// Goes to the best room that the player's gold opens.
void YachtMain::goBack() {
  Ways::straightToRoom(ThroughTaskHelper::share()->bestRoom(ownGold()));
}

void YachtMain::leaveFor() {
  notice::SelectPageFinish.post();
  destroy();
}
