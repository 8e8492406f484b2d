#include <gtest/gtest.h>

#include <cmath>
#include <set>

#include "StandIn.h"
#include "engine/base/Clock.h"
#include "engine/base/Geometry.h"
#include "engine/files/Files.h"
#include "server/FishesManageServer.h"
#include "server/sea/FishBase.h"
#include "server/sea/FishTask.h"
#include "server/sea/FishTollGate.h"
#include "server/sea/books/ReadConfigThread.h"
#include "support/NewDevice.h"

using namespace FishSpace;

namespace {

constexpr int kRooms = 5;
constexpr int kStepsPerSecond = 40;

// The game's own fish data.
class ShippedData : public testing::Test {
 protected:
  ShippedData() {
    engine::Clock::startScripted(1772445601);  // what swims is drawn from the time
    ReadConfigThread::share()->wait();
  }

  NewDevice device;
};

bool isOnScreen(const TrackPoint& point) {
  return point.x >= 0 && point.x <= engine::kDesignWidth && point.y >= 0 && point.y <= engine::kDesignHeight;
}

double turnBetween(double a, double b) {
  return std::abs(std::remainder(a - b, 360));
}

// The tide's foam sweeps away what comes during its 2.8 seconds.
TEST_F(ShippedData, AGrandFormationFollowsTheTideAtOnce) {
  EXPECT_GE(FishLineup::m_mapVCFishInLineup.size(), 5u);
  for (const auto& [id, windows] : FishLineup::m_mapVCFishInLineup) {
    EXPECT_GT(windows.front().start, 2.8 * kStepsPerSecond) << id;
    EXPECT_LT(windows.front().start, 5 * kStepsPerSecond) << id;
  }
}

TEST_F(ShippedData, TracksAreSmoothAndLeadThroughTheScreen) {
  for (const FishTrack::Table* table : {&FishTrack::m_mapVecBigTrackPoint, &FishTrack::m_mapVcSmallTrackPoint,
                                        &FishTrack::m_mapVcMonsterTrackPoint}) {
    EXPECT_GT(table->size(), 20u);
    for (const auto& [id, track] : *table) {
      SCOPED_TRACE(id);
      const std::vector<TrackPoint>& points = track.points;
      EXPECT_FALSE(isOnScreen(points.front()));
      EXPECT_FALSE(isOnScreen(points.back()));
      // Tracks whose number ends in 000 to 499 lead to the right, and the others to the left. Those that lead
      // straight up or down are neither.
      if (std::abs(points.front().x - points.back().x) > 10) {
        EXPECT_EQ(id % 1000 < 500, points.front().x < points.back().x);
      }
      int seen = 0;
      double sharpest = 0, fastest = 0, astray = 0;
      for (size_t i = 4; i < points.size(); ++i) {
        const TrackPoint &from = points[i - 4], &to = points[i];
        seen += isOnScreen(to);
        sharpest = std::max(sharpest, turnBetween(points[i - 1].angle, to.angle));
        fastest = std::max(fastest, std::hypot(to.x - from.x, to.y - from.y) / 4 * kStepsPerSecond);
        double way = std::atan2(to.x - from.x, to.y - from.y) * 180 / M_PI;
        astray = std::max(astray, turnBetween(way, points[i - 2].angle));
      }
      EXPECT_GT(seen, 5 * kStepsPerSecond);
      EXPECT_LT(sharpest, 10);  // degrees in a step
      EXPECT_LT(fastest, 130);  // points a second
      EXPECT_LT(astray, 30);    // degrees between where it looks and where it goes; points are whole numbers
    }
  }
}

TEST_F(ShippedData, EveryRoomHasItsFish) {
  const std::set<int> kMedalLives = {2,  3,  4,  5,  6,  7,  8,  9,  10,  12,  15,
                                     18, 20, 25, 35, 40, 50, 70, 90, 100, 200, 300};
  for (int room = 1; room <= kRooms; ++room) {
    std::vector<SingleFishInfo> small, big, special;
    FishConfInfo::AnalyCfg(small, big, room);
    EXPECT_EQ(small.size() + big.size(), 25u);
    small.insert(small.end(), big.begin(), big.end());
    FishTask::AnalyCfg(special, room);
    EXPECT_GE(special.size(), 10u);
    small.insert(small.end(), special.begin(), special.end());
    for (const SingleFishInfo& fish : small) {
      SCOPED_TRACE(fish.animName);
      EXPECT_TRUE(kMedalLives.contains(fish.lifeMin));
      EXPECT_EQ(fish.lifeMin, fish.lifeMax);
      EXPECT_FALSE(fish.collisionPoints.empty());
      EXPECT_FALSE(fish.framePrefix.empty());
    }
    EXPECT_FALSE(FishTollGate::GetTollGateBackID(room).empty());
  }
}

// While four cannons fire, there is always enough to shoot at. Even a sea at which nobody shoots stays cheap
// enough for the screen bomb to be caught.
TEST_F(ShippedData, EveryRoomsSeaIsWellFilled) {
  constexpr int kStage = 300 * kStepsPerSecond;
  StandIn::startGame();
  for (int room = 1; room <= kRooms; ++room) {
    for (bool quiet : {false, true}) {
      SCOPED_TRACE("room " + std::to_string(room) + (quiet ? ", quiet" : ""));
      StandIn table;
      table.enterRoom(room);
      table.setRelief(100000);
      if (!quiet) table.setPace(8, 4.5);  // shots a second
      FishesManageServer* server = FishesManageServer::share(true);
      server->ShowStartNextTollGateID(room, room, room, 1, 0, true);
      size_t fewest = 1000, most = 0, total = 0;
      int64_t dearest = 0;
      for (int step = 0; step < kStage; ++step) {
        table.step();
        size_t fish = server->getVCFish().size();
        total += fish;
        if (step > 15 * kStepsPerSecond) fewest = std::min(fewest, fish);
        most = std::max(most, fish);
        dearest = std::max<int64_t>(dearest, server->GetAllFishScore());
      }
      EXPECT_GE(fewest, 8u);
      EXPECT_LE(most, 180u);
      EXPECT_LT(dearest, 5000);
      if (quiet) continue;
      EXPECT_GE(total / kStage, 30u);
      EXPECT_LE(total / kStage, 60u);
    }
  }
}

}  // namespace
