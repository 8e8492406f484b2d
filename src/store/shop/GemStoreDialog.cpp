#include "store/shop/GemStoreDialog.h"

#include "core/texts/FileString.h"
#include "server/ServerConfig.h"
#include "store/purchase/PayTypeLayer.h"
#include "store/purchase/PurchaseMarks.h"

namespace {

constexpr int kPacks[] = {60, 120, 250, 680, 1280, 2680, 5880};  // gems; the first one is never doubled

constexpr int kHeadText = 2413;
constexpr int kFirstTimeText = 2415;
constexpr int kBuyText = 2416;

bool isDoubled(int pack) {
  return pack > 0 && PurchaseMarks::share()->IsPayDoubleAgain(
                         pack, ServerConfig::share()->getSysCfg().iPayDoubleMark[pack]);
}

}  // namespace

std::vector<StoreCard> GemStoreDialog::cards() {
  std::vector<StoreCard> cards;
  for (int pack = 0; pack < static_cast<int>(std::size(kPacks)); ++pack) {
    StoreCard card;
    card.id = pack;
    card.picture = numbered("Icon_StoreDialog_Gems_{}.png", pack);
    card.large = grouped(kPacks[pack]);
    card.caption = FileString::getStringByID(kBuyText);
    if (isDoubled(pack)) {
      card.small = grouped(kPacks[pack]);
      card.large = grouped(2 * kPacks[pack]);
      card.sticker = "x2";
      card.name = FileString::getStringByID(kFirstTimeText);
    }
    cards.push_back(card);
  }
  return cards;
}

std::string GemStoreDialog::headline() {
  return FileString::getStringByID(kHeadText);
}

void GemStoreDialog::choose(int pack) {
  if (pack < static_cast<int>(std::size(kPacks)))
    PayTypeLayer::pay(this, this, isDoubled(pack), kPacks[pack]);
}
