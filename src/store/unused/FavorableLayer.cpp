#include "store/unused/FavorableLayer.h"

#include <algorithm>

#include "core/DateHelper.h"
#include "core/saved/SavedFiles.h"
#include "engine/base/Clock.h"
#include "engine/base/Random.h"
#include "progression/bag/GemHelper.h"
#include "server/PanStatisticsHelper.h"
#include "store/purchase/Purchases.h"
#include "store/shop/GoldBags.h"

namespace {
constexpr int kSeller = 6;
constexpr int kEntrance = 6;  // in the statistics of purchases
}  // namespace

FavorableLayer::Today::Today()
    : file(saved::kTodayFavorable, {{"m_lCurrenTime", &time},
                                    {"m_iRandFavorable1", &bags[0]},
                                    {"m_iRandFavorable2", &bags[1]},
                                    {"m_bFavorable1", &bought[0]},
                                    {"m_bFavorable2", &bought[1]}}) {
  file.load();
  for (int32_t& bag : bags) bag = std::clamp<int32_t>(bag, 0, kGoldBagCount - 1);
}

void FavorableLayer::Today::draw() {
  if (time != 0 && DateHelper::CheckSameDate(time)) return;
  time = DateHelper::now();
  bags[0] = 0;
  bags[1] = 1 + engine::Random::below(kGoldBagCount - 1);
  std::fill(std::begin(bought), std::end(bought), false);
  file.save();
}

FavorableLayer::Today& FavorableLayer::today() {
  static auto* today = new Today;
  return *today;
}

int FavorableLayer::getTimeArea(int64_t time) {
  int hour = engine::Clock::local(time).tm_hour;
  return (hour >= 12) + (hour >= 17) + (hour >= 21);
}

FavorableLayer::FavorableLayer() : Dialog("FavorableLayer.json") {
  on("Btn_Favorable_{}", &FavorableLayer::buy);
}

void FavorableLayer::fill() {
  PanStatisticsHelper::share()->setSub2ID(kEntrance);
  today().draw();
  for (int side = 0; side < kSides; ++side) {
    int bag = today().bags[side];
    showPicture(get("Img_Gold_{}", side), numbered("Icon_StoreDialog_Score_{}.png", bag + 1));
    write(get("Label_Old_{}", side), grouped(kGoldBags[bag].iAmount / 2));
    write(get("Label_Gold_{}", side), grouped(kGoldBags[bag].iAmount));
    showPrice(get("Label_Price_{}", side), kGoldBags[bag].iPrice, GemHelper::share()->getCount());
    showUsable(get("Btn_Favorable_{}", side), !today().bought[side]);
  }
}

void FavorableLayer::buy(int side) {
  if (isBuying() || today().bought[side]) return;
  side_ = side;
  const PayPointInfo& bag = kGoldBags[today().bags[side]];
  sell(bag, kSeller);
}

void FavorableLayer::paySuccess(const std::string&) {
  today().bought[side_] = true;
  today().file.save();
  fill();
}
