#include <map>

#include "engine/base/Random.h"
#include "progression/LonePlayer.h"
#include "progression/bag/SkillPropHelper.h"
#include "server/FishesManageServer.h"
#include "server/Talk.h"
#include "sidegames/drill/DrillHelper.h"

namespace {

class Drill : public LonePlayer {
 protected:
  static DrillHelper* drill() { return DrillHelper::share(); }
  static int64_t gold() { return FishSpace::FishesManageServer::share(true)->getRealScore(); }
  static void own(int64_t score) {
    FishSpace::FishesManageServer::share(true)->UpdateServerScore(score - gold(), true);
  }
  // Opens as many cells as the machine can dig.
  static void dig() {
    for (int i = 0; i < drill()->getHp(); ++i) {
      DrillRewardInfo found = drill()->getReward(i / DrillHelper::kRows, i % DrillHelper::kRows);
      if (found.type != kNoReward) drill()->addReward(found);
    }
  }
};

}  // namespace

TEST_F(Drill, ARunIsPaidWithAVoucherOrElseWithGoldAndNeverOnCredit) {
  at("2026-3-2 10:00:00");
  own(25000);
  SkillPropHelper::share()->AddProp(prop::kFirstDrill + 1, 1);
  ask(DrillRequest{1});
  EXPECT_EQ(gold(), 25000);
  EXPECT_EQ(DrillHelper::getVouchers(1), 0);
  ask(DrillRequest{1});
  EXPECT_EQ(gold(), 5000);
  EXPECT_EQ(drill()->getHp(), 20);
  for (int kind : {1, 3, 4, -1}) ask(DrillRequest{kind});
  EXPECT_EQ(gold(), 5000);
  EXPECT_EQ(drill()->getHp(), 20);
}

// What has been found is the player's, once, whether he takes it, begins anew, or the game ends before.
TEST_F(Drill, NoFindIsLostAndNoneIsGivenTwice) {
  earlier([] {
    ask(DrillRequest{0});
    drill()->addReward({kTicketReward, 2});
    drill()->addReward({kGoldReward, 1000});
    drill()->addReward({kGoldReward, 5000});
  });
  int64_t before = gold();
  int tickets = SkillPropHelper::share()->GetPropCount(prop::kRaffleTicket);
  ASSERT_EQ(drill()->getAllReward().size(), 2u);
  EXPECT_EQ(drill()->getAllReward()[0].value, 6000);  // gold comes first, as in the bag
  SeaPrizes taken = drill()->takeAll();
  EXPECT_EQ(taken.size(), 2u);
  EXPECT_EQ(gold(), before + 6000);
  EXPECT_EQ(SkillPropHelper::share()->GetPropCount(prop::kRaffleTicket), tickets + 2);
  ask(DrillPrizeRequest{});
  EXPECT_EQ(gold(), before + 6000);
  EXPECT_TRUE(saved("DrillPrizes.dat").empty());
}

// Over many runs each machine gives back a little less than it costs, whatever the player owns.
TEST_F(Drill, GivesBackAlmostItsPrice) {
  constexpr int kRuns[] = {6000, 4000, 4000, 4000};
  constexpr int kCoins = 100 + 10;  // that lie open in the rock: in the first cell, and in each tenth
  for (int kind = 0; kind < DrillHelper::kKinds; ++kind) {
    for (int64_t owned : {50000, 2000000, 9000000}) {
      if (owned < DrillHelper::getDrillPrice(kind)) continue;
      own(owned);
      double back = 0;
      for (int run = 0; run < kRuns[kind]; ++run) {
        drill()->setDrillType(kind);
        dig();
        back += kCoins + 10 * (drill()->getHp() - 2);
        for (const DrillRewardInfo& found : drill()->getAllReward()) {
          int each = found.type == kGoldReward ? 1 : found.value;
          back +=
              found.type == kDoublingReward ? owned : DrillHelper::getScoreByDrillRewardInfo(found) * each;
        }
      }
      double share = back / kRuns[kind] / DrillHelper::getDrillPrice(kind);
      EXPECT_GT(share, 0.87) << kind << " with " << owned;
      EXPECT_LT(share, 0.97) << kind << " with " << owned;
    }
  }
}

// A ground without an empty cell must not let the game hang.
TEST_F(Drill, StandsAGroundThatHasNothingToGive) {
  save("DrillConfig.ini", "[0]\nReward1 = -5\nReward5 = 9999\n");
  drill()->setDrillType(0);
  for (int i = 0; i < 3; ++i) drill()->addReward(drill()->getReward(i, 0));
  EXPECT_EQ(drill()->getReward(32, 0).type, kNoReward);
  EXPECT_EQ(drill()->getReward(0, -1).type, kNoReward);
}
