#include "progression/LonePlayer.h"
#include "progression/medals/MedalLevelHelper.h"
#include "progression/newplayer/NewPlayerActiveHelper.h"
#include "progression/tasks/ThroughTaskHelper.h"
#include "progression/titles/HonorHelper.h"
#include "progression/vip/VipLevelHelper.h"
#include "server/Features.h"
#include "support/Gold.h"

namespace {

int finishedTasks() {
  int count = 0;
  for (int row = 0; row < MedalLevelHelper::kTasks; ++row)
    count += MedalLevelHelper::share()->getMedalInfo(row)->cbStatus == 1;
  return count;
}

}  // namespace

TEST_F(LonePlayer, FinishesMedalTasksByWhatHappens) {
  at("2026-3-2 10:00:00");
  MedalLevelHelper* medals = MedalLevelHelper::share();
  const struct {
    int kind, count, tasks, firstRow;
  } kEvents[] = {{1, 45, 0, 0},  {1, 50, 1, 8},   {2, 60000, 4, 21}, {2, 2000, 0, 0},
                 {24, 0, 1, 68}, {24, 12, 1, 75}, {23, 11, 1, 56},   {15, 1, 1, 55}};
  for (const auto& event : kEvents) {
    int before = finishedTasks();
    medals->checkMedal(static_cast<Medal>(event.kind), event.count);
    EXPECT_EQ(finishedTasks() - before, event.tasks) << event.kind << ' ' << event.count;
    EXPECT_EQ(medals->getMedalInfo(event.firstRow)->cbStatus, event.tasks > 0) << event.firstRow;
  }
  EXPECT_FALSE(medals->getMedalInfo(88));
  EXPECT_FALSE(medals->getMedalInfo(-1));
}

TEST_F(LonePlayer, ClaimsMedalPrizesAndRisesInLevel) {
  at("2026-3-2 10:00:00");
  save("MedalLevel.dat",
       R"({"m_lMedalScore":599,"m_lCurrenTime":)" + std::to_string(DateHelper::GetWebTime()) + "}");
  VipLevelHelper::share()->setPayMoney(298);
  MedalLevelHelper* medals = MedalLevelHelper::share();
  EXPECT_EQ(medals->getMedalLevel(), 0);
  medals->FinishMedalTaskPrize(55);
  EXPECT_EQ(medals->getMedalScore(0), 599);
  medals->checkMedal(Medal::kScreenBomb, 1);
  EXPECT_TRUE(medals->CheckGetMedalTaskPrize(3));
  medals->FinishMedalTaskPrize(55);
  medals->FinishMedalTaskPrize(55);
  EXPECT_EQ(medals->getMedalScore(0), 799);
  EXPECT_EQ(medals->getTodayMedalScore(), 200);
  EXPECT_EQ(medals->getMedalLevel(), 1);
  EXPECT_FALSE(medals->CheckGetMedalTaskPrize(3));
  medals->AddMedalScore(116600 - 799);
  EXPECT_EQ(medals->getMedalLevel(), 16);
  EXPECT_EQ(medals->getNextMedalScore(), 0);
}

TEST_F(LonePlayer, KeepsTheDaysMedalsUntilItIsSurelyAnotherDay) {
  earlier([] {
    at("2026-3-2 10:00:00");
    MedalLevelHelper::share()->checkMedal(Medal::kFishMultiple, 50);
    MedalLevelHelper::share()->FinishTodayMedal(2);
  });
  MedalLevelHelper* medals = MedalLevelHelper::share();
  medals->checkMedal(Medal::kFishMultiple, 10);
  EXPECT_FALSE(medals->CheckRestFrutionLayer());
  EXPECT_EQ(medals->getMedalInfo(8)->cbStatus, 1);
  EXPECT_TRUE(medals->CheckGetTodayTaskPrize(2));
  at("2026-3-2 23:59:59");
  medals->checkMedal(Medal::kFishMultiple, 12);
  EXPECT_EQ(finishedTasks(), 3);
  at("2026-3-3 00:00:00");
  medals->checkMedal(Medal::kFishMultiple, 15);
  EXPECT_EQ(finishedTasks(), 1);
  EXPECT_FALSE(medals->CheckGetTodayTaskPrize(2));
  EXPECT_FALSE(medals->checkTodayMedal(6));
}

