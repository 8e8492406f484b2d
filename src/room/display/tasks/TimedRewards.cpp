#include "room/display/tasks/TimedRewards.h"

#include "core/CGlobalUnits.h"
#include "core/DateHelper.h"
#include "core/Notices.h"
#include "core/texts/FileString.h"
#include "core/texts/Texts.h"
#include "engine/animation/Armature.h"
#include "engine/base/Scheduler.h"
#include "engine/scene/DigitLabel.h"
#include "progression/freegold/adverts/ADFishPopDialog.h"
#include "progression/freegold/adverts/ADPopDialog.h"
#include "progression/freegold/purse/MorrowPurseHelper.h"
#include "progression/freegold/relief/FirstAidHelper.h"
#include "progression/freegold/timedbags/TimeBagHelper.h"
#include "progression/freegold/timedbags/TimeRewards.h"
#include "progression/vip/VipLevelHelper.h"
#include "room/cannon/GunLayer.h"
#include "room/display/PanelParts.h"
#include "room/display/UIGameLayer.h"
#include "room/display/WinEffects.h"
#include "room/display/buttons/DisplayButton.h"
#include "room/display/buttons/SideButtons.h"
#include "server/Talk.h"
#include "server/cannons/CannonRules.h"
#include "server/messages/FishCallback.h"
#include "server/player/UserScoreHelper.h"
#include "store/vip/VipDialog.h"
#include "ui/PopDialog.h"
#include "ui/numbers/GameScoreProxy.h"
#include "ui/scene/GameScene.h"

using namespace engine;
using namespace PanelParts;

namespace {

constexpr int kAllTakenText = 532;
constexpr int kPurseFillsText = 490;
constexpr int kFreeSoonText = 491;
constexpr int kFreeReadyText = 492;
constexpr int kVipOnlyText = 207;
constexpr int kOpenText = 1150;

constexpr int kAdvertOffer = 60;  // s
constexpr const char* kUnknownTime = "--:--";

std::string clock(int seconds) {
  return FileString::fill("%02d:%02d", {seconds % 3600 / 60, seconds % 60});
}

}  // namespace

TimedRewards::TimedRewards(UIGameLayer* display) : display_(display) {
  notice::OnGetAdvertisingFish.listen({this, &TimedRewards::endAdvertisingFish});
  notice::GetFreeScoreOver.listen({this, &TimedRewards::GetFreeScoreOver});
  hear(&TimedRewards::bagPaid);
  hear(&TimedRewards::FnishMorrowPursePrize);
}

void TimedRewards::draw() {
  Node* button = display_->child(SideButtons::kTimedBag);
  addPicture(display_, "Img_GameView_RedBag_NumBg.png", button->position());
  bagTime_ = addText(display_, "", 16, button->position() - Vec2{0, 32});
  bagTime_->setTag(kBagTime);
  bagTime_->setWidest(74);  // it lies on the plate
  bagClock_ = DigitLabel::create("", "Num_GameView_RBTaskCount.png", 15, 18, '0');
  bagClock_->setAnchor({0.5f, 0.5f});
  bagClock_->setScale(0.8f);
  bagClock_->setPosition(bagTime_->position());
  display_->add(bagClock_, 10);
  watchBags();
  Scheduler::every({this, &TimedRewards::watchBags}, 1);
}

bool TimedRewards::press(int tag) {
  switch (tag) {
    case SideButtons::kTimedBag:
      openBag();
      return true;
    case SideButtons::kPurse:
      togglePurse();
      return true;
    case kTakePurse:
      takePurse();
      return true;
    case kFree:
      display_->room()->SendGetFreeScoreScore();
      return true;
    case kAdvertFish:
      display_->scene()->add(ADFishPopDialog::create());
      return true;
    default:
      return false;
  }
}

// --- The timed bag ---

void TimedRewards::showBagText(const std::string& text) {
  bagTime_->setText(text);
  bagClock_->setText("");
}

void TimedRewards::showBagClock() {
  bagTime_->setText("");
  bagClock_->setText(clock(bagSeconds_));
}

// Updates the bag when the date becomes known, or a new day brings new bags. Otherwise the player goes on
// waiting for the same one.
void TimedRewards::watchBags(float) {
  TimeBagHelper* bags = TimeBagHelper::share();
  if (bags_ != std::pair(bags->GetRewardStatu(), bags->GetRemainTimes())) UpdateRewardBagTime();
}

