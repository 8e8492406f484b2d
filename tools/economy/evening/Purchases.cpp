#include "store/purchase/Purchases.h"

#include "Pastime.h"
#include "engine/base/Scheduler.h"
#include "progression/bag/GemHelper.h"
#include "progression/vip/VipLevelHelper.h"
#include "store/purchase/PayBase.h"
#include "store/purchase/PurchaseMarks.h"

namespace {

struct Buyer : PayBase {};

// The smallest pack of gems once a week, and gold for it: first the pack that comes once only.
class GoldForGems : public Pastime {
 public:
  using Pastime::Pastime;

  void inLobby() override {
    constexpr int kWeek = 7;
    constexpr int kPack = 60;
    if (!life_.habits().buysGems || life_.day() < nextDay_) return;
    nextDay_ = life_.day() + kWeek;
    VipLevelHelper::countMoney(kPack / 10);
    GemHelper::share()->add(kPack);
    earn([] {
      Buyer buyer;
      bool isFirst = !PurchaseMarks::share()->getFirstOne();
      buyer.sell(isFirst ? payPoint(PayId::FirstPack) : payPoint("qx002"), SellerId::FirstPack);
      engine::stepTime(0.02f);
    });
  }

 private:
  int nextDay_ = 1;
};

}  // namespace

Pastime* buyGold(Life& life, double& earned) {
  return new GoldForGems(life, earned);
}
