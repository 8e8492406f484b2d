#include "progression/medals/FruitionGetPrizeLayer.h"

#include "progression/freegold/adverts/ADPopDialog.h"
#include "progression/medals/ChestPrizes.h"
#include "progression/medals/MedalLevelHelper.h"
#include "server/Talk.h"

FruitionGetPrizeLayer::FruitionGetPrizeLayer() : Dialog("FruitionGetPrizeLayer.json") {
  closeBy("Btn_Cancel");
  on("Btn_GetPrize", &FruitionGetPrizeLayer::openChest);
  overhear(&FruitionGetPrizeLayer::opened);
}

void FruitionGetPrizeLayer::fill() {
  SeaPrizes prizes = chestPrizes(chest_);
  for (size_t i = 0; i < prizes.size(); ++i) {
    engine::Widget* cell = get("Icon_{}", i);
    showPicture(cell->get("Icon_Prize"), SeaPrizeLook::of(prizes[i].type).picture);
    write(cell->get("AtlasLabel_7"), prizes[i].count);
  }
  bool isDue = MedalLevelHelper::share()->checkTodayMedal(chest_);
  showUsable(get("Btn_GetPrize"), isDue);
}

void FruitionGetPrizeLayer::openChest() {
  constexpr int kLastWithAdvert = 1;
  MedalChestRequest once{chest_, 0};
  if (chest_ > kLastWithAdvert) return void(ask(once));
  ADPopDialog* film =
      ADPopDialog::offer(chestPrizes(chest_), once, MedalChestRequest{chest_, 1}, kMedalChestAdvert);
  if (!film) return;
  parent()->add(film);
  destroy();
}

// The achievement page below shows the gold that was won.
void FruitionGetPrizeLayer::opened(const MedalChestAnswer&) {
  destroy();
}
