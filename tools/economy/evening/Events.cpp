#include "Pastime.h"
#include "activities/calendar/DatedEvent.h"
#include "activities/crazywheel/ActivityCrazyPanHelper.h"
#include "activities/luckywheel/ActivityZhuanPanHelper.h"
#include "activities/redenvelopes/ActivityBlessBagHelper.h"
#include "activities/sevencards/ActivityFishSignHelper.h"
#include "activities/shotspay/ActivityExpendBackHelper.h"
#include "activities/startime/ActivityStarsTimeHelper.h"
#include "server/Talk.h"
#include "sidegames/drill/DrillHelper.h"

namespace {

// The list of events, for whoever pays no money: he takes all prizes, and turns each wheel as long as he can.
class Events : public Pastime {
 public:
  using Pastime::Pastime;

  void inLobby() override {
    // Drills counts every voucher as a free drill. Those from events have no limit, so they are taken off
    // again.
    double before = vouchers();
    double given = worthOf(DatedEvent::takeLateGifts());  // of events that have ended meanwhile
    earn([] { visit(); });
    given += vouchers() - before;
    DatedEvent::takeLateGifts();  // those of this visit are counted already
    life_.diary().vouchers -= given;
  }

 private:
  static double vouchers() {
    double worth = 0;
    for (int kind = 0; kind < DrillHelper::kKinds; ++kind)
      worth += 1.0 * DrillHelper::getVouchers(kind) * DrillHelper::getDrillPrice(kind);
    return worth;
  }
  static double worthOf(const SeaPrizes& prizes) {
    double worth = 0;
    for (const SeaPrizeInfo& prize : prizes) {
      int kind = prize.type - kFirstDrillPrize;
      worth += static_cast<double>(prize.count) * DrillHelper::getDrillPrice(kind);  // 0 for other things
    }
    return worth;
  }
  static void visit() {
    ActivityFishSignHelper::share()->sign();
    ask(FishSignRequest{ActivityFishSignHelper::share()->firstCard(ActivityFishSignHelper::kTurned)});
    for (int step = 0; step < LadderEvent::kMostSteps; ++step) ask(ExpendBackRequest{step});
    while (ActivityBlessBagHelper::share()->IsGetActiveTaskPrize()) ask(BlessBagRequest{});
    for (int star = 0; star < ActivityStarsTimeHelper::kStars; ++star)
      ActivityStarsTimeHelper::share()->catchStar(star);
    ask(StarsTimeRequest{1});
    while (ActivityZhuanPanHelper::share()->isOpen() &&
           ActivityZhuanPanHelper::share()->IsGetActiveTaskPrize())
      ask(LuckyWheelRequest{});
    ask(CrazyWheelRequest{});
  }
};

}  // namespace

Pastime* visitEvents(Life& life, double& earned) {
  return new Events(life, earned);
}
