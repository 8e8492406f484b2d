#include "StandIn.h"
#include "core/CGlobalUnits.h"
#include "engine/base/Log.h"
#include "room/cannon/GunLayer.h"
#include "room/match/MatchGameLayer.h"
#include "room/match/MatchResultDialog.h"
#include "room/shots/BulletLayer.h"
#include "server/FishesManageServer.h"
#include "server/specialrooms/MatchHelper.h"
#include "support/Stage.h"
#include "ui/Ways.h"

namespace {

constexpr int64_t kGold = 12000;
constexpr int kFee = 2000;

// A player with some gold in the first match room; all are there, and the countdown begins.
class MatchRoom : public Stage {
 protected:
  MatchRoom() {
    StandIn::startGame();
    server().UpdateServerScore(kGold - server().getRealScore(), true);
    match()->setRoom(1);
    match()->init();
    SeaRoom::prepare(1);
    room_ = GameScene::with<MatchGameLayer>();
    Ways::show(room_->scene());
    for (int s = 0; s < 8 && !match()->isStart(); ++s) pass(1);
  }

  static MatchHelper* match() { return MatchHelper::share(); }
  static FishSpace::FishesManageServer& server() { return *FishSpace::FishesManageServer::share(true); }

  engine::Ref<MatchGameLayer> room_;
};

}  // namespace

TEST_F(MatchRoom, TakesTheFeeWhenTheCountdownIsOver) {
  ASSERT_TRUE(match()->isStart());
  EXPECT_EQ(server().getRealScore(), kGold);
  pass(5);
  EXPECT_EQ(server().getRealScore(), kGold - kFee);
  room_->SendMatchStart();
  EXPECT_EQ(server().getRealScore(), kGold - kFee);  // the fee is taken once
  room_->keyPressed(engine::Key::Back);
  pass(1);
  EXPECT_EQ(server().getRealScore(), kGold - kFee);
  EXPECT_EQ(match()->getRoom(), 0);
}

TEST_F(MatchRoom, CostsNothingBeforeThat) {
  engine::Director::pressKey(engine::Key::Back);
  pass(5);
  EXPECT_EQ(match()->getRoom(), 0);
  EXPECT_EQ(server().getRealScore(), kGold);
}

// The cannon fires until the bullets are used up, and then it is still.
TEST_F(MatchRoom, AFingerThatWaitsForTheStartFiresFromThereOn) {
  uint16_t own = g_GlobalUnits.chair;
  auto partsOfCannon = [this] {  // each shot adds its muzzle flash
    for (const auto& node : room_->gunLayer()->children()) {
      if (node->position() == room_->gunLayer()->GetSelfBasePoint()) return node->children().size();
    }
    return size_t{0};
  };
  int bullets = match()->getBulletCount(own);
  size_t still = partsOfCannon();
  pass(1);
  press({568, 400});
  pass(2);
  EXPECT_EQ(match()->getBulletCount(own), bullets);
  pass(3);
  EXPECT_LT(match()->getBulletCount(own), bullets);
  EXPECT_GT(partsOfCannon(), still);
  match()->subBullet(own, match()->getBulletCount(own));
  pass(1);
  EXPECT_EQ(partsOfCannon(), still);
}

TEST_F(MatchRoom, ATapIsOneBullet) {
  uint16_t own = g_GlobalUnits.chair;
  pass(5);
  int bullets = match()->getBulletCount(own);
  for (int taps = 0; taps < 20; ++taps) {
    tap({568, 400});
    pass(0.1f + static_cast<float>(taps % 10) * kFrame);  // at uneven times
  }
  EXPECT_EQ(match()->getBulletCount(own), bullets - 20);
}

// Each player's cannon grows as he uses up his bullets, whatever he fires in other rooms. The match ends
// once, with one prize.
TEST_F(MatchRoom, GrowsEveryCannonAndPaysOnce) {
  pass(5);
  uint16_t own = g_GlobalUnits.chair;
  EXPECT_EQ(room_->getCannon(own), 10);
  press({568, 400});
  while (match()->getBulletCount(own) > 395) pass(1);
  EXPECT_EQ(room_->getCannon(own), 20);
  while (match()->getBulletCount(own) > 195) pass(1);
  EXPECT_EQ(room_->getCannon(own), 30);
  release({568, 400});
  match()->addScore(own, 1000000);
  for (int seat = 0; seat < MatchHelper::kSeats; ++seat)
    match()->subBullet(seat, match()->getBulletCount(seat));
  for (int s = 0; s < 20 && match()->isStart(); ++s) pass(1);
  EXPECT_FALSE(match()->isStart());
  EXPECT_TRUE(room_->scene()->find<BulletLayer>()->live().empty());
  pass(1);
  EXPECT_TRUE(room_->scene()->find<MatchResultDialog>());
  EXPECT_EQ(server().getRealScore(), kGold - kFee + 5400);
  pass(200);
  EXPECT_EQ(server().getRealScore(), kGold - kFee + 5400);
  EXPECT_EQ(engine::Log::errors(), 0);
}
