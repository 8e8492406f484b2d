#include <gmock/gmock.h>

#include <deque>

#include "QuietSea.h"
#include "progression/bag/SkillPropHelper.h"
#include "progression/raffle/RaffleHelper.h"
#include "progression/tasks/ThroughTaskHelper.h"
#include "progression/vip/VipLevelHelper.h"
#include "rewards/exchange/ExchangeHelper.h"
#include "server/Notices.h"
#include "server/payout/DropPrize.h"
#include "server/payout/NetJudge.h"
#include "server/sea/FishTask.h"
#include "support/Listener.h"

using FishSpace::FishBase;
using FishSpace::FishTask;
using FishSpace::Impact;
using FishSpace::NetJudge;
using testing::ElementsAre;

namespace {

// Judges a net; the test says beforehand which draws catch their fish.
class KnownDraws : public NetJudge {
 public:
  KnownDraws(QuietSea& sea, std::deque<bool> draws)
      : NetJudge(sea.server(), {1, 7, 10, false, 1}), draws_(draws) {}
  std::vector<int> values;  // what each fish would pay, as a multiple

 private:
  bool isCaught(const FishBase&, int value) override {
    values.push_back(value);
    bool caught = draws_.at(0);
    draws_.pop_front();
    return caught;
  }
  void settle() override { sendResult(); }

  std::deque<bool> draws_;
};

struct LobbyScreen : CLobbyDataSink {
  LobbyScreen() {
    hear(&LobbyScreen::note<FishSpace::TaskGroupRecord>);
    hear(&LobbyScreen::note<StageTaskRecord>);
    hear(&LobbyScreen::note<StageTaskDone>);
  }
  std::vector<uint16_t> ids;

 private:
  template <class Answer>
  void note(const Answer&) {
    ids.push_back(Answer::kAnswer);
  }
};

// The player's submarine takes the fish for certain.
void sweep(QuietSea& sea, uint16_t cannon, const std::vector<FishBase*>& fish) {
  SubmarineRecord record;
  record.cannon = cannon;
  record.budget = 1000000;
  sea.impact(GameRequest::SubmarineImpact, record, fish);
}

std::vector<int> caughtFish(const QuietSea& sea) {
  CatchResult result = sea.last(GameAnswer::Catch).as<CatchResult>();
  std::vector<int> ids;
  for (int i = 0; i < result.count; ++i) ids.push_back(result.fish[i].main);
  return ids;
}

}  // namespace

TEST(Catch, OddsAreWholeNumbersDividedOneAfterTheOther) {
  struct {
    float rate;
    int fishInNet;
    int value;
    int chance;
  } cases[] = {{1.1f, 3, 60, 60}, {1, 5, 20, 100}, {1, 1, 10001, 0}, {0.9f, 1, 10, 900}, {1, 0, 0, 10000}};
  for (const auto& each : cases) {
    EXPECT_EQ(NetJudge::chance(each.rate, each.fishInNet, each.value), each.chance) << each.value;
  }
}

TEST(Catch, AShotIsPaidOnceAndItsNetJudgedOnce) {
  QuietSea sea;
  auto& server = sea.server();
  sea.cannon(1, 100);
  sea.shoot(1, 1, 100);
  EXPECT_EQ(server.getOtherUserScore(1)->lScore, 1000000 - 100);
  FishBase* fish = sea.fish(1);
  sea.hit(1, 1, {fish});
  CatchResult result = sea.last(GameAnswer::Catch).as<CatchResult>();
  EXPECT_EQ(result.shotId, 1);
  EXPECT_EQ(result.chair, 1);
  EXPECT_EQ(result.cannon, 100);
  EXPECT_EQ(result.total, 100);
  EXPECT_EQ(result.round, 0);
  EXPECT_THAT(caughtFish(sea), ElementsAre(fish->mainId));
  EXPECT_EQ(server.getOtherUserScore(1)->lScore, 1000000);

  sea.hit(1, 1, {sea.fish(1)});  // the shot is used up
  sea.shoot(1, 2, 100);
  sea.hit(1, 2, {});  // the net is empty
  EXPECT_EQ(server.GetShotInfo(1, 2), nullptr);
  EXPECT_EQ(sea.count(GameAnswer::Catch), 1);

  // Fish that have gone share the odds all the same.
  FishBase* gone = sea.fish(1);
  server.EraseFishFromVC(gone);
  sea.shoot(1, 3, 100);
  sea.hit(1, 3, {sea.fish(10), gone});
  EXPECT_EQ(server.lastChance(), 500);
}

TEST(Catch, ADoubleShotCostsOncePaysTwiceAndHasHalfTheOdds) {
  QuietSea sea;
  sea.cannon(1, 100);
  FishTask::share()->setDoubleAtv(1, true);
  for (uint16_t shot = 1; sea.count(GameAnswer::Catch) == 0; ++shot) {
    ASSERT_LT(shot, 50);
    int64_t before = sea.server().getOtherUserScore(1)->lScore;
    sea.shoot(1, shot, 100);
    EXPECT_EQ(sea.server().getOtherUserScore(1)->lScore, before - 100);
    sea.hit(1, shot, {sea.fish(1)});
    EXPECT_EQ(sea.server().lastChance(), 5000);
  }
  CatchResult result = sea.last(GameAnswer::Catch).as<CatchResult>();
  EXPECT_EQ(result.total, 200);
  EXPECT_EQ(result.cannon, 200);
  EXPECT_EQ(result.doubled, 1);
}

