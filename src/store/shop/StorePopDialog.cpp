#include "store/shop/StorePopDialog.h"

#include <algorithm>

#include "engine/ui/ImageView.h"
#include "progression/bag/GemHelper.h"
#include "store/purchase/Purchases.h"
#include "store/shop/BagStoreDialog.h"
#include "ui/PopDialog.h"

using namespace engine;

namespace {

constexpr int kNeedsVipText = 303;
constexpr int kNeedsMedalText = 304;
constexpr int kPlaces = 3;
constexpr float kApart = 170;
constexpr int kSellers[] = {SellerId::VipBags, SellerId::MedalBags, SellerId::PropBags};

}  // namespace

StorePopDialog::StorePopDialog() : Dialog("StorePopDialog.json") {
  on("Btn_Buy", &StorePopDialog::buy);
}

void StorePopDialog::SetShowInfo(StoreHelper::Bags bags, int bag) {
  bags_ = bags;
  bag_ = bag;
}

void StorePopDialog::fill() {
  const StoreBagInfo& info = StoreHelper::share()->getBagInfo(bags_, bag_);
  shown_ = &info;
  write(get("Label_Title"), BagStoreDialog::nameOf(bags_, bag_));
  auto things = static_cast<int>(info.prizes.size());
  for (int place = 0; place < kPlaces; ++place) {
    Widget* cell = get("Img_Bg_{}", place);
    cell->setVisible(place < things);
    if (place >= things) continue;
    float fromMiddle = static_cast<float>(place) - static_cast<float>(things - 1) / 2;
    cell->setPosition({root()->size().width / 2 + fromMiddle * kApart, cell->position().y});
    showThing(place, info.prizes[place]);
  }
  showPrice(get("AtlasLabel_Money"), info.PayMoney, GemHelper::share()->getCount());
}

void StorePopDialog::showThing(int place, const SeaPrizeInfo& prize) {
  showPicture(get("Img_Icon_{}", place), SeaPrizeLook::of(prize.type).picture);
  write(get("Label_Thing_{}", place), SeaPrizeLook::nameOf(prize.type));
  // Prop bags hold more on some days. What comes on top today is shown separately.
  int more = 0;
  if (bags_ == StoreHelper::kProp) {
    const std::vector<SeaPrizeInfo>& usual = StoreHelper::share()->getPropBagInfo(bag_, 0).prizes;
    if (place < static_cast<int>(usual.size())) more = prize.count - usual[place].count;
  }
  write(get("AtlasLabel_{}", place), grouped(prize.count - std::max(more, 0)));
  get("Img_Count_{}", place)->setVisible(more > 0);
  write(get("AtlasLabel_Count_{}", place), "+" + std::to_string(more));
}

// The order is answered while the pop-up closes. At midnight prop bags are filled anew: nobody pays for
// things that he hasn't seen.
void StorePopDialog::buy() {
  if (isBuying()) return;
  if (shown_ != &StoreHelper::share()->getBagInfo(bags_, bag_)) return fill();
  destroy();
  if (StoreHelper::share()->getCanBuyByLevel(bags_, bag_)) return pay();
  int text = bags_ == StoreHelper::kVip ? kNeedsVipText : kNeedsMedalText;
  PopDialog::say(text, {StoreHelper::getNeededLevel(bags_, bag_)});
}

void StorePopDialog::pay() {
  const StoreBagInfo& info = StoreHelper::share()->getBagInfo(bags_, bag_);
  pay_unify(StoreHelper::getPayId(bags_, bag_), info.PayMoney, static_cast<int>(goldIn(info.prizes)), 1,
            kSellers[bags_]);
}
