// What a player does beside the fishing, each evening.
#include "Life.h"
#include "engine/base/Random.h"
#include "server/Talk.h"
#include "sidegames/drill/DrillHelper.h"
#include "sidegames/yacht/YachtHelper.h"

// He digs with every voucher that he has, wherever the machine takes him, and buys none.
void Life::dig() {
  constexpr int kCoin = 100;  // that lies open in the rock, in the first cell and in each tenth
  DrillHelper* drill = DrillHelper::share();
  for (int kind = 0; kind < DrillHelper::kKinds; ++kind) {
    while (DrillHelper::getVouchers(kind) > 0) {
      diary_.vouchers += DrillHelper::getDrillPrice(kind);
      ::ask(DrillRequest{kind});
      for (int cell = 0; cell < drill->getHp(); ++cell) {
        if (cell == 0 || engine::Random::below(10) == 0) drill->addReward({kGoldReward, kCoin});
        DrillRewardInfo found = drill->getReward(cell / DrillHelper::kRows, cell % DrillHelper::kRows);
        if (found.type != kNoReward) drill->addReward(found);
      }
      ::ask(DrillPrizeRequest{});
    }
  }
}

// Whatever is back is claimed, and every yacht that can sails again, with the rod that is good for longest.
void Life::sail() {
  YachtHelper* yachts = YachtHelper::share();
  for (int room = 0; room < YachtHelper::kKinds; ++room) yachts->claim(room);
  for (int kind = YachtHelper::kKinds - 1; kind >= 0; --kind) {
    while (yachts->compose(kind)) continue;
  }
  for (int room = YachtHelper::kKinds - 1; room >= 0; --room) {
    for (int yacht = YachtHelper::kKinds - 1; yacht >= 0; --yacht) {
      for (int rod = YachtHelper::kKinds - 1; rod >= 0; --rod) yachts->goToSea(room, yacht, rod);
    }
  }
}
