#include "Pastime.h"
#include "progression/freegold/adverts/AdvertisingHelper.h"
#include "progression/freegold/relief/FirstAidHelper.h"
#include "server/Talk.h"

namespace {

// The lobby pays for a film now and then. Who has run out of gold thinks of it, too.
class Adverts : public Pastime {
 public:
  using Pastime::Pastime;

  void inLobby() override {
    AdvertisingHelper* adverts = AdvertisingHelper::share();
    adverts->CheckActiveInit();
    if (!life_.watches() || !adverts->getCanGetPrizeNow()) return;
    earn([&] {
      SeaPrizeInfo prize = adverts->getPrizeInfo();
      ask(AdvertPrizeRequest{prize.type, static_cast<int32_t>(prize.count)});
    });
  }
  void atTable() override {
    if (life_.isPoor() && FirstAidHelper::share()->getCount() == 0) inLobby();
  }
};

}  // namespace

Pastime* watchAdverts(Life& life, double& earned) {
  return new Adverts(life, earned);
}
