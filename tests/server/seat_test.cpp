#include <gmock/gmock.h>

#include "QuietSea.h"
#include "core/CGlobalUnits.h"
#include "core/saved/Json.h"
#include "progression/tasks/ThroughTaskHelper.h"
#include "server/sea/FishTask.h"

using testing::ElementsAre;

TEST(Seat, TheOthersSitDownFirstAndTheirCannonsAreSet) {
  QuietSea sea;
  g_GlobalUnits.chair = 1;
  sea.sendData(GameRequest::Scene);
  std::vector<uint16_t> chairs;
  for (const auto& message : sea.messages) {
    if (message.id == GameAnswer::Seat) chairs.push_back(message.as<SeatRecord>().chair);
  }
  EXPECT_THAT(chairs, ElementsAre(0, 2, 3, 1));
  EXPECT_EQ(sea.last(GameAnswer::Seat).as<SeatRecord>().score, sea.server().getRealScore());
  EXPECT_EQ(sea.count(GameAnswer::CannonChanged), 4);
  for (uint16_t chair : {0, 2, 3}) EXPECT_GE(sea.server().getOtherUserScore(chair)->wCannon, 5);

  int64_t before = sea.server().getOtherUserScore(2)->lScore;
  sea.messages.clear();
  sea.request(GameRequest::PlayerExit, uint16_t{2});
  EXPECT_EQ(sea.last(GameAnswer::Seat).as<SeatRecord>().chair, 2);
  EXPECT_NE(sea.server().getOtherUserScore(2)->lScore, before);
}

// Room 1 suggests a 500th of the player's gold, within 5 to 2000.
TEST(Seat, TheFirstCannonSuitsThePlayersGold) {
  QuietSea sea;
  struct {
    int64_t gold;
    int cannon;
  } cases[] = {{0, 5},       {2499, 5},      {5000, 10},      {49999, 10},
               {50000, 100}, {900000, 1000}, {1500000, 2000}, {5000000000000, 2000}};
  for (const auto& each : cases) EXPECT_EQ(sea.server().GetInitCannon(each.gold), each.cannon) << each.gold;
  g_GlobalUnits.room = 4;
  EXPECT_EQ(sea.server().GetInitCannon(5000000), 5);
}

TEST(Seat, CannonChangesAreCheckedByRoomAndSeat) {
  QuietSea sea;
  auto& server = sea.server();
  server.getOtherUserScore(1)->wMaxCannon = 100;
  struct {
    uint16_t chair;
    uint16_t wanted;
    int cannon;
    bool answered;
  } cases[] = {{0, 10, 10, true},   {0, 4, 10, false},    {0, 10001, 10, false},
               {1, 100, 100, true}, {1, 1000, 100, true},  // answered, but not changed
               {4, 10, 0, false},   {0, 100, 100, true}};
  for (const auto& each : cases) {
    sea.messages.clear();
    sea.cannon(each.chair, each.wanted);
    EXPECT_EQ(sea.count(GameAnswer::CannonChanged), each.answered) << each.chair << " " << each.wanted;
    if (each.chair < kSeats) {
      EXPECT_EQ(each.chair == 0 ? server.getRealCannon() : server.getOtherUserScore(1)->wCannon, each.cannon);
    }
  }
  char longer[7] = {0, 0, 10, 0, 0, 0, 0};
  sea.sendData(GameRequest::ChangeCannon, longer, sizeof longer, kOwnChair);
  EXPECT_EQ(server.getRealCannon(), 100);

  // An unlocked cannon is only for its room.
  server.getMeScore()->wCannon = 12000;
  server.UserLeavel(0);
  EXPECT_EQ(server.getRealCannon(), 10);
}

