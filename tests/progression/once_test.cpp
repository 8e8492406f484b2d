// Each reward is won once and never lost, whatever happens: a tap too many, a game that ends right after it,
// a clock that is put back some hours, a midnight while its dialog is open.

#include <optional>

#include "app/bridge/ShellCommands.h"
#include "progression/LonePlayer.h"
#include "progression/bag/GemHelper.h"
#include "progression/bag/SkillPropHelper.h"
#include "progression/freegold/purse/MorrowPurseHelper.h"
#include "progression/freegold/relief/FirstAidHelper.h"
#include "progression/freegold/timedbags/TimeBagHelper.h"
#include "progression/giftcodes/GiftHelper.h"
#include "progression/giftcodes/GiftPrizeInfo.h"
#include "progression/medals/ChestPrizes.h"
#include "progression/medals/MedalLevelHelper.h"
#include "progression/newplayer/NewPlayerActiveHelper.h"
#include "progression/ranks/FeatHelper.h"
#include "progression/sharing/SharePrize.h"
#include "progression/signin/DailyLandHelper.h"
#include "progression/vip/VipLevelHelper.h"
#include "server/FishesManageServer.h"
#include "server/Requests.h"
#include "server/Talk.h"
#include "server/player/UserScoreStatus.h"
#include "sidegames/yacht/YachtHelper.h"
#include "support/Gold.h"

