#include "progression/freegold/UpdateLand.h"

#include "core/texts/FileString.h"
#include "net/download/UpdateVersionHelper.h"
#include "progression/bag/SkillPropHelper.h"
#include "rewards/prizes/GetSeaPrizeLayer.h"
#include "server/FishesManageServer.h"
#include "server/PanStatisticsHelper.h"
#include "ui/OpenOver.h"
#include "ui/SocketSink.h"

namespace {

constexpr int kUpdateText = 1;
constexpr int kUpToDateText = 2;
constexpr int kUpdateUse = 40300;  // in the usage counters

struct UpdatePrize {
  int gold;
  int skillPacks;
};
constexpr UpdatePrize kPrizes[] = {{666, 1}, {1666, 2}};

const UpdatePrize& prize() {
  return kPrizes[UpdateVersionHelper::share()->getUpdatePrizeType() == 1];
}

}  // namespace

void UpdateLand::updateUI() {
  UpdateVersionHelper* version = UpdateVersionHelper::share();
  write(get("Label_Str_0"), FileString::getStringByID(version->isNeedUpdate() ? kUpdateText : kUpToDateText));
  write(get("AtlasLabel_PrizeCount_0"), prize().gold);
  write(get("AtlasLabel_PrizeCount_1"), prize().skillPacks);
  bool waits = version->getUpdatePrizeState() == UpdateVersionHelper::kWaits;
  get("Btn_GetPrize")->setTouchable(waits);
  get("Btn_GetPrize")->setBright(waits);
}

void UpdateLand::GetPrize() {
  constexpr int32_t kSkillPack = 17;
  UpdateVersionHelper::share()->GetPrize();
  FishSpace::FishesManageServer::share(true)->UpdateServerScore(prize().gold, true);
  SkillPropHelper::share()->AddSkillPackge(prize().skillPacks);
  GetSeaPrizeLayer* won = GetSeaPrizeLayer::create();
  won->SetSeaPrizeInfo({{kGoldPrize, prize().gold}, {kSkillPack, prize().skillPacks}});
  openOver(this, won);
  updateUI();
  if (SocketSink::g_pSocketSink) SocketSink::g_pSocketSink->UpdateFreeFlag();
  PanStatisticsHelper::share()->useFunction(kUpdateUse, 1);
}
