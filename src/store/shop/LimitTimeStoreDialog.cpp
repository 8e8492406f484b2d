#include "store/shop/LimitTimeStoreDialog.h"

#include <algorithm>
#include <utility>

#include "core/DateHelper.h"
#include "core/Notices.h"
#include "core/texts/FileString.h"
#include "core/texts/Texts.h"
#include "engine/base/Text.h"
#include "progression/newplayer/NewPlayerActiveHelper.h"
#include "rewards/prizes/GetSeaPrizeLayer.h"
#include "server/Talk.h"
#include "store/StoreHelper.h"
#include "store/gifts/FirstPayDialog.h"
#include "store/purchase/PurchaseMarks.h"
#include "store/purchase/Purchases.h"
#include "store/shop/GoldBags.h"
#include "ui/OpenOver.h"
#include "ui/PopDialog.h"

namespace {

// The ids of the cards.
constexpr int kFirstPackCard = 100;
constexpr int kFirstFreeCard = 101;  // the day's, then the night's
constexpr int kFirstGoldCard = 103;

constexpr int kFreeBagText = 2428;  // the day's bag; the night's is the next
constexpr int kHoursText = 2430;
constexpr int kTakeText = 2431;
constexpr int kOpensText = 2432;
constexpr int kTakenText = 2433;
constexpr int kFirstPackText = 2434;
constexpr int kOnceText = 2435;
constexpr int kLookText = 2436;
constexpr int kTwiceText = 2437;
constexpr int kNewBagsText = 2438;

// The countdown on the first pack's card, to the end of a new player's first week. The pack stays after that.
int64_t firstPackTime() {
  return NewPlayerActiveHelper::share()->days().secondsLeft(DateHelper::GetWebTime());
}

}  // namespace

LimitTimeStoreDialog::LimitTimeStoreDialog() {
  hear(&LimitTimeStoreDialog::taken);
  notice::PayAddScore.listen({this, &LimitTimeStoreDialog::purchased});
}

void LimitTimeStoreDialog::fill() {
  hasChanged();
  hasFirstPack_ = !PurchaseMarks::share()->getFirstOne();
  for (const StoreCard& card : cards()) {
    if (card.look == StoreCard::kGone) last_.insert(card.id);
  }
  StorePage::fill();
}

bool LimitTimeStoreDialog::hasChanged() {
  int before = std::exchange(changes_, StoreHelper::share()->InitializeLimitStore());
  return changes_ != before;
}

std::string LimitTimeStoreDialog::headline() {
  if (DateHelper::GetWebTime() == 0) return FileString::getStringByID(text::kNoTime);
  return FileString::getStringByID(kNewBagsText,
                                   {timeLeft(StoreHelper::share()->getStoreCountDown(StoreHelper::kGold))});
}

void LimitTimeStoreDialog::countDown() {
  engine::Widget* pack = root()->findBelow(numbered("Btn_Buy_{}", kFirstPackCard));
  if (pack) write(pack->get("Label_Small"), firstPack().small);
}

// Free things first, and at the end what couldn't be had when the page was opened. What is taken or bought
// since stays where it is, or the next tap would buy what has taken its place.
std::vector<StoreCard> LimitTimeStoreDialog::cards() {
  std::vector<StoreCard> cards = {freeBag(StoreHelper::kDayBag), freeBag(StoreHelper::kNightBag)};
  if (hasFirstPack_) cards.push_back(firstPack());
  for (int bag = 0; bag < StoreHelper::share()->getUpdateBagCount(); ++bag) cards.push_back(goldBag(bag));
  std::stable_partition(cards.begin(), cards.end(),
                        [this](const StoreCard& card) { return !last_.contains(card.id); });
  return cards;
}

StoreCard LimitTimeStoreDialog::freeBag(int bag) const {
  StoreHelper* store = StoreHelper::share();
  StoreHelper::Hours hours = store->getFreeBagTime(bag);
  StoreCard card;
  card.id = kFirstFreeCard + bag;
  card.name = FileString::getStringByID(kFreeBagText + bag);
  card.picture = bag == StoreHelper::kDayBag ? "Img_StoreDialog_Day.png" : "Img_StoreDialog_Night.png";
  card.large = FileString::getStringByID(kHoursText, {hours.start, hours.end});
  if (store->getCanBuyByTime(StoreHelper::kFree, bag)) {
    card.look = StoreCard::kFree;
    card.caption = FileString::getStringByID(kTakeText);
  } else {
    card.look = StoreCard::kGone;
    card.caption = store->isFreeBagOpen(bag) ? FileString::getStringByID(kTakenText)
                                             : FileString::getStringByID(kOpensText, {hours.start});
  }
  return card;
}

StoreCard LimitTimeStoreDialog::firstPack() const {
  StoreCard card;
  card.id = kFirstPackCard;
  card.name = FileString::getStringByID(kFirstPackText);
  card.picture = "Img_StoreDialog_First.png";
  card.large = grouped(FirstPayDialog::kGold);
  bool isSold = PurchaseMarks::share()->getFirstOne();
  int64_t left = isSold ? 0 : firstPackTime();
  card.small = left > 0 ? timeLeft(left) : FileString::getStringByID(kOnceText);
  card.look = isSold ? StoreCard::kGone : StoreCard::kSpecial;
  card.caption = FileString::getStringByID(isSold ? text::kSold : kLookText);
  return card;
}

StoreCard LimitTimeStoreDialog::goldBag(int bag) const {
  const PayPointInfo& info = kGoldBags[bag];
  StoreCard card;
  card.id = kFirstGoldCard + bag;
  card.name = FileString::getStringByID(kTwiceText);
  card.picture = numbered("Icon_StoreDialog_Score_{}.png", bag + 1);
  card.small = grouped(info.iAmount / 2);
  card.large = grouped(info.iAmount);
  card.sticker = "x2";
  card.price = info.iPrice;
  if (!StoreHelper::share()->getCanBuyByTime(StoreHelper::kGold, bag)) {
    card.look = StoreCard::kGone;
    card.price = 0;
    card.caption = FileString::getStringByID(text::kSold);
  }
  return card;
}

void LimitTimeStoreDialog::choose(int id) {
  if (id == kFirstPackCard && PurchaseMarks::share()->getFirstOne()) return PopDialog::say(kOnceText);
  if (id == kFirstPackCard) return openOver(this, FirstPayDialog::create());
  StoreHelper* store = StoreHelper::share();
  bool isGold = id >= kFirstGoldCard;
  int bag = id - (isGold ? kFirstGoldCard : kFirstFreeCard);
  if (!store->getCanBuyByTime(isGold ? StoreHelper::kGold : StoreHelper::kFree, bag)) {
    bool isTimeKnown = DateHelper::GetWebTime() != 0;
    PopDialog::say(isTimeKnown ? text::kBackSoon : text::kNoTime);
    return;
  }
  if (!isGold) return void(ask(FreeBagRequest{bag}));
  if (isBuying()) return;
  bought_ = bag;
  sell(kGoldBags[bag], SellerId::GoldBags);
}

void LimitTimeStoreDialog::paySuccess(const std::string&) {
  StoreHelper::share()->BuyBagById(StoreHelper::kGold, bought_);
  showCards();
}

void LimitTimeStoreDialog::taken(const FreeBagAnswer& answer) {
  showCards();
  if (answer.prizes.empty()) return;
  GetSeaPrizeLayer* won = GetSeaPrizeLayer::create();
  won->SetSeaPrizeInfo(answer.prizes);
  openOver(this, won);
}
