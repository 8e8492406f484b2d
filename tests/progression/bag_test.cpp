#include <limits>

#include "progression/LonePlayer.h"
#include "progression/bag/GemHelper.h"
#include "progression/bag/SkillPropHelper.h"
#include "progression/raffle/RaffleHelper.h"
#include "server/ServerConfig.h"
#include "sidegames/yacht/YachtHelper.h"
#include "ui/SocketSink.h"

namespace {

// A room that asks for the skills as soon as it is told of new ones.
class Room : public SocketSink {
 public:
  Room() { g_pSocketSink = this; }
  void UpdateFreeFlag() override { shown = SkillPropHelper::share()->GetSkillCount(SkillKind::kLock); }

  int shown = 0;
};

}  // namespace

TEST_F(LonePlayer, KeepsTheBagInItsOwnOrder) {
  SkillPropHelper* bag = SkillPropHelper::share();
  const std::pair<int, PropType> kPlaces[] = {{0, 18},  {1, 0},   {4, 3},   {22, 22},
                                              {23, 24}, {56, 23}, {57, 57}, {60, 60}};
  for (auto [place, type] : kPlaces) EXPECT_EQ(bag->GetPropInfo(place).type, type) << place;
  EXPECT_EQ(bag->GetPropInfo(61).type, 18);
  bag->AddProp(14, 2);
  EXPECT_EQ(saved("SkillPropInfo.dat")["g_PropInfo15"].asInt(), 7);
}

TEST_F(LonePlayer, FindsEachThingWhereItIsCounted) {
  SkillPropHelper* bag = SkillPropHelper::share();
  // A kind of thing in the bag, and the skill that it stands for.
  const std::pair<PropType, SkillKind> kSkills[] = {
      {0, SkillKind::kFreeze}, {1, SkillKind::kLock}, {2, SkillKind::kCannonBan}, {60, SkillKind::kFrenzy}};
  for (auto [type, skill] : kSkills) {
    bag->AddProp(type, 2);
    EXPECT_EQ(bag->GetSkillCount(skill), 5) << type;
    EXPECT_EQ(bag->GetPropCount(type), 5) << type;
  }
  bag->AddProp(3, 2);
  EXPECT_EQ(bag->GetSkillCount(SkillKind::kFifth), 5);
  EXPECT_EQ(bag->GetSkillCount(SkillKind::kCannonBan), 5);
  EXPECT_EQ(bag->GetPropCount(3), 0);

  bag->AddProp(28, 3);
  EXPECT_EQ(RaffleHelper::share()->getLottery(), 13);
  EXPECT_EQ(bag->GetPropCount(28), 13);

  Listener bombs(notice::UpdateBoxBombCount);
  Listener submarines(notice::UpdateSubmareneCount);
  for (PropType type : {5, 8, 58}) bag->AddProp(type, 1);
  EXPECT_EQ(bombs.heard, 1);
  EXPECT_EQ(submarines.heard, 1);
  EXPECT_TRUE(bag->UseProp(5));
  EXPECT_FALSE(bag->UseProp(5));
  EXPECT_EQ(bag->GetPropCount(61), 0);
}

TEST_F(LonePlayer, OpensAStoredSkillPackageOnce) {
  save("SkillPropInfo.dat", R"({"g_PropInfo4":3,"iSkillId0":1,"iSkillId1":"seven"})");
  Room room;
  EXPECT_EQ(SkillPropHelper::share()->GetSkillCount(SkillKind::kLock), 4);
  EXPECT_EQ(room.shown, 4);
  EXPECT_EQ(SkillPropHelper::share()->GetSkillCount(SkillKind::kAutoFire), 6);
  EXPECT_EQ(saved("SkillPropInfo.dat")["g_PropInfo4"].asInt(), 0);
}