TEST(Catch, OneFishOfAFormationStandsForAll) {
  QuietSea sea;
  LobbyScreen lobby;
  FishTask::share()->CreateBigThreeFish(FishTask::kBigThree, 1);
  std::vector<FishBase*> three = sea.server().getVCFish();
  ASSERT_EQ(three.size(), 3u);
  KnownDraws net(sea, {false, true});
  net.judge(three);
  EXPECT_THAT(net.values, ElementsAre(9, 9))
      << "a miss leaves the next one its chance, a catch takes them all";
  EXPECT_EQ(sea.last(GameAnswer::Catch).as<CatchResult>().total, 90);
  EXPECT_THAT(caughtFish(sea), ElementsAre(three[0]->mainId, three[1]->mainId, three[2]->mainId));
  EXPECT_THAT(lobby.ids, ElementsAre(FishSpace::TaskGroupRecord::kAnswer));
}

TEST(Catch, AScreenBombTakesTheSeaAndPaysInPlaceOfTheRestOfTheNet) {
  QuietSea sea;
  FishBase* before = sea.fish(5);
  FishBase* bomb = sea.fish(1, FishTask::kScreenBomb);
  FishBase* after = sea.fish(7);
  FishBase* gem = sea.fish(1, FishTask::kFirstGem);
  FishBase* cards = sea.fish(1, FishTask::kCardFish);
  for (int i = 0; i < 250; ++i) sea.fish(1);
  KnownDraws net(sea, {true, true});
  net.judge({before, bomb, after});
  EXPECT_THAT(net.values, ElementsAre(5, 14 + 7 + 250));
  CatchResult result = sea.last(GameAnswer::Catch).as<CatchResult>();
  EXPECT_EQ(result.total, (14 + 7 + 250) * 10);
  EXPECT_EQ(result.count, kMaxFishInRecord) << "a record lists no more, but all are caught";
  EXPECT_EQ(result.fish[0].main, before->mainId)
      << "a fish that was caught before the bomb dies on the screen, too";
  EXPECT_EQ(result.chair, 1);
  EXPECT_EQ(result.shotId, 7);
  for (FishBase* fish : sea.server().getVCFish()) EXPECT_EQ(fish->checkValid(), fish == gem || fish == cards);
}

TEST(Catch, ASameBombTakesItsTypeAndNobodyPaysTwice) {
  QuietSea sea;
  FishBase* bomb = sea.fish(5, FishTask::kSameBomb);
  FishBase* same = sea.fish(5);
  FishBase* other = sea.fish(6);
  KnownDraws net(sea, {true, false});
  net.judge({bomb, same, other});
  EXPECT_THAT(net.values, ElementsAre(10, 6));
  EXPECT_EQ(sea.last(GameAnswer::Catch).as<CatchResult>().total, 100);
  EXPECT_THAT(caughtFish(sea), ElementsAre(bomb->mainId, same->mainId));
}

TEST(Catch, ABoxBombAlwaysAnswersAndNeedsNoShot) {
  QuietSea sea;
  ImpactRecord bomb;
  bomb.chair = 1;
  bomb.shotId = 0xFFFF;
  bomb.kind = ImpactKind::FirstBoxBomb;
  sea.impact(GameRequest::Impact, bomb, {});
  CatchResult result = sea.last(GameAnswer::Catch).as<CatchResult>();
  EXPECT_EQ(result.count, 0);
  EXPECT_EQ(result.total, 500);
  EXPECT_EQ(result.shotId, -1);
  EXPECT_EQ(result.round, 1);

  sea.impact(GameRequest::Impact, bomb, {sea.fish(1), sea.fish(1, FishTask::kScreenBomb), sea.fish(1, 18)});
  result = sea.last(GameAnswer::Catch).as<CatchResult>();
  EXPECT_EQ(result.count, 1);
  EXPECT_EQ(result.total, 500 + 2 * 1);
  EXPECT_EQ(result.cannon, 2) << "the number over the fish is what it has paid";
  EXPECT_EQ(sea.server().getOtherUserScore(1)->lScore, 1000000 + 500 + 502);
}

