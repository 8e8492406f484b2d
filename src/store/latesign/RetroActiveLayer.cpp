#include "store/latesign/RetroActiveLayer.h"

#include "app/bridge/PayPoints.h"
#include "core/Notices.h"
#include "core/texts/FileString.h"
#include "progression/bag/GemHelper.h"
#include "progression/signin/DailyLandHelper.h"
#include "server/PanStatisticsHelper.h"
#include "store/purchase/Purchases.h"

namespace {

constexpr PayPointInfo kPacks[] = {payPoint(PayId::LateSignIn), payPoint(PayId::LateSignInLarge)};
constexpr int kEntrance = 1;  // in the statistics of purchases
constexpr int kDayText = 2440;

}  // namespace

RetroActiveLayer::RetroActiveLayer() : Dialog("RetroActiveLayer.json") {
  on("Btn_Public_Close", &RetroActiveLayer::destroy);
  on("Btn_RetroActive_{}", &RetroActiveLayer::buy);
  notice::OnChangeGem.listen({this, &RetroActiveLayer::fill});
  PanStatisticsHelper::share()->setSub2ID(kEntrance);
}

void RetroActiveLayer::fill() {
  write(get("Label_Day"), FileString::getStringByID(kDayText, {DailyLandHelper::share()->GetForgetDay()}));
  for (int pack : {0, 1}) {
    write(get("Label_Gold_{}", pack), grouped(kPacks[pack].iAmount));
    showPrice(get("Label_Price_{}", pack), kPacks[pack].iPrice, GemHelper::share()->getCount());
  }
}

void RetroActiveLayer::buy(int pack) {
  // A second purchase while the coins fly would sign another day than the one shown.
  if (bought_ || !DailyLandHelper::share()->CheckForgetSign()) return;
  sell(kPacks[pack], SellerId::LateSignIn);
}

void RetroActiveLayer::paySuccess(const std::string&) {
  bought_ = true;
}
