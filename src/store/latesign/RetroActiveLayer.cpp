#include "store/latesign/RetroActiveLayer.h"

#include "core/texts/FileString.h"
#include "progression/bag/GemHelper.h"
#include "progression/medals/MedalLevelHelper.h"
#include "progression/signin/DailyLandHelper.h"
#include "server/PanStatisticsHelper.h"
#include "server/ServerConfig.h"
#include "store/purchase/Purchases.h"

namespace {

constexpr int kOffers[] = {0, 4};  // of the store's gold
constexpr int kPayIds[] = {PayId::LateSignIn, PayId::LateSignInLarge};
constexpr int kSeller = 1;
constexpr int kEntrance = 1;  // in the statistics of purchases
constexpr int kDayText = 2440;

ActiveFavorableCfg offer(int pack) {
  return ServerConfig::share()->GetActiveFavorableCfg(kOffers[pack]);
}

}  // namespace

RetroActiveLayer::RetroActiveLayer() : Dialog("RetroActiveLayer.json") {
  on("Btn_Public_Close", &RetroActiveLayer::destroy);
  on("Btn_RetroActive_{}", &RetroActiveLayer::buy);
}

void RetroActiveLayer::fill() {
  PanStatisticsHelper::share()->setSub2ID(kEntrance);
  write(get("Label_Day"), FileString::getStringByID(kDayText, {DailyLandHelper::share()->GetForgetDay()}));
  for (int pack : {0, 1}) {
    write(get("Label_Gold_{}", pack), grouped(offer(pack).favorablescore));
    showPrice(get("Label_Price_{}", pack), offer(pack).money, GemHelper::share()->getCount());
  }
}

void RetroActiveLayer::buy(int pack) {
  // While the coins fly, it would be for the day before.
  if (bought_ || !DailyLandHelper::share()->CheckForgetSign()) return;
  pay_unify(kPayIds[pack], offer(pack).money, offer(pack).favorablescore, 1, kSeller);
}

void RetroActiveLayer::paySuccess(const std::string&) {
  bought_ = true;
  MedalLevelHelper::share()->checkMedal(Medal::kSignedLate, 1);
}
