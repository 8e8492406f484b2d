#include "store/gifts/FirstPayDialog.h"

#include "core/texts/TextTools.h"
#include "progression/bag/GemHelper.h"
#include "server/PanStatisticsHelper.h"
#include "store/IDFAHelper.h"
#include "store/purchase/PayTypeLayer.h"
#include "store/purchase/PurchaseMarks.h"

namespace {
constexpr int kGems = payPoint(PayId::FirstPack).iPrice;
constexpr int kDoor = 3;      // payDoor of the gems that are bought for the pack
constexpr int kEntrance = 3;  // in the statistics of purchases
}  // namespace

FirstPayDialog::FirstPayDialog() : Dialog("FirstPayDialog.json") {
  on("Btn_FirstPayDialog_Close", &FirstPayDialog::destroy);
  on("FirstPayDialog_BtnPay2", &FirstPayDialog::buy);
}

void FirstPayDialog::fill() {
  PanStatisticsHelper::share()->setSub2ID(kEntrance);
  write(get("Label_Gold"), grouped(kGold));
}

// A player who has paid for the gems, but was interrupted before he got the pack, doesn't pay again.
void FirstPayDialog::buy() {
  if (PurchaseMarks::share()->getFirstOne()) return;
  bool isPaid = IDFAHelper::share()->hasBoughtAt(kDoor) && GemHelper::share()->getCount() >= kGems;
  isPaid ? buyPack() : PayTypeLayer::pay(this, this, kDoor, kGems);
}

void FirstPayDialog::paySuccessHW(const std::string& answer) {
  if (numberAt(answer) == kDoor) buyPack();
}

void FirstPayDialog::buyPack() {
  sell(PayId::FirstPack, SellerId::FirstPack);
}
