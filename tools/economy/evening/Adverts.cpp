#include "Pastime.h"
#include "progression/freegold/adverts/AdvertisingHelper.h"
#include "progression/freegold/relief/FirstAidHelper.h"
#include "server/Talk.h"
#include "sidegames/drill/DrillHelper.h"

namespace {

// The lobby pays for a film now and then. A player who runs out of gold in a room watches it, too.
class Adverts : public Pastime {
 public:
  using Pastime::Pastime;

  void inLobby() override {
    AdvertisingHelper* adverts = AdvertisingHelper::share();
    adverts->CheckActiveInit();
    if (!life_.watches() || !adverts->getCanGetPrizeNow()) return;
    SeaPrizeInfo prize = adverts->getPrizeInfo();
    earn([&] { ask(AdvertPrizeRequest{prize.type, static_cast<int32_t>(prize.count)}); });
    // Drills counts every voucher as a free drill, but this one was earned by a film.
    double drill = 1.0 * prize.count * DrillHelper::getDrillPrice(prize.type - kFirstDrillPrize);  // or 0
    life_.diary().vouchers -= drill;
    life_.diary().filmVouchers += drill;
  }
  void atTable() override {
    if (life_.isPoor() && FirstAidHelper::share()->getCount() == 0) inLobby();
  }
};

}  // namespace

Pastime* watchAdverts(Life& life, double& earned) {
  return new Adverts(life, earned);
}