TEST(Catch, TheSubmarineTakesWhatItsBudgetAllowsAndNoBulletDoes) {
  QuietSea sea;
  Listener refused(notice::SetSubmarineValid);
  Listener paid(notice::UpdateSubmarine);
  std::vector<int64_t> payments;
  paid.then = [&](int64_t gold) { payments.push_back(gold); };
  int64_t gold = sea.server().getRealScore();
  SubmarineRecord sweep;
  sweep.cannon = 10;
  sweep.budget = 300;
  sweep.used = 50;
  std::vector<FishBase*> fish = {sea.fish(10), sea.fish(20), sea.fish(1, FishTask::kScreenBomb),
                                 sea.fish(15)};
  sea.impact(GameRequest::SubmarineImpact, sweep, fish);
  EXPECT_THAT(caughtFish(sea), ElementsAre(fish[0]->mainId, fish[3]->mainId));
  EXPECT_EQ(sea.last(GameAnswer::Catch).as<CatchResult>().shotId, 99);
  EXPECT_EQ(sea.server().getRealScore(), gold + 250);
  EXPECT_EQ(refused.heard, 1);
  EXPECT_THAT(payments, ElementsAre(250));

  sea.cannon(1, 10);
  sea.shoot(1, 99);
  sea.hit(1, 99, {sea.fish(QuietSea::kUncatchable)});
  EXPECT_EQ(sea.count(GameAnswer::Catch), 1);
  EXPECT_EQ(paid.heard, 1);
}

TEST(Catch, TheRoomMayBeLeftWhileItIsJudged) {
  QuietSea sea;
  Listener prize(notice::dropprize);
  prize.then = [&](DropPrize) { sea.server().UserLeavel(0); };
  SubmarineRecord sweep;
  sweep.cannon = 1;
  sweep.budget = 1000;
  sea.impact(GameRequest::SubmarineImpact, sweep, {sea.fish(60), sea.fish(70)});
  EXPECT_EQ(prize.heard, 1);
}

TEST(Catch, TheFrenzyOfASkillNeedsNoShot) {
  QuietSea sea;
  SkillImpactRecord skill;
  skill.cannon = 50;
  sea.impact(GameRequest::SkillImpact, skill, {});
  EXPECT_EQ(sea.count(GameAnswer::Catch), 0);
  for (int tries = 0; sea.count(GameAnswer::Catch) == 0; ++tries) {
    ASSERT_LT(tries, 50);
    sea.impact(GameRequest::SkillImpact, skill, {sea.fish(1)});
    EXPECT_EQ(sea.server().lastChance(), 8500);
  }
  EXPECT_EQ(sea.last(GameAnswer::Catch).as<CatchResult>().total, 50);
  ExchangeHelper::share()->addRScore(3000);
  sea.impact(GameRequest::SkillImpact, skill, {sea.fish(20, FishTask::kFirstGem)});
  EXPECT_EQ(sea.server().lastChance(), 0) << "a player with many points catches no more gems";
}

TEST(Catch, BigFishDropTicketsAndEveryEightyPointsAProp) {
  QuietSea sea;
  RaffleHelper* raffle = RaffleHelper::share();
  SkillPropHelper* bag = SkillPropHelper::share();
  int tickets = raffle->getLottery();
  int props = bag->GetPropCount(prop::kSeaLottery);
  Listener dropped(notice::dropprize);
  std::vector<FishBase*> fish = {sea.fish(49)};
  for (int i = 0; i < 15; ++i) fish.push_back(sea.fish(50));
  sweep(sea, 1, fish);  // 15 x 5 points
  EXPECT_EQ(sea.last(GameAnswer::Catch).as<CatchResult>().extraPrizes, 0);
  sweep(sea, 1, {sea.fish(60)});
  EXPECT_EQ(sea.last(GameAnswer::Catch).as<CatchResult>().extraPrizes, 1);
  EXPECT_EQ(bag->GetPropCount(prop::kSeaLottery), props + 1);
  EXPECT_EQ(bag->GetLotterySeaScore(), 1);
  EXPECT_EQ(raffle->getLottery(), tickets + 16);
  EXPECT_EQ(dropped.heard, 17);
}

TEST(Catch, TheBossPotGrowsWithEachMissAndGoesToWhoCatchesHim) {
  QuietSea sea(4);
  sea.cannon(0, 1000);
  FishBase* boss = sea.fish(QuietSea::kUncatchable, FishTask::kBoss);
  boss->life = 20000;
  for (uint16_t shot = 1; shot <= 3; ++shot) {
    sea.shoot(0, shot, 1000);
    sea.hit(0, shot, {boss});
  }
  EXPECT_EQ(VipLevelHelper::share()->GetBossScore(), 3 * 50);
  int64_t gold = sea.server().getRealScore();
  boss->life = 6;
  sweep(sea, 10, {boss});
  EXPECT_EQ(sea.server().getRealScore(), gold + 60 + 150);
  EXPECT_EQ(VipLevelHelper::share()->GetBossScore(), 0);
}

TEST(Catch, AStagesTaskPaysOnceWhenItIsDone) {
  QuietSea sea(11, "[11]\nFishType=5\nFishCount=2\nReward=700\nMaxScore=-1\n");
  LobbyScreen lobby;
  ThroughTaskHelper::share()->SetTollOpen(11, true);
  int64_t gold = sea.server().getRealScore();
  for (int type : {5, 4, 5, 5}) sweep(sea, 1, {sea.fish(type)});
  EXPECT_EQ(sea.server().getRealScore(), gold + 19 + 700);
  EXPECT_THAT(lobby.ids,
              ElementsAre(StageTaskRecord::kAnswer, StageTaskDone::kAnswer, StageTaskRecord::kAnswer));
}
