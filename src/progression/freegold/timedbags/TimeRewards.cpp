#include "progression/freegold/timedbags/TimeRewards.h"

#include "core/texts/FileString.h"
#include "engine/base/Scheduler.h"
#include "progression/freegold/adverts/ADPopDialog.h"
#include "progression/freegold/timedbags/TimeBagHelper.h"
#include "server/ServerConfig.h"
#include "server/Talk.h"
#include "ui/OpenOver.h"
#include "ui/SocketSink.h"
#include "ui/numbers/GameScoreProxy.h"
#include "ui/numbers/NumberHelper.h"

using namespace engine;

namespace {

constexpr int kBags = 8;
constexpr int kMinutesText = 533;

}  // namespace

TimeRewards::TimeRewards() : Dialog("TimeRewards.json") {
  closeBy("Button_33");
  on("Button_{}", &TimeRewards::openBag);
  hear(&TimeRewards::opened);
}

void TimeRewards::fill() {
  const auto& config = ServerConfig::sharedCfg();
  for (int bag = 0; bag < kBags; ++bag) {
    write(get("Label_Str_T_{}", bag),
          FileString::getStringByID(kMinutesText, {config.NewRewardTime[bag] / 60}));
    write(get("AtlasScore{}", bag + 1), config.NewRewardScore[bag]);
  }
  UpdateInfo();
}

// Shows taken bags empty, and the time until the next one.
void TimeRewards::UpdateInfo() {
  int taken = TimeBagHelper::share()->GetRemainTimes();
  for (int bag = 1; bag <= kBags; ++bag) {
    bool isTaken = bag <= taken;
    get("ImgScore{}", bag)->setVisible(!isTaken);
    get("AtlasScore{}", bag)->setVisible(!isTaken);
    get("Label_Str_{}", bag)->setVisible(isTaken);
    Widget* button = get("Button_{}", bag);
    button->setTouchable(false);
    button->setBright(true);
    showDue(button, false);
  }
  get("Label_Remain")->setVisible(taken < kBags);
  if (taken == kBags) return;
  get("Label_Remain")
      ->setPosition({get("Button_{}", taken + 1)->position().x, get("Label_Remain")->position().y});
  showNext();
  if (seconds_ > 0) Scheduler::every({this, &TimeRewards::RemainGetRewardTime}, 1);
}

void TimeRewards::RemainGetRewardTime(float) {
  if (seconds_ > 0) --seconds_;
  showNext();
  if (seconds_ == 0) Scheduler::stop({this, &TimeRewards::RemainGetRewardTime});
}

void TimeRewards::showNext() {
  constexpr int kReadyText = 1440;
  if (seconds_ > 0) {
    return write(get("Label_Remain"), FileString::fill("%02d:%02d", {seconds_ / 60 % 60, seconds_ % 60}));
  }
  write(get("Label_Remain"), FileString::getStringByID(kReadyText));
  int next = TimeBagHelper::share()->GetRemainTimes() + 1;
  Widget* button = get("Button_{}", next);
  button->setTouchable(true);
  button->setBright(false);  // shows the button's other picture, a golden one
  showDue(button, true);
}

void TimeRewards::openBag(int bag) {
  if (seconds_ > 0) return;
  if (bag != TimeBagHelper::share()->GetRemainTimes() + 1) {
    // A new day has begun, and its first bag waits for its time.
    seconds_ = TimeBagHelper::share()->GetCurrentGetTime();
    return UpdateInfo();
  }
  if (ADPopDialog* film = openNext()) openOver(this, film);
}

ADPopDialog* TimeRewards::openNext() {
  return ADPopDialog::offer(TimeBagHelper::share()->prizes(), TimedBagRequest{}, TimedBagRequest{1},
                            kTimedBagAdvert);
}

// CloseTimeRewardLayer() makes the room show the next bag's time, too.
void TimeRewards::opened(const TimedBagAnswer& answer) {
  GameScoreProxy::share()->flyScore(GameScoreProxy::ownScore(), answer.gold, true);
  NumberHelper::showWon(root(), {root()->size().width / 2, root()->size().height / 2}, answer.gold);
  if (SocketSink::g_pSocketSink) SocketSink::g_pSocketSink->CloseTimeRewardLayer();
  seconds_ = TimeBagHelper::share()->GetCurrentGetTime();
  UpdateInfo();
}