TEST_F(LonePlayer, KeepsGemsInAFileThatOnlyTheGameReads) {
  earlier([] {
    GemHelper::share()->add(60);
    GemHelper::share()->sub(10);
  });
  EXPECT_TRUE(saved("GemHelper.dat").isNull());
  EXPECT_EQ(GemHelper::share()->getCount(), 50);
}

TEST_F(LonePlayer, FindsNoGemsInAForeignFile) {
  save("GemHelper.dat", R"({"m_iGem":999999})");
  EXPECT_EQ(GemHelper::share()->getCount(), 0);
  EXPECT_TRUE(engine::Files::exists(engine::Files::writablePath() + "GemHelper.dat.damaged"));
}

TEST_F(LonePlayer, PlaysTheRaffleByItsOdds) {
  RaffleHelper* raffle = RaffleHelper::share();
  raffle->init(ServerConfig::share());
  // Each range of stakes has odds of its own. Here they make one result certain.
  const struct {
    int64_t bet;
    int band, result, gold, packages;
  } kPlays[] = {{9999, 0, 0, 4999, 0},       {10000, 1, 1, 0, 1},    {999999, 2, 2, -999999, 0},
                {1000000, 3, 3, 1000000, 0}, {10000000, 4, 4, 0, 0}, {5000000000, 4, 3, 2147483647, 0},
                {-500, 0, 2, 0, 0}};
  auto& odds = ServerConfig::sharedCfg().raffle;
  for (const auto& play : kPlays) {
    for (int result = 0; result < 4; ++result) odds[play.band][result] = result == play.result ? 100 : 0;
    int tickets = raffle->getLottery();
    RaffleResult result;
    EXPECT_EQ(raffle->subLotteryCount(play.bet, result), play.result);
    EXPECT_EQ(result.iScore, play.gold);
    EXPECT_EQ(result.iSkillPackage, play.packages);
    EXPECT_EQ(raffle->getLottery(), tickets - 5);
  }
}

TEST_F(LonePlayer, KeepsAFullBagWhenMoreIsWon) {
  constexpr int32_t kMost = std::numeric_limits<int32_t>::max();
  GemHelper::share()->add(5);
  GemHelper::share()->add(kMost);
  EXPECT_EQ(GemHelper::share()->getCount(), kMost);
  SkillPropHelper* bag = SkillPropHelper::share();
  bag->SetSkill(SkillKind::kLock, kMost);
  for (PropType type : {prop::kSeaLottery, prop::kRaffleTicket, prop::kHourGlass, prop::kSkillPackage}) {
    bag->AddProp(type, kMost);
    bag->AddProp(type, 3);
  }
  EXPECT_EQ(bag->GetSkillCount(SkillKind::kLock), kMost);
  for (PropType type : {prop::kSeaLottery, prop::kRaffleTicket, prop::kHourGlass})
    EXPECT_EQ(bag->GetPropCount(type), kMost) << type;
}

TEST_F(LonePlayer, OwnsNothingLessThanNothingAndNoMoreThanCanBeCounted) {
  save("Raffle.dat", R"({"m_iLotteryCount": -3})");
  save("SkillPropInfo.dat", R"({"iSkillId0": -2, "g_PropInfo15": 5000000000})");
  save("YachtInfo.dat", R"({"m_iFishingRod": [{"i": -7}], "m_iTimeHourGlass": -1})");
  EXPECT_EQ(RaffleHelper::share()->getLottery(), 0);
  SkillPropHelper* bag = SkillPropHelper::share();
  EXPECT_EQ(bag->GetSkillCount(SkillKind::kLock), 0);
  EXPECT_EQ(bag->GetPropCount(14), 2147000000);
  YachtHelper* harbour = YachtHelper::share();
  EXPECT_EQ(harbour->GetFishingRod(0), 0);
  EXPECT_EQ(harbour->GetTimeHourGlass(), 0);
  harbour->AddYachtNum(0, 2000000000);
  EXPECT_EQ(harbour->GetMyYachtInfo(0).size(), 1000u);
}
