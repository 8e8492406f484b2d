#include "sidegames/boss/BossAttack.h"

#include "core/Counter.h"
#include "server/FishesManageServer.h"
#include "server/PanStatisticsHelper.h"
#include "server/player/Debts.h"
#include "sidegames/boss/BossGunHelper.h"
#include "sidegames/boss/BossHelper.h"
#include "sidegames/boss/BossPropHelper.h"

namespace {

constexpr const char* kBlowsDebt = "BossBlows";
constexpr const char* kPrizeDebt = "BossPrize";
constexpr int kBlowsPaidText = 2221;
constexpr int kPrizePaidText = 2222;

// Numbers in the usage counters.
enum Use : int { kNetOfAttack = 5001, kFirstToll = 5002, kPrizeGold = 5022, kPrizePrestige = 5024 };

PanStatisticsHelper* counters() {
  return PanStatisticsHelper::share();
}

}  // namespace

std::optional<BossAttack> BossAttack::begin() {
  BossHelper* bosses = BossHelper::share();
  PersonBossInfo boss = bosses->GetSingleBossInfo(bosses->GetBossGameToll());
  if (boss.iCurrenLife == 0) return {};
  BossPlan plan = bosses->dealPlan();
  BossAttack attack;
  attack.stake = BossGunHelper::share()->stake();
  attack.signs = plan.signs;
  int life = boss.iCurrenLife;
  for (const BossGameShootInfo& match : plan.matches) {
    int ordinal = static_cast<int>(attack.blows.size()) + 1;
    takeFrom(life, BossPlan::damage(match.skill, ordinal));
    int64_t gold = int64_t{BossPlan::GetRepayRatio(match.skill, match.count)} * attack.stake / 100;
    attack.blows.push_back({match, life, gold});
  }
  if (!bosses->ReduceBossLife(boss.iCurrenLife - life)) return {};
  bosses->ReduceAttackCount();
  attack.attacksLeft = boss.iAttackCount - 1;
  FishSpace::FishesManageServer::share(true)->UpdateServerScore(-attack.stake, true);
  Debts::owe(kBlowsDebt, attack.won(), kBlowsPaidText);
  counters()->useFunction(kNetOfAttack, static_cast<int>(attack.won() - attack.stake));
  if (life == 0) {
    attack.win();
  } else if (attack.attacksLeft == 0) {
    attack.lose();
  }
  return attack;
}

int64_t BossAttack::prizeFor(int stake, int attacks) {
  return int64_t{attacks} * stake * BossGunHelper::GetBetRatio(stake) / 100;
}

int64_t BossAttack::wonBy(size_t count) const {
  int64_t gold = 0;
  for (size_t i = 0; i < count; ++i) gold += blows[i].gold;
  return gold;
}

void BossAttack::win() {
  BossHelper* bosses = BossHelper::share();
  PersonBossInfo boss = bosses->GetSingleBossInfo(bosses->GetBossGameToll());
  end = End::kWon;
  prestige = boss.iPrize;
  prize = prizeFor(stake, boss.iMaxAttackCount) + bosses->GetTollTotalScore();
  bosses->SetTollTotalScore(0);
  BossPropHelper::share()->AddPrestige(prestige);
  Debts::owe(kPrizeDebt, prize, kPrizePaidText);
  counters()->comeRoom(kFirstToll + bosses->GetBossGameToll());
  counters()->useFunction(kPrizeGold, static_cast<int>(prize));
  counters()->useFunction(kPrizePrestige, prestige);
}

// The boss has survived: a fifth of his prize is added to that of the next boss who is beaten.
void BossAttack::lose() {
  constexpr int kShare = 5;
  BossHelper* bosses = BossHelper::share();
  PersonBossInfo boss = bosses->GetSingleBossInfo(bosses->GetBossGameToll());
  end = End::kLost;
  int32_t kept = bosses->GetTollTotalScore();
  addTo(kept, prizeFor(stake, boss.iMaxAttackCount) / kShare);
  bosses->SetTollTotalScore(kept);
  bosses->restoreBoss();
  counters()->comeRoom(kFirstToll + bosses->GetBossGameToll());
}

void BossAttack::payBlows() {
  Debts::pay(kBlowsDebt);
}

void BossAttack::payPrize() {
  Debts::pay(kPrizeDebt);
}
