#include "progression/freegold/UpdateLand.h"

#include "core/texts/FileString.h"
#include "net/download/UpdateVersionHelper.h"
#include "progression/freegold/VersionGift.h"
#include "rewards/prizes/GetSeaPrizeLayer.h"
#include "server/Talk.h"
#include "ui/OpenOver.h"

namespace {
constexpr int kUpdateText = 1;
constexpr int kUpToDateText = 2;
}  // namespace

UpdateLand::UpdateLand() : StudioLayer("UpdateLand.json") {
  on("Btn_GetPrize", &UpdateLand::GetPrize);
  hear(&UpdateLand::given);
}

void UpdateLand::updateUI() {
  UpdateVersionHelper* version = UpdateVersionHelper::share();
  write(get("Label_Str_0"), FileString::getStringByID(version->isNeedUpdate() ? kUpdateText : kUpToDateText));
  SeaPrizes prizes = VersionGift::prizes();
  for (int i = 0; i < 2; ++i) write(get("AtlasLabel_PrizeCount_{}", i), prizes[i].count);
  bool waits = version->getUpdatePrizeState() == UpdateVersionHelper::kWaits;
  showUsable(get("Btn_GetPrize"), waits);
}

void UpdateLand::GetPrize() {
  ask(VersionGiftRequest{});
}

void UpdateLand::given(const VersionGiftAnswer& gift) {
  updateUI();
  if (gift.prizes.empty()) return;
  GetSeaPrizeLayer* won = GetSeaPrizeLayer::create();
  won->SetSeaPrizeInfo(gift.prizes);
  openOver(this, won);
}
