#include <gmock/gmock.h>

#include "QuietSea.h"
#include "progression/bag/SkillPropHelper.h"
#include "progression/vip/VipLevelHelper.h"
#include "support/Hearer.h"

using testing::ElementsAre;

namespace {

constexpr SkillKind kLock = SkillKind::kLock;
constexpr SkillKind kFix = SkillKind::kFreeze;
constexpr SkillKind kWithoutTime = SkillKind::kFifth;

void use(QuietSea& sea, uint16_t chair, SkillKind kind) {
  SkillRequest request;
  request.chair = chair;
  request.kind = kind;
  sea.request(GameRequest::Skill, request);
}

void wait(QuietSea& sea, int seconds) {
  for (int step = 0; step < seconds * 40; ++step) sea.server().Update(0);
}

}  // namespace

TEST(Skill, AFrozenSeaStandsWhileSkillsRunOn) {
  QuietSea sea;
  auto& server = sea.server();
  FishSpace::FishBase* fish = sea.fish(1);
  wait(sea, 1);
  int drift = server.GetTimerLeftTime(4);
  int moved = fish->stepsMoved;
  use(sea, 0, kLock);
  use(sea, 0, kFix);
  SkillRecord record = sea.last(GameAnswer::SkillStart).as<SkillRecord>();
  EXPECT_EQ(record.started, 1);
  EXPECT_EQ(record.seconds, 10);
  EXPECT_EQ(record.left, 2);
  wait(sea, 9);
  EXPECT_EQ(fish->stepsMoved, moved);
  EXPECT_EQ(sea.count(GameAnswer::SkillEnd), 0);
  wait(sea, 1);
  EXPECT_EQ(sea.count(GameAnswer::SkillEnd), 2) << "both ended on time";
  EXPECT_EQ(server.GetTimerLeftTime(4), drift) << "the timer that changes the luck has waited";
  wait(sea, 1);
  EXPECT_GT(fish->stepsMoved, moved);

  VipLevelHelper::share()->setPayMoney(VipLevels::moneyOf(4));
  use(sea, 0, kLock);
  EXPECT_EQ(sea.last(GameAnswer::SkillStart).as<SkillRecord>().seconds, 20) << "a VIP's lock holds longer";
}

TEST(Skill, ASecondFreezeBeginsAnewAndAddsNothing) {
  QuietSea sea;
  wait(sea, 1);
  int drift = sea.server().GetTimerLeftTime(4);
  use(sea, 0, kFix);
  wait(sea, 6);
  use(sea, 2, kFix);
  wait(sea, 9);
  EXPECT_EQ(sea.count(GameAnswer::SkillEnd), 0);
  wait(sea, 1);
  EXPECT_EQ(sea.count(GameAnswer::SkillEnd), 1);
  EXPECT_EQ(sea.server().GetTimerLeftTime(4), drift);
}

TEST(Skill, OneWithoutTimeEndsAtOnceAndNoneStartsWithoutStock) {
  QuietSea sea;
  use(sea, 0, kWithoutTime);
  EXPECT_THAT(sea.ids(), ElementsAre(GameAnswer::SkillStart, GameAnswer::SkillEnd));
  SkillPropHelper::share()->SetSkill(kFix, 0);
  sea.messages.clear();
  use(sea, 0, kFix);
  EXPECT_EQ(sea.last(GameAnswer::SkillStart).as<SkillRecord>().started, 0);
  use(sea, 2, kFix);  // table-mates always have one
  EXPECT_EQ(sea.last(GameAnswer::SkillStart).as<SkillRecord>().started, 1);
  use(sea, 0, SkillKind{0});
  use(sea, 0, SkillKind{7});
  EXPECT_EQ(sea.messages.size(), 2u);
  sea.server().UserLeavel(0);
  EXPECT_EQ(sea.count(GameAnswer::SkillEnd), 1) << "leaving the room ends it";
}

TEST(Skill, PropsAreOpenedOnceForEachInTheBag) {
  QuietSea sea;
  Hearer<PropUsedRecord> lobby;
  SkillPropHelper* bag = SkillPropHelper::share();
  int lotteries = bag->GetPropCount(prop::kSeaLottery);
  int bans = bag->GetSkillCount(SkillKind::kCannonBan);
  int64_t gold = sea.server().getRealScore();
  for (int32_t prop : {5, 10, 16}) {
    ask(UsePropRequest{prop});  // there is none yet
    bag->AddProp(prop, 1);
    ask(UsePropRequest{prop});
    ask(UsePropRequest{prop});  // nor a second one
  }
  ASSERT_EQ(lobby.heard.size(), 3u);
  EXPECT_GE(lobby.heard[0].gold, 50000);
  EXPECT_LE(lobby.heard[0].gold, 100000);
  EXPECT_EQ(lobby.heard[2].lotteryProps, 10);
  EXPECT_EQ(bag->GetPropCount(prop::kSeaLottery), lotteries + 10);
  EXPECT_EQ(bag->GetSkillCount(SkillKind::kCannonBan), bans + lobby.heard[1].cannonBans);
  EXPECT_EQ(sea.server().getRealScore(), gold + lobby.heard[0].gold + lobby.heard[1].gold);
}
