#include <optional>

#include "app/PlayerFeatures.h"
#include "core/CGlobalUnits.h"
#include "progression/LonePlayer.h"
#include "progression/bag/SkillPropHelper.h"
#include "progression/freegold/relief/FirstAidHelper.h"
#include "progression/freegold/timedbags/TimeBagHelper.h"
#include "progression/giftcodes/GiftPrizeInfo.h"
#include "progression/medals/ChestPrizes.h"
#include "progression/medals/MedalLevelHelper.h"
#include "progression/newplayer/NewPlayerActiveHelper.h"
#include "progression/raffle/RaffleHelper.h"
#include "progression/signin/DailyLandHelper.h"
#include "progression/vip/VipLevelHelper.h"
#include "progression/wishdragon/WishDragonHelper.h"
#include "rewards/redbag/RedBag.h"
#include "server/Features.h"
#include "server/FishesManageServer.h"
#include "server/ServerConfig.h"
#include "server/payout/FishControlHelper.h"
#include "server/player/UserClassHelper.h"
#include "server/sea/FishBase.h"
#include "server/sea/FishTask.h"
#include "sidegames/yacht/YachtHelper.h"
#include "store/purchase/Purchases.h"
#include "support/Gold.h"
#include "support/Hearer.h"

namespace {

// Asks for rewards as a dialog does.
class Requests : public LonePlayer {
 protected:
  void SetUp() override {
    PlayerFeatures::start();
    at("2026-03-02 10:00:00");
    server()->loadCfg();
  }
  static FishSpace::FishesManageServer* server() { return FishSpace::FishesManageServer::share(true); }