void TimedRewards::UpdateRewardBagTime() {
  if (!bagTime_) return;
  Scheduler::stop({this, &TimedRewards::RemainGetRewardTime});
  auto* button = dynamic_cast<Menu*>(display_->child(SideButtons::kTimedBag));
  TimeBagHelper* bags = TimeBagHelper::share();
  bags_ = {bags->GetRewardStatu(), bags->GetRemainTimes()};
  bool more = bags_.first == 2;
  button->setEnabled(more);
  UpdateRedBagAni(false);
  if (!more) {
    bagSeconds_ = 0;
    return showBagText(bags_.first == 1 ? FileString::getStringByID(kAllTakenText) : kUnknownTime);
  }
  bagSeconds_ = bags->secondsLeft();
  showBagClock();
  Scheduler::every({this, &TimedRewards::RemainGetRewardTime}, 1);
}

void TimedRewards::RemainGetRewardTime(float) {
  if (bagSeconds_ > 0) {
    --bagSeconds_;
    TimeBagHelper::share()->waitOn();
    return showBagClock();
  }
  Scheduler::stop({this, &TimedRewards::RemainGetRewardTime});
  showBagText(FileString::getStringByID(kOpenText));
  UpdateRedBagAni(true);
}

// A full bag hops in the place of its button.
void TimedRewards::UpdateRedBagAni(bool ready) {
  auto* button = dynamic_cast<Menu*>(display_->child(SideButtons::kTimedBag));
  if (!redBag_) {
    redBag_ = Armature::create("hongbao");
    redBag_->setScale(0.9f);  // its hops end below the next button's name
    redBag_->setPosition(button->position() - Vec2{0, 8});
    redBag_->play("Animation1", Repeat::Forever);
    display_->add(redBag_, 2);
  }
  redBag_->setVisible(ready);
  DisplayButton::item(button)->setOpacity(ready ? 0 : 255);
}

void TimedRewards::openBag() {
  if (bagSeconds_ > 0 || TimeBagHelper::share()->GetRewardStatu() != 2) {
    TimeRewards* times = TimeRewards::create();
    times->SetRemainTime(bagSeconds_);
    return display_->scene()->add(times);
  }
  if (ADPopDialog* film = TimeRewards::openNext()) display_->scene()->add(film);
}

void TimedRewards::bagPaid(const TimedBagAnswer& paid) {
  GameScoreProxy::share()->flyScore(GameScoreProxy::ownScore(), paid.gold, true);
  display_->wins()->showWonNumber(display_, "ScoreNumNormal.png", paid.gold,
                                  {kDesignWidth / 2, kDesignHeight / 2});
  UpdateRewardBagTime();
}

// --- Help for a player who has run out of gold ---

void TimedRewards::startFreeTime(int seconds) {
  if (display_->child(kFree)) return;
  display_->removeByTag(UIGameLayer::kTip);  // a tip would lie half below the panel
  freeSeconds_ = seconds;
  ShowFreeTimeInfo(false);
  Scheduler::every({this, &TimedRewards::UpdateFreeTime}, 1);
}

void TimedRewards::UpdateFreeTime(float) {
  // A player who has waited for the relief keeps it when a bag brings a little gold.
  int64_t enough = freeSeconds_ == 0 ? goldIn(FirstAidHelper::prizes()) : CannonRules::lowest();
  if (ownGold() >= enough) return GetFreeScoreOver();
  if (freeSeconds_ == 0) return;
  if (--freeSeconds_ == 0) return ShowFreeTimeInfo(true);
  freeTime_->setText(clock(freeSeconds_));
}

void TimedRewards::ShowFreeTimeInfo(bool ready) {
  constexpr float kAboveCannon = 160;
  display_->removeByTag(kFree);
  Vec2 place = display_->guns()->GetSelfBasePoint() + Vec2{0, kAboveCannon};
  Menu* panel = display_->CustomButton("Img_GameView_MorrowPurse_Bg.png", place, kFree);
  MenuItem* item = DisplayButton::item(panel);
  int multiple = VipLevelHelper::share()->GetVipReceiveFirstMultiple();
  bool isMore = multiple > 1;
  addNumber(item, FirstAidHelper::kGold, {isMore ? 95.0f : 130.0f, 116}, 1.1f);
  if (isMore) {
    addPicture(item, "Img_GameView_X.png", {157, 114}, 0.5f);
    addNumber(item, multiple, {183, 116}, 1.1f);
  }
  addPicture(item, "Icon_GameView_Score.png", {isMore ? 228.0f : 205.0f, 117}, 1.2f);
  addText(item, FileString::getStringByID(ready ? kFreeReadyText : kFreeSoonText), ready ? 21 : 19,
          {155, 74});
  freeTime_ = addText(item, ready ? "" : clock(freeSeconds_), 24, {155, 46});
  panel->setEnabled(ready);
  display_->add(panel, 1000);
  popUp(item);
}

