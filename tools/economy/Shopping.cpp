// What a player buys in the store.
#include "Life.h"
#include "engine/base/Scheduler.h"
#include "progression/bag/GemHelper.h"
#include "progression/vip/PurchaseMarks.h"
#include "store/purchase/PayBase.h"
#include "store/purchase/Purchases.h"

namespace {

struct Buyer : PayBase {};

}  // namespace

// The smallest pack of gems once a week, and gold for it: first the pack that comes once only.
void Life::shop() {
  constexpr int kWeek = 7;
  constexpr int kPack = 60;
  if (!habits_.buysGems || day_ % kWeek != 1) return;
  Purchases::countMoney(kPack / 10);
  GemHelper::share()->add(kPack);
  earn(kPurchases, [] {
    Buyer buyer;
    bool isFirst = !PurchaseMarks::share()->getFirstOne();
    buyer.pay_unify(isFirst ? PayId::FirstPack : PayId::Gold, kPack, isFirst ? 180000 : 60000, 1, 0);
    engine::stepTime(0.02f);
  });
}