TEST_F(LonePlayer, KeepsStageProgressThroughAStartWithoutADate) {
  save("toll.ini", "[11]\nFishType = 3\nFishCount = 3\nReward = 500\nMaxScore = -1\n");
  earlier([] {
    at("2026-3-2 10:00:00");
    ThroughTaskHelper::share()->SetTollOpen(11, true);
    EXPECT_EQ(ThroughTaskHelper::share()->addFish(11, 3), 1);
  });
  earlier([] { EXPECT_EQ(ThroughTaskHelper::share()->addFish(11, 3), 1); });
  at("2026-3-2 15:00:00");
  ThroughTaskHelper* stages = ThroughTaskHelper::share();
  EXPECT_EQ(stages->addFish(11, 4), 0);
  EXPECT_EQ(Features::share().fishStillNeeded(11), 1);
  EXPECT_EQ(stages->addFish(11, 3), 2);
  EXPECT_EQ(stages->addFish(11, 3), 0);
  EXPECT_EQ(stages->getThroughTaskInfo(11)->MaxScore, -1);
  EXPECT_EQ(stages->GetMaxOpenTollID(), 30);  // stages that ask for nothing are done

  ASSERT_TRUE(stages->CheckGetTollPrize(11));
  stages->GetTollPrize(11);
  EXPECT_FALSE(stages->CheckGetTollPrize(11));
  for (const char* next :
       {"2026-3-3 10:00:00", "2026-3-4 10:00:00", "2026-3-5 10:00:00", "2026-3-6 23:59:59"}) {
    at(next);
    EXPECT_TRUE(stages->CheckGetTollPrize(11)) << next;
    EXPECT_FALSE(stages->CheckTollClose(11)) << next;
    stages->GetTollPrize(11);
  }
  at("2026-3-7 00:00:00");
  EXPECT_FALSE(stages->CheckGetTollPrize(11));
  EXPECT_TRUE(stages->CheckTollClose(11));
}

TEST_F(LonePlayer, StandsAtTheEndOfTheUnbrokenRunOfStages) {
  ThroughTaskHelper* stages = ThroughTaskHelper::share();
  EXPECT_EQ(stages->getTollIDNow(), 10);
  for (int stage : {11, 12, 14}) stages->SetTollOpen(stage, true);
  EXPECT_EQ(stages->getTollIDNow(), 12);
  for (int stage : {13, 15, 16, 17, 18, 19, 20, 21, 22, 23, 24, 25, 26, 27, 28, 29, 30})
    stages->SetTollOpen(stage, true);
  EXPECT_EQ(stages->getTollIDNow(), 30);
  for (int stage : {-1, 0, 31}) {
    stages->SetTollOpen(stage, true);
    EXPECT_FALSE(stages->getThroughTaskInfo(stage));
    EXPECT_EQ(stages->addFish(stage, 0), 0);
  }

  // The days of a stage that was opened without a date begin once the date is known.
  at("2026-3-2 10:00:00");
  EXPECT_FALSE(stages->CheckTollClose(11));
}

TEST_F(LonePlayer, HoldsHonorTitlesForAMonth) {
  at("2026-3-2 23:00:00");
  HonorHelper* honors = HonorHelper::share();
  honors->CheckRichMan(99999999);
  EXPECT_EQ(honors->GetBtnStatus(5), 0);
  honors->CheckRichMan(2147483647);
  EXPECT_EQ(honors->GetBtnStatus(5), 1);
  EXPECT_EQ(saved("HonorLevel.dat")["m_iRichMan"].asInt(), 100000000);
  honors->CheckFireSurprise(9999999);
  EXPECT_EQ(honors->GetBtnStatus(6), 0);
  EXPECT_EQ(honors->GetBtnLeaveTime(5), 30);
  at("2026-3-3 00:00:00");
  EXPECT_EQ(honors->GetBtnLeaveTime(5), 29);
  at("2026-4-1 23:59:59");
  honors->UpdateHonor(1);
  EXPECT_EQ(honors->GetBtnStatus(5), 1);
  at("2026-4-2 00:00:00");
  honors->UpdateHonor(1);
  EXPECT_EQ(honors->GetBtnStatus(5), 0);
  honors->CheckRichMan(1);
  EXPECT_EQ(honors->GetBtnStatus(5), 0);

  honors->SetHonorRank(0, 3, 100);
  honors->SetHonorRank(0, 0, 500);
  EXPECT_EQ(honors->GetHonorRank(0), 3);
  honors->SetHonorRank(0, 2, 500);
  EXPECT_EQ(honors->GetHonorRankScore(0), 500);
}

