#include "progression/medals/FruitionGetPrizeLayer.h"

#include "progression/freegold/ADPopDialog.h"
#include "progression/medals/ChestPrizes.h"
#include "progression/medals/MedalLevelHelper.h"
#include "server/LobbyMessages.h"
#include "server/ServerConfig.h"

FruitionGetPrizeLayer::FruitionGetPrizeLayer() : Dialog("FruitionGetPrizeLayer.json") {
  closeBy("Btn_Cancel");
  on("Btn_GetPrize", &FruitionGetPrizeLayer::openChest);
}

void FruitionGetPrizeLayer::fill() {
  ChestPrizes prizes = chestPrizes(chest_);
  for (int i = 0; i < 2; ++i) {
    engine::Widget* cell = get("Icon_{}", i);
    showPicture(cell->get("Icon_Prize"), SeaPrizeLook::of(prizes[i].type).picture);
    write(cell->get("AtlasLabel_7"), prizes[i].count);
  }
  bool isDue = MedalLevelHelper::share()->checkTodayMedal(chest_);
  get("Btn_GetPrize")->setTouchable(isDue);
  get("Btn_GetPrize")->setBright(isDue);
}

void FruitionGetPrizeLayer::openChest() {
  constexpr int kLastWithAdvert = 1;
  MedalChestRequest request{chest_, 0};
  if (chest_ > kLastWithAdvert || ServerConfig::share()->GetChannelCfg().bAdvertising_NEW != 1) {
    sendLobbyData(LobbyRequest::MedalChest, &request, sizeof request);
    return;
  }
  ADPopDialog* film = ADPopDialog::create();
  film->setPrizeInfo(LobbyRequest::MedalChest, &request, sizeof request, kMedalChestAdvert);
  parent()->add(film);
  destroy();
}

// The page below shows what has come.
int FruitionGetPrizeLayer::onLobbyDataEvent(uint16_t id, const void*, uint16_t) {
  if (id == LobbyAnswer::MedalChest) destroy();
  return 0;
}
