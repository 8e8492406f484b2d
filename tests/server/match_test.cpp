#include <gmock/gmock.h>

#include "QuietSea.h"
#include "core/saved/Json.h"
#include "server/Notices.h"
#include "server/Talk.h"
#include "server/player/VipLevels.h"
#include "server/specialrooms/MatchHelper.h"
#include "support/Listener.h"

using testing::ElementsAre;

namespace {

// Enters a match room with the player in seat 0, and starts the match.
MatchHelper* startMatch(int room) {
  MatchHelper* match = MatchHelper::share();
  match->setRoom(room);
  match->setOwnSeat(0);
  match->init();
  for (int seat = 0; seat < 4; ++seat) match->ready(seat);
  return match;
}

}  // namespace

TEST(Match, RunsForThreeMinutesAndRanksTheSeats) {
  NewDevice device;
  MatchHelper* match = startMatch(2);
  Listener stopped(notice::MatchStop);
  int64_t scores[] = {500, 900, 900, 100};
  for (int seat = 0; seat < 4; ++seat) match->addScore(seat, scores[seat]);
  int rank = 0;
  int64_t prize = 7;
  int cut = 7;
  int feat = 7;
  EXPECT_FALSE(match->getResult(rank, prize, cut, feat));
  EXPECT_EQ(prize, 7);
  for (int second = 0; second < 180; ++second) device.wait(1);
  EXPECT_FALSE(match->isStart());
  EXPECT_EQ(stopped.heard, 1);

  FishSpace::FishesManageServer::share(true)->getMeScore()->iPayMoneyTotal = VipLevels::moneyOf(10);
  struct {
    int seat;
    int rank;
    int64_t prize;
    int feat;
  } places[] = {{1, 1, 30000, 90}, {2, 2, 10000, 45}, {0, 3, 0, 0}, {3, 4, 0, 0}};
  for (const auto& place : places) {
    match->setOwnSeat(place.seat);
    EXPECT_TRUE(match->getResult(rank, prize, cut, feat));
    EXPECT_EQ(rank, place.rank);
    EXPECT_EQ(prize, place.prize);
    EXPECT_EQ(feat, place.feat);
  }
}

TEST(Match, ThePoolOfPastResultsTiltsTheOdds) {
  NewDevice device;
  MatchHelper* match = MatchHelper::share();
  EXPECT_EQ(match->getRate(), 0);
  match->setRoom(1);
  struct {
    int change;
    float rate;
  } steps[] = {{7999, 1.08f}, {1, 0.98f}, {8000, 0.93f}, {8000, 0.88f}, {-24000, 1.08f}, {-16001, 1.18f}};
  for (const auto& step : steps) {
    match->addBuffer(step.change);
    EXPECT_EQ(match->getRate(), step.rate);
  }
  match->addBuffer(16001);
  match->subBuffer(1000);
  EXPECT_EQ(json::loadState("MatchInfo.dat")["m_iBuffer"][0].asInt(), -900);
}

TEST(Match, ShotsCostBulletsAndCatchesCountForTheMatch) {
  QuietSea sea;
  auto& server = sea.server();
  MatchHelper* match = startMatch(1);
  int64_t gold = server.getRealScore();
  int64_t mate = server.getOtherUserScore(1)->lScore;
  sea.cannon(1, 10);
  uint16_t shot = 0;
  auto shootUntil = [&](int bulletsLeft) {
    while (match->getBulletCount(1) > bulletsLeft) {
      sea.shoot(1, ++shot, 10);
      sea.hit(1, shot, {});
    }
    return server.getOtherUserScore(1)->wCannon;
  };
  EXPECT_EQ(shootUntil(401), 10);
  EXPECT_EQ(shootUntil(400), 20);
  EXPECT_EQ(shootUntil(201), 20);
  EXPECT_EQ(shootUntil(200), 30);
  sea.shoot(1, ++shot, 30);
  sea.hit(1, shot, {sea.fish(1)});
  EXPECT_EQ(match->getScore(1), 30);
  EXPECT_EQ(sea.last(GameAnswer::Catch).as<CatchResult>().total, 30);
  shootUntil(0);
  int echoes = sea.count(GameAnswer::ShotEcho);
  sea.shoot(1, ++shot, 30);
  EXPECT_EQ(sea.count(GameAnswer::ShotEcho), echoes) << "no bullet is left";
  EXPECT_EQ(match->getBulletCount(1), 0);
  EXPECT_EQ(server.getRealScore(), gold);
  EXPECT_EQ(server.getOtherUserScore(1)->lScore, mate);
  match->setRoom(0);
}

TEST(Match, WhoHasLostMuchCatchesMore) {
  constexpr int kShots = 150;
  QuietSea sea;
  MatchHelper* match = startMatch(1);
  sea.cannon(0, 10);
  uint16_t shot = 0;
  auto catches = [&] {
    int before = sea.count(GameAnswer::Catch);
    for (int i = 0; i < kShots; ++i) {
      sea.shoot(0, ++shot);
      sea.hit(0, shot, {sea.fish(1)});
    }
    return sea.count(GameAnswer::Catch) - before;
  };
  match->addBuffer(24000);  // as if he had won that much: 0.88 of the odds
  EXPECT_LT(catches(), kShots - 5);
  match->addBuffer(-2 * 24000);
  EXPECT_EQ(catches(), kShots);
  match->setRoom(0);
}

TEST(Match, TheFeeIsTakenAndTheWinnerPaidNineTenthsOnce) {
  QuietSea sea;
  auto& server = sea.server();
  MatchHelper* match = startMatch(1);
  int64_t gold = server.getRealScore();
  ask(MatchSettlement{});
  EXPECT_EQ(server.getRealScore(), gold) << "the match still runs";
  MatchEntryRecord entry{1, 2000};
  ask(entry);
  EXPECT_EQ(server.getRealScore(), gold - 2000);
  match->addScore(0, 10);
  match->matchStop();
  for (int times = 0; times < 3; ++times) ask(MatchSettlement{});
  EXPECT_EQ(server.getRealScore(), gold - 2000 + 5400);
  EXPECT_EQ(json::loadState("MatchInfo.dat")["m_iBuffer"][0].asInt(), 5400 - 1800);

  // A player who can't pay the fee plays along, but neither pays nor wins anything.
  server.UpdateServerScore(1999 - server.getRealScore(), true);
  match = startMatch(1);
  ask(entry);
  match->addScore(0, 10);
  match->matchStop();
  ask(MatchSettlement{});
  EXPECT_EQ(server.getRealScore(), 1999);
  match->setRoom(0);
}

TEST(Boss, ShotsAreFreeAndTheRoomItselfJudgesThem) {
  QuietSea sea;
  MatchHelper::share()->setRoom(MatchHelper::kBossRoom);
  int64_t gold = sea.server().getRealScore();
  sea.shoot(0, 1);
  sea.hit(0, 1, {sea.fish(1)});
  EXPECT_THAT(sea.ids(), ElementsAre(GameAnswer::ShotEcho));
  EXPECT_EQ(sea.server().getRealScore(), gold);
  EXPECT_EQ(sea.server().GetShotInfo(0, 1), nullptr);
  MatchHelper::share()->setRoom(0);
}