void TimedRewards::GetFreeScoreOver() {
  Scheduler::stop({this, &TimedRewards::UpdateFreeTime});
  display_->removeByTag(kFree);
  freeSeconds_ = 0;
}

// --- The purse ---

void TimedRewards::togglePurse() {
  Touches::endQuickTaps();  // a second tap would close it again
  if (purseOpen_) return ShowMorrowPurseInfo(0);
  ShowMorrowPurseInfo(MorrowPurseHelper::share()->IsGetMorrowPurseScore() ? 2 : 1);
}

void TimedRewards::ShowMorrowPurseInfo(int state) {
  display_->removeByTag(kPursePanel);
  purseOpen_ = false;
  if (state == 0) return;
  if (DateHelper::GetWebTime() == 0) return PopDialog::say(text::kNoTime);
  purseOpen_ = true;
  bool full = state == 2;
  MorrowPurseHelper* purse = MorrowPurseHelper::share();
  Sprite* panel = Sprite::create("Img_GameView_MorrowPurse_Bg.png");
  const Node* button = display_->child(SideButtons::kPurse);
  panel->setPosition((button ? button->position() : Vec2{kDesignWidth - 200, 320}) + Vec2{0, 130});
  addPicture(panel, "Img_GameView_MorrowPurse_Bg1.png", {150, full ? 116.0f : 106.0f});
  addNumber(panel, full ? purse->GetMorrowPurseScore() : purse->GetTodayPurseScore(),
            {140, full ? 116.0f : 106.0f}, 1);
  addPicture(panel, "Icon_GameView_Score.png", {240, full ? 116.0f : 106.0f}, 1.1f);
  if (full) {
    panel->add(display_->CustomButton("Btn_GameView_GetHolidayPrize.png", {155, 62}, kTakePurse), 20);
  } else {
    addText(panel, FileString::getStringByID(kPurseFillsText), 18, {155, 62});
  }
  display_->add(panel, 30, kPursePanel);
  popUp(panel);
}

void TimedRewards::takePurse() {
  if (VipLevelHelper::share()->getVipLevel() >= 1) return display_->room()->SendGetMorrowPurseScore();
  PopDialog::createOkAndCancel(FileString::getStringByID(kVipOnlyText),
                               {display_, &UIGameLayer::DialogConfirm});
}

void TimedRewards::FnishMorrowPursePrize(const MorrowPurseAnswer& paid) {
  ShowMorrowPurseInfo(0);
  GameScoreProxy::share()->flyScore(GameScoreProxy::ownScore(), paid.gold, true);
}

// --- The advert fish ---

Vec2 TimedRewards::advertFishPlace() const {
  const Node* bag = display_->child(SideButtons::kTimedBag);
  return (bag ? bag->position() : Vec2{}) + Vec2{-100, 10};
}

// For a minute the player can get the gift by watching a film.
void TimedRewards::onGetAdvertisingFish() {
  endAdvertisingFish();
  Menu* button = display_->CustomButton("Img_GameView_ADFish.png", advertFishPlace(), kAdvertFish);
  advertSeconds_ = kAdvertOffer;
  advertTime_ = addText(DisplayButton::item(button), clock(advertSeconds_), 16, {38, 1});
  display_->add(button, 2);
  Scheduler::every({this, &TimedRewards::updateAdvertisingFishMenu}, 1);
}

void TimedRewards::endAdvertisingFish() {
  display_->removeByTag(kAdvertFish);
  Scheduler::stop({this, &TimedRewards::updateAdvertisingFishMenu});
}

void TimedRewards::updateAdvertisingFishMenu(float) {
  if (advertSeconds_ == 0) return endAdvertisingFish();
  advertTime_->setText(clock(--advertSeconds_));
}
