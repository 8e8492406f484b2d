#include <gmock/gmock.h>

#include "QuietSea.h"
#include "server/sea/FishTollGate.h"

using FishSpace::FishBase;
using FishSpace::FishInSwatch;
using FishSpace::ScriptFrame;
using testing::ElementsAre;

TEST(Sea, FishComeAndGoThroughThePool) {
  QuietSea sea;
  auto& server = sea.server();
  FishBase* first = sea.fish(5);
  FishBase* second = sea.fish(7);
  EXPECT_EQ(first->mainId, 256);
  EXPECT_EQ(server.CreateSingleTrackFish(5, true, -1, 256, 1, 0, 0, 0, 0), nullptr) << "its id is taken";
  EXPECT_EQ(server.CreateSingleTrackFish(5, true, -1, 300, 99, 0, 0, 0, 0), nullptr)
      << "there is no such track";
  EXPECT_EQ(server.CreateSingleTrackFish(5, true, -1, 300, 1, 0, 0, 0, 1001), nullptr) << "it comes too late";
  EXPECT_THAT(server.getVCFish(), ElementsAre(first, second));

  first->SetFishDead();
  server.Update(0);
  EXPECT_THAT(server.getVCFish(), ElementsAre(second));
  EXPECT_THAT(sea.freed, ElementsAre(256));
  FishBase gone;
  gone.mainId = 256;
  server.EraseFishFromVC(&gone);
  EXPECT_EQ(sea.freed.size(), 1u);
  EXPECT_EQ(sea.fish(9), first) << "its record is used again";

  for (int step = 0; step < QuietSea::kSpotSteps; ++step) server.Update(0);
  EXPECT_TRUE(server.getVCFish().empty()) << "their tracks have ended";
  sea.fish(1);
  sea.fish(2);
  sea.freed.clear();
  sea.sendData(GameRequest::ClearSea);
  EXPECT_EQ(sea.freed.size(), 2u);
}

TEST(Sea, WhatTheStageMakesDueStartsAheadByTheStepsThatAreOwed) {
  QuietSea sea;
  auto& server = sea.server();
  FishInSwatch single;
  single.fishType = 3;
  single.track = 1;
  FishInSwatch nothing;
  nothing.fishType = 3;
  server.CreateFish(false, {}, {single, nothing}, 1);
  ASSERT_EQ(server.getVCFish().size(), 1u);
  EXPECT_EQ(server.getVCFish()[0]->skipPoints, 1);
  server.CreateFish(false, {}, {single}, 1001);
  EXPECT_EQ(server.getVCFish().size(), 1u);
  ScriptFrame frame;
  frame.big = true;
  frame.fishType = 4;
  frame.trackId = 1;
  frame.offsetX = 20;
  server.CreateFish(true, {frame, frame}, {single}, 0);
  ASSERT_EQ(server.getVCFish().size(), 3u);
  EXPECT_EQ(server.getVCFish()[2]->offsetX, 20);
}

TEST(Sea, ARoomThatHasGoneIsForgotten) {
  QuietSea sea;
  {
    StandIn other;
    sea.server().Init(&other, &other);
  }
  sea.fish(1);
  sea.server().ClearAllElement();
  sea.server().UpdateServerScore(5, true);
  EXPECT_TRUE(sea.messages.empty());
}
