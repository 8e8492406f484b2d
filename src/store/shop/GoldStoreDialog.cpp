#include "store/shop/GoldStoreDialog.h"

#include <algorithm>

#include "core/texts/FileString.h"
#include "server/PanStatisticsHelper.h"
#include "server/ServerConfig.h"
#include "store/StoreHelper.h"
#include "store/purchase/Purchases.h"

namespace {

constexpr int kEntrance = 2;                                      // in the statistics of purchases
constexpr int kOffers[] = {0, 3, 4, 5, 6, 7};                     // offers 1 and 2 are sold elsewhere
constexpr int kPrices[] = {60, 120, 250, 680, 1280, 2680, 5880};  // the highest price for each heap's picture

constexpr int kTodayText = 2417;

int heapOf(int price) {
  auto fits = std::lower_bound(std::begin(kPrices), std::end(kPrices) - 1, price);
  return static_cast<int>(fits - std::begin(kPrices));
}

}  // namespace

void GoldStoreDialog::fill() {
  StoreHelper::share()->InitializeGoldStore();
  PanStatisticsHelper::share()->setSub2ID(kEntrance);
  StorePage::fill();
}

bool GoldStoreDialog::hasChanged() {
  return StoreHelper::share()->InitializeGoldStore();
}

std::vector<StoreCard> GoldStoreDialog::cards() {
  StoreHelper* store = StoreHelper::share();
  std::vector<int> offers(std::begin(kOffers), std::end(kOffers));
  if (store->getIsHaveDiscount()) {
    std::erase(offers, store->getDiscountId());
    offers.insert(offers.begin(), store->getDiscountId());
  }
  std::vector<StoreCard> cards;
  for (int number : offers) {
    ActiveFavorableCfg offer = ServerConfig::share()->GetActiveFavorableCfg(number);
    if (offer.money <= 0) continue;
    StoreCard card;
    card.id = number;
    card.picture = numbered("Icon_StoreDialog_Score_{}.png", heapOf(offer.money));
    card.small = grouped(offer.score);
    card.large = grouped(offer.favorablescore);
    card.price = offer.money;
    if (store->getIsHaveDiscount() && number == store->getDiscountId()) {
      card.name = FileString::getStringByID(kTodayText);
      card.look = StoreCard::kSpecial;
      card.oldPrice = offer.money;
      card.price = store->withDiscount(offer.money);
      card.sticker = "-" + std::to_string(100 - store->getDiscount()) + "%";
      card.isPercent = true;
    }
    cards.push_back(card);
  }
  return cards;
}

std::string GoldStoreDialog::headline() {
  return FileString::translated(ServerConfig::share()->GetChannelCfg().describle);
}

void GoldStoreDialog::choose(int number) {
  StoreHelper* store = StoreHelper::share();
  if (isBuying()) return;
  // At midnight another pack gets cheaper: nobody pays a price that he hasn't seen.
  if (store->InitializeGoldStore()) return showCards();
  ActiveFavorableCfg offer = ServerConfig::share()->GetActiveFavorableCfg(number);
  store->setIsDiscount(store->getIsHaveDiscount() && number == store->getDiscountId());
  pay_unify(offer.type, offer.money, offer.favorablescore, 1, SellerId::GoldPacks);
}