TEST_F(LonePlayer, CountsOnlyTheTasksOfTheNewPlayersDay) {
  NewPlayerActiveHelper* event = NewPlayerActiveHelper::share();
  event->CheckNewPayerTask(NewPlayerTask::kSignIn, 1);
  EXPECT_EQ(event->GetNewPlayerTaskTheDay(), NewPlayerActiveHelper::kUnknownDay);
  EXPECT_EQ(event->getNewPlayerInfo(0)->cbStatus, kTaskRunning);
  at("2028-12-30 10:00:00");  // the event spans the end of a leap year
  EXPECT_TRUE(event->IsNewPlayerDay());
  Features::share().catchPaid(0, 99, 1);
  EXPECT_EQ(event->getNewPlayerInfo(1)->cbStatus, kTaskRunning);
  Features::share().catchPaid(0, 2, 1);
  EXPECT_EQ(event->getNewPlayerInfo(1)->cbStatus, kTaskFinished);
  EXPECT_TRUE(event->IsGetActiveTaskPrize());
  at("2028-12-31 10:00:00");
  Features::share().catchPaid(0, 500, 1);
  event->CheckNewPayerTask(NewPlayerTask::kDaysBag, 1);
  EXPECT_EQ(event->getNewPlayerInfo(5)->cbStatus, kTaskFinished);
  EXPECT_EQ(event->getNewPlayerInfo(13)->iCount, 300);
  at("2029-1-5 23:59:59");
  EXPECT_EQ(event->GetNewPlayerTaskTheDay(), 6);
  EXPECT_TRUE(event->IsNewPlayerDay());
  at("2029-1-6 00:00:00");
  EXPECT_FALSE(event->IsNewPlayerDay());
}

TEST_F(LonePlayer, IsPaidForTheNumberThatMostDaysShow) {
  // The balls of the 28 tasks: 5 twice on the first day counts once; 3 and 8 are on three days each.
  const int kBalls[28] = {5, 5, 3, 8, 5, 3, 8, 99, 3, 8, 4711, -1};
  std::string tasks;
  for (int ball : kBalls) {
    tasks += (tasks.empty() ? "" : ",") + ("{\"iPrizeNum\":" + std::to_string(ball == 0 ? 99 : ball) + "}");
  }
  save("NewPlayerActive.dat", "{\"m_cbDayDex\":200,\"g_NewPlayerInfo\":[" + tasks + "]}");
  at("2026-3-2 10:00:00");
  NewPlayerActiveHelper* event = NewPlayerActiveHelper::share();
  EXPECT_EQ(event->GetMaxSameNum(), 8);
  EXPECT_EQ(event->GetMaxNumCount(), 3);
  EXPECT_LE(event->GetDayDex(), 6);

  event->CheckTaskFinish();
  EXPECT_EQ(event->GetTaskFinish(), 0);
  at("2026-3-8 10:00:00");
  event->CheckTaskFinish();
  EXPECT_EQ(event->GetTaskFinish(), 1);
  earlier([] {
    int64_t before = gold();
    at("2026-3-9 10:00:00");
    EXPECT_EQ(gold() - before, 20000) << "a player who took nothing gets it when the week is over";
  });
  event->RetroActiveFinish(2);
  for (int slot = 0; slot < 28; ++slot) {
    bool isOfThirdDay = slot >= 8 && slot <= 11;
    EXPECT_EQ(event->getNewPlayerInfo(slot)->cbStatus == kTaskClaimed, isOfThirdDay) << slot;
  }
}
