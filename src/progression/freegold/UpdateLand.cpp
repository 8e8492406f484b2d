#include "progression/freegold/UpdateLand.h"

#include "core/texts/FileString.h"
#include "net/download/UpdateVersionHelper.h"
#include "rewards/prizes/GetSeaPrizeLayer.h"
#include "rewards/prizes/Prizes.h"
#include "server/PanStatisticsHelper.h"
#include "ui/OpenOver.h"

namespace {

constexpr int kUpdateText = 1;
constexpr int kUpToDateText = 2;
constexpr int kUpdateUse = 40300;  // in the usage counters

SeaPrizes prizes() {
  if (UpdateVersionHelper::share()->getUpdatePrizeType() == 1)
    return {{kGoldPrize, 1666}, {kSkillPackPrize, 2}};
  return {{kGoldPrize, 666}, {kSkillPackPrize, 1}};
}

}  // namespace

void UpdateLand::updateUI() {
  UpdateVersionHelper* version = UpdateVersionHelper::share();
  write(get("Label_Str_0"), FileString::getStringByID(version->isNeedUpdate() ? kUpdateText : kUpToDateText));
  for (int i = 0; i < 2; ++i) write(get("AtlasLabel_PrizeCount_{}", i), prizes()[i].count);
  bool waits = version->getUpdatePrizeState() == UpdateVersionHelper::kWaits;
  get("Btn_GetPrize")->setTouchable(waits);
  get("Btn_GetPrize")->setBright(waits);
}

void UpdateLand::GetPrize() {
  UpdateVersionHelper::share()->GetPrize();
  Prizes::give(prizes());
  GetSeaPrizeLayer* won = GetSeaPrizeLayer::create();
  won->SetSeaPrizeInfo(prizes());
  openOver(this, won);
  updateUI();
  PanStatisticsHelper::share()->useFunction(kUpdateUse, 1);
}
