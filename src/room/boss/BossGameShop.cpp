#include "room/boss/BossGameShop.h"

#include "core/texts/FileString.h"
#include "rewards/prizes/GetSeaPrizeLayer.h"
#include "sidegames/boss/BossPropHelper.h"
#include "ui/PopDialog.h"
#include "ui/Widgets.h"

using namespace engine;

namespace {
constexpr int kStockText = 2224;  // "3 of 5"
constexpr Color kPayable = {255, 255, 255};
}  // namespace

BossGameShop::BossGameShop() : Dialog("BossGameShop.json") {
  on("Btn_ShopCell_{}", &BossGameShop::buy);
}

void BossGameShop::fill() {
  write(get("AtlasLabel_Prestige"), BossPropHelper::share()->GetPrestige());
  for (int cell = 0; cell < BossPropHelper::kCells; ++cell) fillCell(cell);
}

void BossGameShop::fillCell(int cell) {
  BossShopInfo goods = BossPropHelper::share()->GetBossShopInfo(cell);
  Widget* place = get("Img_ShopCell_{}", cell);
  showPicture(place->get("Img_Goods"), SeaPrizeLook::of(goods.propType).picture);
  write(place->get("Label_Name"),
        goods.number > 1 ? grouped(goods.number) : SeaPrizeLook::nameOf(goods.propType));
  bool isOwned = BossPropHelper::share()->isOwned(cell);
  write(place->get("Label_Stock"),
        isOwned ? "" : FileString::getStringByID(kStockText, {goods.left, goods.perDay}));
  bool isPayable =
      showPrice(place->get("Label_Price"), goods.prestige, BossPropHelper::share()->GetPrestige(), kPayable);
  get("Btn_ShopCell_{}", cell)->setBright(isPayable && goods.left > 0 && !isOwned);
}

void BossGameShop::buy(int cell) {
  if (int refusal = BossPropHelper::share()->buy(cell); refusal != 0) {
    PopDialog::say(refusal);
    return;
  }
  fill();
  BossShopInfo goods = BossPropHelper::share()->GetBossShopInfo(cell);
  GetSeaPrizeLayer* prizes = GetSeaPrizeLayer::create();
  prizes->SetSeaPrizeInfo({{goods.propType, goods.number}});
  prizes->setBought();
  add(prizes);
}