  // Returns the answer, or nothing when there is none.
  template <class Answer, class Record>
  static std::optional<Answer> ask(const Record& record) {
    Hearer<Answer> dialog;
    ::ask(record);
    return dialog.heard.empty() ? std::nullopt : std::optional(dialog.heard.back());
  }
};

TEST_F(Requests, ReliefGoesToWhoHasNothingLeft) {
  struct {
    int64_t owned;
    int32_t kind;
    int32_t gold;
  } cases[] = {{51, 1, 0}, {50, 1, 1000}, {5000, ReliefRequest::kInRoom, 1000}};
  for (const auto& one : cases) {
    own(one.owned);
    auto answer = ask<ReliefAnswer>(ReliefRequest{one.kind, 0});
    ASSERT_TRUE(answer);
    EXPECT_EQ(answer->gold, one.gold) << one.owned;
    EXPECT_EQ(gold(), one.owned + one.gold);
  }
  own(0);
  VipLevelHelper::share()->setPayMoney(VipLevelHelper::getMoneyByLevel(VipLevelHelper::kHighestLevel));
  ServerConfig::share()->loadcfg(false);
  EXPECT_EQ(ask<ReliefAnswer>(ReliefRequest{1, 1})->gold, 2 * 20 * 1000) << "a film doubles it";
}

TEST_F(Requests, TodayIsSignedOnce) {
  own(1000);
  auto first = ask<SignInAnswer>(SignInRequest{});
  ASSERT_TRUE(first);
  EXPECT_GT(first->count, 0);
  int64_t after = gold();
  auto second = ask<SignInAnswer>(SignInRequest{});
  ASSERT_TRUE(second);
  EXPECT_EQ(second->count, 0);
  EXPECT_EQ(gold(), after);
}

TEST_F(Requests, TheRaffleTakesTicketsAndNoStakeThatIsAllOneHas) {
  own(1000);
  RaffleHelper::share()->setLottery(9);
  EXPECT_FALSE(ask<RaffleAnswer>(RaffleRequest{1000}));
  EXPECT_TRUE(ask<RaffleAnswer>(RaffleRequest{999}));
  EXPECT_FALSE(ask<RaffleAnswer>(RaffleRequest{1})) << "4 tickets left";
}

TEST_F(Requests, TheRedBagHoldsOneThing) {
  for (uint8_t room : {1, 2, 3}) {
    g_GlobalUnits.room = room;
    for (int i = 0; i < 100; ++i) {
      auto answer = ask<RedBagAnswer>(RedBagRequest{});
      ASSERT_TRUE(answer);
      EXPECT_EQ(answer->prop19 + answer->prop20 + answer->prop21 + answer->prop57 + answer->prop58 +
                    answer->skill3 + answer->yachtProp0 + answer->yachtProp1,
                1);
    }
  }
}

TEST_F(Requests, WhatIsNotDuePaysNothing) {
  own(1000);
  EXPECT_FALSE(ask<VipRewardAnswer>(VipRewardRequest{1}));
  auto chest = ask<MedalChestAnswer>(MedalChestRequest{0, 1});
  ASSERT_TRUE(chest);
  EXPECT_EQ(chest->gold, 0);
  EXPECT_EQ(gold(), 1000);
}

TEST_F(Requests, TheFirstWeekHearsWhatIsDoneElsewhereAndEachTaskDrawsABall) {
  const struct {
    const char* day;
    int task;
    std::function<void()> act;
  } kTasks[] = {
      {"2026-3-2 10:00:00", 0, [] { ::ask(SignInRequest{}); }},
      {"2026-3-3 10:00:00", 6,
       [] {
         for (int bag = 0; bag < 3; ++bag) ::ask(TimedBagRequest{});
       }},
      {"2026-3-3 10:00:00", 4,
       [] {
         MedalLevelHelper::share()->checkMedal(Medal::kFishScore, 10'000'000);  // nine tasks at once
         MedalLevelHelper::share()->checkMedal(Medal::kFishMultiple, 10);
       }},
      {"2026-3-3 10:00:00", 7, [] { ::ask(PaySuccessInfo{.payId = PayId::Gold}); }},
      {"2026-3-4 10:00:00", 11, [] { ::ask(PaySuccessInfo{.payId = PayId::Gold}); }},
      {"2026-3-6 10:00:00", 17, [] { Features::share().medalPrizeTaken(1); }},
      {"2026-3-6 10:00:00", 18,
       [] {
         FishSpace::FishBase boss;
         boss.kind = FishSpace::FishTask::kBoss;
         g_GlobalUnits.room = 2;
         Features::share().fishCaught(boss, 1);
       }},
      {"2026-3-8 10:00:00", 26, [] { YachtHelper::share()->goToSea(0, 1, 0); }},
  };
  YachtHelper::share()->AddYachtNum(1, 1);
  for (const auto& [day, task, act] : kTasks) {
    at(day);
    act();
    const NewPlayerInfo* info = NewPlayerActiveHelper::share()->getNewPlayerInfo(task);
    EXPECT_EQ(info->cbStatus, kTaskFinished) << task;
    ::ask(NewPlayerPrizeRequest{task, 0});
    EXPECT_EQ(info->cbStatus, kTaskClaimed) << task;
    EXPECT_LT(info->iPrizeNum, 10) << task;
  }
}

TEST_F(Requests, AGiftCodeThatWasPaidForCountsAsAPurchase) {
  constexpr int kTaskForGold = 33;  // the medal task that such a purchase does
  MedalLevelHelper* medals = MedalLevelHelper::share();
  ::ask(GiftPrizeInfo{.iScore = 10000, .iMoney = 68, .iMedalScore = 600});
  EXPECT_EQ(VipLevelHelper::share()->getPayMoney(), 68);
  EXPECT_EQ(UserClassHelper::share()->getTypeBySum(), UserClassHelper::kPaysLittle);
  EXPECT_GT(FishControlHelper::share()->getRate(gold() / 2), 1);
  EXPECT_EQ(medals->getMedalLevel(), 1);
  EXPECT_EQ(medals->getMedalInfo(kTaskForGold)->cbStatus, 1);
}

}  // namespace
