#include "store/shop/BagStoreDialog.h"

#include <algorithm>

#include "core/DateHelper.h"
#include "core/Notices.h"
#include "core/texts/FileString.h"
#include "core/texts/Texts.h"
#include "progression/medals/MedalLevelHelper.h"
#include "store/shop/StorePopDialog.h"
#include "ui/OpenOver.h"
#include "ui/PopDialog.h"

namespace {

constexpr int kVipText = 2418;
constexpr int kMedalText = 2419;
constexpr int kFirstPropText = 2420;  // to 2424
constexpr int kNewBagsText = 2425;
constexpr int kMedalHeadText = 2426;
constexpr int kLevelText = 2465;

// By how many per cent a prop bag holds more today than on an ordinary day.
int64_t moreToday(int bag) {
  const StoreHelper* store = StoreHelper::share();
  const SeaPrizes& usual = store->getPropBagInfo(bag, 0).prizes;
  const SeaPrizes& today = store->getBagInfo(StoreHelper::kProp, bag).prizes;
  return usual.empty() || today.empty() ? 0 : 100 * today[0].count / usual[0].count - 100;
}

}  // namespace

BagStoreDialog* BagStoreDialog::create(StoreHelper::Bags bags) {
  return new BagStoreDialog(bags);
}

BagStoreDialog::BagStoreDialog(StoreHelper::Bags bags) : bags_(bags) {
  notice::PayAddScore.listen({this, &BagStoreDialog::purchased});
}

void BagStoreDialog::fill() {
  hasChanged();
  StorePage::fill();
}

bool BagStoreDialog::hasChanged() {
  StoreHelper* store = StoreHelper::share();
  return bags_ == StoreHelper::kProp ? store->InitializePropStore() : store->Initialize(bags_);
}

std::string BagStoreDialog::nameOf(StoreHelper::Bags bags, int bag) {
  if (bags == StoreHelper::kProp) return FileString::getStringByID(kFirstPropText + bag);
  return FileString::getStringByID(bags == StoreHelper::kVip ? kVipText : kMedalText,
                                   {StoreHelper::getNeededLevel(bags, bag)});
}

std::string BagStoreDialog::pictureOf(StoreHelper::Bags bags, int bag) {
  if (bags == StoreHelper::kVip) return numbered("Img_StoreDialog_VipBag_{}.png", bag);
  if (bags == StoreHelper::kMedal) return numbered("Medal{}.png", StoreHelper::getNeededLevel(bags, bag));
  static constexpr const char* kProps[] = {"Img_UserInfo_SkillBag.png", "Img_UserInfo_Box1.png",
                                           "Img_UserInfo_Box3.png", "Img_UserInfo_Submarine_1.png",
                                           "Img_UserInfo_Submarine_2.png"};
  return kProps[bag];
}

StoreCard BagStoreDialog::cardOf(int bag) const {
  StoreHelper* store = StoreHelper::share();
  const StoreBagInfo& info = store->getBagInfo(bags_, bag);
  StoreCard card;
  card.id = bag;
  card.name = nameOf(bags_, bag);
  card.picture = pictureOf(bags_, bag);
  card.scale = bags_ == StoreHelper::kProp ? 1.1f : 0.85f;
  card.things = info.prizes;
  card.price = info.PayMoney;
  if (!info.prizes.empty() && info.prizes[0].type == kGoldPrize) {
    card.large = grouped(info.prizes[0].count);
    card.things.erase(card.things.begin());
  }
  if (int64_t more = bags_ == StoreHelper::kProp ? moreToday(bag) : 0; more > 0) {
    card.look = StoreCard::kSpecial;
    card.sticker = "+" + std::to_string(more) + "%";
    card.isPercent = true;
  }
  if (!store->getCanBuyByTime(bags_, bag)) {
    card.look = StoreCard::kGone;
    card.price = 0;
    card.caption = FileString::getStringByID(text::kSold);
  } else if (bags_ != StoreHelper::kProp && !store->getCanBuyByLevel(bags_, bag)) {
    card.look = StoreCard::kLocked;
    card.price = 0;
    card.caption = bags_ == StoreHelper::kVip
                       ? nameOf(bags_, bag)
                       : FileString::getStringByID(kLevelText, {StoreHelper::getNeededLevel(bags_, bag)});
  }
  return card;
}

// Bags that can't be had any more in this period come last; empty bags are left out.
std::vector<StoreCard> BagStoreDialog::cards() {
  std::vector<StoreCard> cards;
  int count = bags_ == StoreHelper::kProp ? StoreHelper::kPropBags : StoreHelper::kBags;
  for (int bag = 0; bag < count; ++bag) {
    if (!StoreHelper::share()->getBagInfo(bags_, bag).prizes.empty()) cards.push_back(cardOf(bag));
  }
  std::stable_partition(cards.begin(), cards.end(),
                        [](const StoreCard& card) { return card.look != StoreCard::kGone; });
  return cards;
}

std::string BagStoreDialog::headline() {
  if (DateHelper::GetWebTime() == 0) return FileString::getStringByID(text::kNoTime);
  std::string left = timeLeft(StoreHelper::share()->getStoreCountDown(bags_));
  if (bags_ != StoreHelper::kMedal) return FileString::getStringByID(kNewBagsText, {left});
  return FileString::getStringByID(kMedalHeadText, {MedalLevelHelper::share()->getMedalLevel(), left});
}

void BagStoreDialog::choose(int bag) {
  if (!StoreHelper::share()->getCanBuyByTime(bags_, bag)) {
    PopDialog::say(text::kBackSoon);
    return;
  }
  StorePopDialog* offer = StorePopDialog::create();
  offer->SetShowInfo(bags_, bag);
  openOver(this, offer);
}
