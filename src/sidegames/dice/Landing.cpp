// What the submarine finds where it stops, and what the stages that are done give each day.
#include "progression/tasks/ThroughTaskHelper.h"
#include "rewards/prizes/PrizeNumbers.h"
#include "rewards/prizes/Prizes.h"
#include "server/PanStatisticsHelper.h"
#include "sidegames/dice/GoldenFisheryHelper.h"

namespace {

constexpr int kBeforeFirstStage = ThroughTaskHelper::kFirstOfMap - 1;

}  // namespace

GoldenFisheryLanding GoldenFisheryHelper::land() {
  GoldenFisheryLanding landing;
  int level = m_iGoldenFisheryLevel;
  landing.cell = m_LevelInfo[m_iNowPos];
  landing.isLevelUp = m_bLevelUp;  // by the experience for the throw itself
  int kind = landing.cell.iPrizeKind;
  int32_t prize = prizeOf(PrizeNumbers::kBoard, kind);
  if (prize != -1) {
    give({{prize, landing.cell.iPrizeCount}});
  } else if (kind == GoldenFisheryHelper::kExperience) {
    addGoldenFisheryExp(landing.cell.iPrizeCount);
  } else if (isFish(kind)) {
    landing.fishTag = addFish(kind, kind % 100);
  }
  if (landing.cell.iPrizeStage > 0) {
    int stage = landing.cell.iPrizeStage + kBeforeFirstStage;
    if (ThroughTaskHelper::share()->IsTollOpen(stage)) {
      addOpenBossExp(stage);
    } else {
      ThroughTaskHelper::share()->SetTollOpen(stage, true);
      landing.openedStage = stage;
      notice::TollOpen.post(stage);
    }
  }
  landing.isLevelUp |= m_iGoldenFisheryLevel > level;
  moveOver();
  return landing;
}

SeaPrizes GoldenFisheryHelper::stagePrizes() const {
  ThroughTaskHelper* tasks = ThroughTaskHelper::share();
  SeaPrizes prizes;
  for (int stage = ThroughTaskHelper::kFirstOfMap; stage <= ThroughTaskHelper::kStages; ++stage) {
    if (!tasks->CheckGetTollPrize(stage)) continue;
    const ThroughTaskInfo* task = tasks->getThroughTaskInfo(stage);
    int32_t prize = prizeOf(PrizeNumbers::kBoard, task->RewardType);
    if (prize != -1) Prizes::add(prizes, {prize, task->RewardCount});
  }
  return prizes;
}

SeaPrizes GoldenFisheryHelper::claimStages() {
  ThroughTaskHelper* tasks = ThroughTaskHelper::share();
  SeaPrizes prizes = stagePrizes();
  for (int stage = ThroughTaskHelper::kFirstOfMap; stage <= ThroughTaskHelper::kStages; ++stage) {
    if (tasks->CheckGetTollPrize(stage)) tasks->GetTollPrize(stage);
  }
  give(prizes);
  return prizes;
}

void GoldenFisheryHelper::give(const SeaPrizes& prizes) {
  Prizes::give(prizes);
  if (int64_t gold = goldIn(prizes); gold > 0)
    PanStatisticsHelper::share()->useFunction(kGoldUse, static_cast<int>(gold));
}
