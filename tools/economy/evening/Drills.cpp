#include "Pastime.h"
#include "engine/base/Random.h"
#include "server/Talk.h"
#include "sidegames/drill/DrillHelper.h"

namespace {

// He digs with every voucher that he has, wherever the machine takes him, and buys none.
class Drills : public Pastime {
 public:
  using Pastime::Pastime;

  void inLobby() override {
    earn([this] { dig(); });
  }

 private:
  void dig() {
    constexpr int kCoin = 100;  // gold that lies open in the rock, in the first cell and in one of ten
    DrillHelper* drill = DrillHelper::share();
    for (int kind = 0; kind < DrillHelper::kKinds; ++kind) {
      while (DrillHelper::getVouchers(kind) > 0) {
        life_.diary().vouchers += DrillHelper::getDrillPrice(kind);
        ask(DrillRequest{kind});
        for (int cell = 0; cell < drill->getHp(); ++cell) {
          if (cell == 0 || engine::Random::below(10) == 0) drill->addReward({kGoldReward, kCoin});
          DrillRewardInfo found = drill->getReward(cell / DrillHelper::kRows, cell % DrillHelper::kRows);
          if (found.type != kNoReward) drill->addReward(found);
        }
        ask(DrillPrizeRequest{});
      }
    }
  }
};

}  // namespace

Pastime* digWithVouchers(Life& life, double& earned) {
  return new Drills(life, earned);
}
