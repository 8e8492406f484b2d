#include "Pastime.h"
#include "sidegames/boss/BossAttack.h"
#include "sidegames/boss/BossGunHelper.h"
#include "sidegames/boss/BossHelper.h"
#include "sidegames/boss/BossPropHelper.h"

namespace {

// Some five minutes a day against the bosses, with the cannon that everybody has. Prestige becomes gold.
class Bosses : public Pastime {
 public:
  using Pastime::Pastime;

  void inLobby() override {
    if (!BossPropHelper::share()->IsInitPropCount()) return;  // he was there today
    BossPropHelper::share()->InitPropCount();
    BossHelper::share()->initBossGameToll();
    earn([this] { hunt(); });
  }

 private:
  void hunt() {
    constexpr int kAttacks = 80;
    constexpr int kGoldInShop = 0;
    int64_t needed = int64_t{kAttacks} * BossGunHelper::share()->stake();
    for (int i = 0; i < kAttacks && life_.gold() >= needed; ++i) {
      BossHelper::share()->AutoBossGameToll();
      BossAttack::begin();
      BossAttack::payBlows();
      BossAttack::payPrize();
    }
    while (BossPropHelper::share()->buy(kGoldInShop) == 0) continue;
  }
};

}  // namespace

Pastime* huntBosses(Life& life, double& earned) {
  return new Bosses(life, earned);
}