TEST(Seat, AShotIsChargedAtTheSeatsOwnCannonAndOnlyOnce) {
  QuietSea sea;
  auto& server = sea.server();
  sea.cannon(0, 100);
  g_GlobalUnits.costMultiplier = 3;
  int64_t gold = server.getRealScore();
  int64_t experience = server.getRealExpression();
  sea.shoot(0, 1, 10);
  sea.shoot(0, 1, 10);
  sea.shoot(0, 2, 4);      // below the room's cannons
  sea.shoot(0, 3, 10001);  // above all
  sea.shoot(4, 4, 100);    // nobody's seat
  EXPECT_EQ(sea.count(GameAnswer::ShotEcho), 1);
  EXPECT_EQ(sea.last(GameAnswer::ShotEcho).as<ShotRecord>().cannon, 100);
  EXPECT_EQ(server.getRealScore(), gold - 300);
  EXPECT_EQ(server.getRealExpression(), experience + 300);
  EXPECT_EQ(json::loadState("UserClass.dat")["iFireCount"].asInt(), 1);
}

TEST(Seat, ATableMateHasFifteenShotsOnTheirWayAtMost) {
  QuietSea sea;
  sea.cannon(1, 10);
  for (uint16_t shot = 1; shot <= 20; ++shot) sea.shoot(1, shot);
  EXPECT_EQ(sea.count(GameAnswer::ShotEcho), 15);
  sea.hit(1, 3, {});
  sea.shoot(1, 30);
  EXPECT_EQ(sea.count(GameAnswer::ShotEcho), 16);
  sea.cannon(2, 100);
  sea.server().getOtherUserScore(2)->lScore = 99;
  sea.shoot(2, 1, 100);
  EXPECT_EQ(sea.count(GameAnswer::ShotEcho), 16);
}

TEST(Seat, ThePoorHearOfItOnceTheLastBulletHasLanded) {
  QuietSea sea;
  auto& server = sea.server();
  sea.cannon(0, 100);
  server.UpdateServerScore(150 - server.getRealScore(), false);
  sea.shoot(0, 1, 100);
  sea.shoot(0, 2, 100);
  EXPECT_EQ(sea.count(GameAnswer::ScoreTooLow), 0);
  sea.hit(0, 1, {});
  sea.shoot(0, 2, 100);
  EXPECT_EQ(sea.count(GameAnswer::ScoreTooLow), 1);
  EXPECT_EQ(server.getRealScore(), 50);
}

TEST(Seat, WhoHasGotTooRichForARoomMayNotShootButTheSecondRoomOnlyWarns) {
  for (int room : {1, 2}) {
    QuietSea sea(room, "[1]\nMaxScore=1000000\n[2]\nMaxScore=1000000\n");
    for (uint16_t shot = 1; shot <= 3; ++shot) sea.shoot(0, shot, 10);
    EXPECT_EQ(sea.count(GameAnswer::RoomLimit), room == 2 ? 1 : 3);
    EXPECT_EQ(sea.count(GameAnswer::ShotEcho), room == 2 ? 2 : 0);
    sea.messages.clear();
    sea.server().UpdateServerScore(-1, false);
    sea.shoot(0, 4, 10);
    EXPECT_EQ(sea.count(GameAnswer::ShotEcho), 1);
  }
}

TEST(Seat, OnlyTheNextLockedCannonCanBeBought) {
  QuietSea sea;
  auto& server = sea.server();
  server.UpdateServerScore(0, false, 0, 6);
  int64_t gold = server.getRealScore();
  UnlockRecord refused[] = {{10000, 0, 5, 100}, {12001, 0, 5, 100}, {12000, 0, 4, 100}, {12000, 0, 5, -100}};
  for (const UnlockRecord& request : refused) sea.request(GameRequest::UnlockCannon, request);
  EXPECT_EQ(sea.count(GameAnswer::CannonUnlocked), 0);
  sea.request(GameRequest::UnlockCannon, UnlockRecord{12000, 0, 5, 100});
  EXPECT_EQ(sea.count(GameAnswer::CannonUnlocked), 1);
  EXPECT_EQ(server.getRealScore(), gold - 100);
  EXPECT_EQ(server.getRealPearl(), 1);
  EXPECT_EQ(server.getMeScore()->wMaxCannon, 12000);
  sea.request(GameRequest::UnlockCannon, UnlockRecord{12000, 0, 5, 100});
  EXPECT_EQ(sea.count(GameAnswer::CannonUnlocked), 1) << "the pearls are gone";
  sea.request(GameRequest::FreeUnlockCannon, uint16_t{12000});
  EXPECT_EQ(sea.count(GameAnswer::CannonFreed), 1);
}
