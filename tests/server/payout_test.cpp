// What the game gives back with the configuration it is shipped with.

#include <gtest/gtest.h>

#include "StandIn.h"
#include "server/payout/FishControlHelper.h"
#include "server/player/UserClassHelper.h"
#include "support/NewDevice.h"

using FishSpace::FishesManageServer;

namespace {

// What the odds of the player's shots promise, whatever luck makes of them; per cent of what they cost.
double promised(const StandIn::Count& count) {
  return 100 * count.expected / count.cost;
}

StandIn::Count sum(const StandIn::Counts& counts) {
  StandIn::Count all;
  for (const auto& [kind, count] : counts) {
    all.shots += count.shots;
    all.cost += count.cost;
    all.expected += count.expected;
  }
  return all;
}

StandIn::Counts play(int room, int64_t shots) {
  StandIn table;
  table.enterRoom(room);
  table.setPace(15, 5);
  table.setRelief(FishesManageServer::share(true)->getRealScore());
  while (sum(table.counts(0)).shots < shots) table.step();
  return table.counts(0);
}

// Somebody who has played half an hour a day for two months, never paid, and has won two million.
void startAsAnOldHand(NewDevice& device) {
  device.put("UserClass.dat", R"({"iTime":108000,"iFireCount":1000000,"iPlayDayCount":60,"iFirstTime":1})");
  StandIn::startGame();
  FishesManageServer::share(true)->UpdateServerScore(2000000, false);
}

}  // namespace

TEST(Payout, AnOldHandGetsAlmostAllBackAndNoFishIsWorthMoreThanItCosts) {
  NewDevice device;
  startAsAnOldHand(device);
  StandIn::Counts counts = play(3, 20000);
  EXPECT_GT(promised(sum(counts)), 92);
  EXPECT_LT(promised(sum(counts)), 98);
  for (const auto& [kind, count] : counts) EXPECT_LE(promised(count), 105) << "kind " << kind;
}

TEST(Payout, NewPlayersGetMoreForAWhile) {
  NewDevice device;
  StandIn::startGame();
  EXPECT_GT(promised(sum(play(1, 2000))), 102);
}

TEST(Payout, WhoPaysGetsMoreForAWhile) {
  NewDevice device;
  startAsAnOldHand(device);
  UserClassHelper::share()->payMoney(68);
  FishControlHelper::share()->payFinish(68, FishesManageServer::share(true)->getRealScore());
  EXPECT_GT(promised(sum(play(3, 20000))), 96);  // players who don't pay get 94 to 95
}
