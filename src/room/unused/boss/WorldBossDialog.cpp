#include "room/unused/boss/WorldBossDialog.h"

#include <algorithm>

#include "core/DateHelper.h"
#include "core/texts/FileString.h"
#include "core/texts/Texts.h"
#include "engine/base/Scheduler.h"
#include "engine/base/Text.h"
#include "engine/ui/LoadingBar.h"
#include "room/boss/BossTexts.h"
#include "room/unused/boss/WorldBoss.h"
#include "server/FishesManageServer.h"
#include "sidegames/boss/BossGunHelper.h"
#include "sidegames/boss/BossHelper.h"
#include "ui/LoadDialog.h"
#include "ui/PopDialog.h"

using namespace engine;

namespace {

constexpr int kComesText = 2266;
constexpr int kStaysText = 2267;
constexpr int kBeatenText = 2268;

void waitForService() {
  constexpr int kMostWait = 10;  // s
  LoadDialog::create(FileString::getStringByID(text::kWait), kMostWait);
}

// The boss comes at the same hour each day.
int64_t untilNextStart(int64_t start, int64_t now) {
  constexpr int64_t kDay = 24 * 60 * 60;
  return start > now ? start - now : kDay - (now - start) % kDay;
}

}  // namespace

WorldBossDialog::WorldBossDialog() : Dialog("WorldBossDialog.json") {
  on("Btn_Shoot", &WorldBossDialog::shoot);
  on("Btn_BossUIGame_Prize", &WorldBossDialog::askForPrizes);
  notice::WorldBossAnswered.listen({this, &WorldBossDialog::answered});
  notice::PopBossGamePrize.listen({this, &WorldBossDialog::askForPrizes});
}

void WorldBossDialog::fill() {
  constexpr float kLifeEvery = 3;  // s
  column_.emplace(get("Panel_96"));
  WorldBoss::share()->RequestinitBossGameInfo();
  UpdateActivityTime(0);
  UpdateBossLife();
  Scheduler::every({this, &WorldBossDialog::UpdateActivityTime}, 1);
  Scheduler::every({this, &WorldBossDialog::UpdateBossLife_Time}, kLifeEvery);
}

void WorldBossDialog::UpdateActivityTime(float) {
  const WorldBoss::PeopleBossInfo& boss = WorldBoss::share()->GetPeopleBossInfo();
  int64_t now = DateHelper::GetWebTime();
  int64_t start = DateHelper::StrToTime(boss.createTime);
  int64_t end = DateHelper::StrToTime(boss.endTime);
  bool isKnown = now != 0 && !boss.createTime.empty();
  bool isHere = isKnown && now >= start && now <= end;
  bool isAlive = boss.bossType == 0;
  showButton(get("Btn_Shoot"), isHere && isAlive);
  if (!isKnown) return write(get("Label_Time"), "");
  if (isHere && !isAlive) return write(get("Label_Time"), FileString::getStringByID(kBeatenText));
  std::string left = DateHelper::FormatToHour(isHere ? end - now : untilNextStart(start, now));
  write(get("Label_Time"), FileString::getStringByID(isHere ? kStaysText : kComesText, {left}));
}

void WorldBossDialog::UpdateBossLife_Time(float) {
  WorldBoss::share()->RequestBossGameLife();
}

void WorldBossDialog::UpdateBossLife() {
  const WorldBoss::PeopleBossInfo& boss = WorldBoss::share()->GetPeopleBossInfo();
  showDot(get("Btn_BossUIGame_Prize"), WorldBoss::share()->IsShowPrizeRedPoint());
  if (boss.maxHp <= 0) return;
  auto percent = static_cast<int>(int64_t{100} * std::max(boss.hp, 0) / boss.maxHp);
  get<LoadingBar>("ProgressBar_30")->setPercent(percent);
  // Never quite 0 % while the boss is alive.
  write(get("Label_31"), format("%.2f%%", percent == 0 && boss.hp > 0 ? 0.01 : percent));
}

void WorldBossDialog::shoot() {
  BossGunHelper* guns = BossGunHelper::share();
  stake_ = guns->stake();
  if (!guns->IsGunBet(BossGunHelper::kSlots, 0)) {
    PopDialog::say(BossText::TooLittleGold);
    return;
  }
  BossPlan plan = BossHelper::share()->dealPlan();
  column_->deal(plan.signs);
  WorldBoss::share()->RequestBossGameShoot(plan.matches);
  waitForService();
}

void WorldBossDialog::askForPrizes() {
  WorldBoss* boss = WorldBoss::share();
  boss->RequestBossGameKillPrize();
  boss->RequestBossGameKillUser();
  boss->RequestSinglePrize();
  waitForService();
}

void WorldBossDialog::answered(int question) {
  WorldBoss* boss = WorldBoss::share();
  // The stake is due once the attack counts.
  if (question == WorldBoss::kShoot && boss->stateOf(WorldBoss::kShoot) == WorldBoss::kAnswered)
    FishSpace::FishesManageServer::share(true)->UpdateServerScore(-stake_, true);
  auto isOpen = [boss](WorldBoss::Question each) { return boss->stateOf(each) == WorldBoss::kAsked; };
  bool isOfPrizes = question >= WorldBoss::kKiller && question <= WorldBoss::kHurtPrizes;
  bool waits = isOpen(WorldBoss::kKiller) || isOpen(WorldBoss::kKillPrizes) || isOpen(WorldBoss::kHurtPrizes);
  if (question == WorldBoss::kShoot || (isOfPrizes && !waits)) LoadDialog::removeLoadLayer();
  UpdateBossLife();
}