namespace {

FishSpace::FishesManageServer* server() {
  return FishSpace::FishesManageServer::share(true);
}

void havePaid(int money) {
  server()->getMeScore()->iPayMoneyTotal = money;
  server()->UpdateServerScore(0, true);
}

// All that a reward may bring, added up.
int64_t belongings() {
  int64_t sum =
      server()->getRealScore() + GemHelper::share()->getCount() + MedalLevelHelper::share()->getMedalScore(0);
  for (PropType type = 0; type <= prop::kSkill3; ++type) sum += SkillPropHelper::share()->GetPropCount(type);
  for (int kind = 0; kind < YachtHelper::kKinds; ++kind)
    sum += YachtHelper::share()->GetYachtProp(kind) + YachtHelper::share()->GetFishingRod(kind);
  return sum;
}

struct Reward {
  const char* name;
  bool comesDaily;
  std::function<void()> earn;       // called on every day
  std::function<void()> claim;      // as its dialog does
  std::optional<Medal> medal = {};  // the medal whose task it does
};

void signIn(SignInRequest::Kind kind) {
  ask(SignInRequest{kind, 0});
}

void fillPurse() {
  MorrowPurseHelper* purse = MorrowPurseHelper::share();
  if (!purse->IsGetMorrowPurseScore()) purse->AddTodayTotalScore(1000);
}

void loseAllGold() {
  havePaid(10800);
  own(0);
}

void sitDownWithoutGold() {
  int64_t gold = server()->getRealScore();
  own(0);
  VipLevelHelper::share()->giveInitScore();
  if (server()->getRealScore() == 0) own(gold);
}

void haveAGoodDay() {
  MedalLevelHelper::share()->checkMedal(Medal::kFishMultiple, 10);
  MedalLevelHelper::share()->AddTodayMedalScore(200);
}

void claimMedalTasks() {
  for (int row = 0; row < MedalLevelHelper::kTasks; ++row) {
    if (MedalLevelHelper::share()->getMedalInfo(row)->cbStatus == 1)
      MedalLevelHelper::share()->FinishMedalTaskPrize(row);
  }
}

void reachFinalPrize() {
  NewPlayerActiveHelper* days = NewPlayerActiveHelper::share();
  for (int task = 0; task < NewPlayerActiveHelper::kTasks; ++task) {
    days->setNewPlayerBall(task);
    days->setNewPlayerInfoStatus(task, kTaskClaimed);
  }
  if (days->GetTaskFinish() == kFinalRunning) days->SetTaskFinish(kFinalDue);
}

const std::vector<Reward>& rewards() {
  static const std::vector<Reward> all = {
      {"signing in", true, [] {}, [] { signIn(SignInRequest::kToday); }, Medal::kSignIn},
      {"signing in with a film", true, [] {}, [] { signIn(SignInRequest::kTodayDoubled); }},
      {"two days in a row", false, [] { signIn(SignInRequest::kToday); },
       [] { signIn(SignInRequest::kInARow); }},
      {"relief", true, [] {},
       [] {
         for (int i = 0; i < 3; ++i) ask(ReliefRequest{ReliefRequest::kInRoom, 0});
       },
       Medal::kRelief},
      {"timed bags", true, [] {},
       [] {
         for (int i = 0; i < 8; ++i) ask(TimedBagRequest{});
       },
       Medal::kTimedBag},
      {"the purse", true, fillPurse, [] { Requests::room().pass(GameRequest::CollectPurse, {}); },
       Medal::kMorrowPurse},
      {"a medal chest", true, haveAGoodDay, [] { ask(MedalChestRequest{0, 0}); }},
      {"medal tasks", true, [] { MedalLevelHelper::share()->checkMedal(Medal::kFishMultiple, 10); },
       claimMedalTasks},
      {"a VIP level", false, [] { havePaid(30); }, [] { ask(VipRewardRequest{1}); }},
      {"gold for the highest VIPs", true, loseAllGold, sitDownWithoutGold},
      {"the rank prize", true, [] {}, [] { ask(RankPrizeRequest{0, 1}); }},
      {"the seven days' prize", false, reachFinalPrize, [] { ask(NewPlayerPrizeRequest{0, 1}); }},
      {"sharing", true, [] {},
       [] { SharePrize::answered(ShellCommand::ShareWithFriend, SharePrize::kShared); }},
      {"a gift code", false, [] {},
       [] {
         if (GiftHelper::share()->Receive("TIDE26")) ask(GiftPrizeInfo{.iScore = 10000});
       }},
  };
  return all;
}

bool isDone(Medal kind) {
  for (int row = 0; row < MedalLevelHelper::kTasks; ++row) {
    const MedalInfo* task = MedalLevelHelper::share()->getMedalInfo(row);
    if (task->cbTaskType == static_cast<uint8_t>(kind) && task->cbStatus > 0) return true;
  }
  return false;
}

void PrintTo(const Reward& reward, std::ostream* out) {
  *out << reward.name;
}

class Rewards : public LonePlayer, public testing::WithParamInterface<Reward> {
 protected:
  static void play(const std::string& time) {
    at(time);
    server()->loadCfg();
  }
  static int64_t claimed() {
    int64_t before = belongings();
    GetParam().claim();
    return belongings() - before;
  }
};

TEST_P(Rewards, AreWonOnceAndNeverLost) {
  earlier([] {
    play("2026-3-9 10:00:00");
    GetParam().earn();
  });
  earlier([] {
    play("2026-3-10 10:00:00");
    GetParam().earn();
    EXPECT_GT(claimed(), 0);
    EXPECT_EQ(claimed(), 0) << "a tap too many";
    EXPECT_TRUE(!GetParam().medal || isDone(*GetParam().medal));
    save("Belongings.txt", std::to_string(belongings()));
  });
  play("2026-3-10 11:00:00");
  EXPECT_EQ(std::to_string(belongings()), NewDevice::saved("Belongings.txt"));
  for (const char* time : {"2026-3-10 11:00:00", "2026-3-10 01:00:00", "2026-3-10 23:59:59"}) {
    at(time);
    EXPECT_EQ(claimed(), 0) << time;
  }
  GetParam().earn();
  at("2026-3-11 00:00:01");
  GetParam().earn();
  EXPECT_EQ(claimed() > 0, GetParam().comesDaily);
  EXPECT_EQ(claimed(), 0);
}

INSTANTIATE_TEST_SUITE_P(All, Rewards, testing::ValuesIn(rewards()),
                         [](const auto& info) { return "N" + std::to_string(info.index); });

}  // namespace
