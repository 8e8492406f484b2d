#include "activities/crazywheel/ActivityCrazyPan.h"

#include "activities/calendar/HolidayActiveHelper.h"
#include "activities/crazywheel/ActivityCrazyPanHelper.h"
#include "core/texts/FileString.h"
#include "server/PanStatisticsHelper.h"
#include "server/Talk.h"
#include "store/purchase/Purchases.h"

namespace {

constexpr int kFreeText = 2615;
constexpr int kTurnsText = 2616;
constexpr int kTomorrowText = 2617;

}  // namespace

ActivityCrazyPan::ActivityCrazyPan() : WheelPage("ActivityCrazyPan.json") {
  on("Btn_CrazyPanStart", &ActivityCrazyPan::start);
  on("Btn_CrazyPan_Pay", &ActivityCrazyPan::buy);
  hear(&ActivityCrazyPan::turned);
}

void ActivityCrazyPan::update() {
  ActivityCrazyPanHelper* wheel = ActivityCrazyPanHelper::share();
  constexpr int64_t kAnyGold = 2;  // the pictures don't depend on how much the player has
  for (int slot = 1; slot <= kSlots; ++slot) {
    SeaPrizeInfo prize = ActivityCrazyPanHelper::GetCrazyPanReward(slot, kAnyGold);
    engine::Widget* field = get("Field_{}", slot);
    showPrize(field, prize, 74);
    bool isShare = prize.type == kGoldFinger || prize.type == kSmallGoldFinger;
    if (isShare) write(field->get("Label_Count"), prize.type == kGoldFinger ? "x 2" : "x 1.5");
  }
  int turns = wheel->GetRemainTimes_CrazyPanAll();
  bool isWaiting = turns == 0 && HolidayActiveHelper::share()->IsOpenTomorrow(event::kCrazyWheel);
  bool isFree = turns == 1 && wheel->GetRemainTimes_CrazyPanFree() == 1;
  int text = isFree ? kFreeText : isWaiting ? kTomorrowText : kTurnsText;
  write(get("Label_RemainTimes"), FileString::getStringByID(text, {turns}));
  showUsable(get("Btn_CrazyPanStart"), turns > 0);
}

void ActivityCrazyPan::buy() {
  constexpr int kEntrance = 13;
  PanStatisticsHelper::share()->setSub2ID(kEntrance);
  sell(PayId::CrazyWheelTurn, SellerId::CrazyWheel);
}

void ActivityCrazyPan::paySuccess(const std::string&) {
  update();
}

void ActivityCrazyPan::start() {
  ask(CrazyWheelRequest{});
}

void ActivityCrazyPan::turned(const CrazyWheelAnswer& answer) {
  if (answer.slot > 0) spin(answer.slot, answer.won);
}
