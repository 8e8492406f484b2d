#include "Pastime.h"
#include "progression/freegold/adverts/AdvertisingHelper.h"
#include "server/Talk.h"
#include "server/sea/FishTask.h"

namespace {

// A gift fish offers a film; the day's third pays double.
class GiftFish : public Pastime {
 public:
  using Pastime::Pastime;

  void atTable() override {
    constexpr int kFilmsADay = 3;
    AdvertisingHelper* adverts = AdvertisingHelper::share();
    if (life_.table().newlyCaught(FishSpace::FishTask::kGift) == 0 || !life_.watches()) return;
    int seen = adverts->getADDoubleTime();
    if (seen >= kFilmsADay) return;
    adverts->setADCannonMultiple(FishSpace::FishesManageServer::share(true)->getRealCannon());
    int32_t gold = adverts->getADPrizeScore() * (seen == kFilmsADay - 1 ? 2 : 1);
    earn([=] { ask(AdvertPrizeRequest{kGoldPrize, gold}); });
  }
};

}  // namespace

Pastime* watchForGiftFish(Life& life, double& earned) {
  return new GiftFish(life, earned);
}
