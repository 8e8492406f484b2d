#include "core/saved/LocalDataHelper.h"
#include "progression/LonePlayer.h"
#include "progression/freegold/adverts/AdvertisingHelper.h"
#include "progression/freegold/purse/MorrowPurseHelper.h"
#include "progression/freegold/relief/FirstAidHelper.h"
#include "progression/freegold/timedbags/TimeBagHelper.h"
#include "progression/oxtaps/ReturnPointHelper.h"
#include "progression/signin/DailyLandHelper.h"
#include "progression/unused/ReliefClock.h"
#include "progression/vip/VipLevelHelper.h"
#include "progression/wishdragon/WishDragonHelper.h"
#include "server/FishesManageServer.h"
#include "server/ServerConfig.h"
#include "server/Talk.h"

TEST_F(LonePlayer, FillsThePurseByWhatIsSpent) {
  MorrowPurseHelper* purse = MorrowPurseHelper::share();
  at("2026-3-2 10:00:00");
  // The money that was paid, and the points for 10 gold spent.
  const struct {
    int money, points;
  } kCases[] = {{0, 3}, {1, 6}, {30, 2}};
  for (const auto& vip : kCases) {
    VipLevelHelper::share()->setPayMoney(vip.money);
    purse->RestMorrowPurse();
    purse->AddTodayTotalScore(10);
    EXPECT_EQ(purse->GetTodayPurseScore(), vip.points) << vip.money;
  }
  purse->AddTodayTotalScore(5000);  // 1002 points; from now on 50 gold bring two
  purse->AddTodayTotalScore(49);
  EXPECT_EQ(purse->GetTodayPurseScore(), 1002);
  purse->AddTodayTotalScore(1);
  EXPECT_EQ(purse->GetTodayPurseScore(), 1004);
}

TEST_F(LonePlayer, CollectsThePurseOnTheNextDayOnly) {
  earlier([] {
    at("2028-12-31 22:00:00");  // the last day of a leap year
    EXPECT_FALSE(MorrowPurseHelper::share()->IsGetMorrowPurseScore());
    MorrowPurseHelper::share()->AddTodayTotalScore(10);
  });
  earlier([] {
    offline("2029-1-1 09:00:00");
    EXPECT_FALSE(MorrowPurseHelper::share()->IsGetMorrowPurseScore());
    at("2029-1-1 09:00:00");
    EXPECT_TRUE(MorrowPurseHelper::share()->IsGetMorrowPurseScore());
  });
  at("2029-1-2 09:00:00");
  EXPECT_FALSE(MorrowPurseHelper::share()->IsGetMorrowPurseScore());
}

TEST_F(LonePlayer, BeginsAnEmptyPurseAnewTheNextDay) {
  MorrowPurseHelper* purse = MorrowPurseHelper::share();
  at("2026-3-2 10:00:00");
  purse->RestMorrowPurse();
  at("2026-3-3 10:00:00");
  for (int shot = 0; shot < 3; ++shot) {
    EXPECT_FALSE(purse->IsGetMorrowPurseScore());
    purse->AddTodayTotalScore(10);
  }
  EXPECT_EQ(purse->GetTodayPurseScore(), 9);
  at("2026-3-4 10:00:00");
  EXPECT_TRUE(purse->IsGetMorrowPurseScore());
  EXPECT_EQ(purse->GetMorrowPurseScore(), 9);
}

TEST_F(LonePlayer, GetsReliefThreeTimesADay) {
  FirstAidHelper* aid = FirstAidHelper::share();
  int gold = -1;
  aid->receive(gold);
  EXPECT_EQ(gold, 0);
  EXPECT_EQ(aid->getCount(), 0);
  for (const char* day : {"2026-3-2 10:00:00", "2026-3-3 10:00:00"}) {
    at(day);
    for (int left = 3; left > 0; --left) {
      EXPECT_EQ(aid->getCount(), left);
      aid->receive(gold);
      EXPECT_EQ(gold, 1000);
    }
    aid->receive(gold);
    EXPECT_EQ(gold, 0);
  }
}

TEST_F(LonePlayer, GoesOnWaitingForTodaysRelief) {
  at("2026-3-2 10:00:00");
  auto ago = [](int seconds) { return std::to_string(DateHelper::GetWebTime() - seconds); };
  const struct {
    std::string stored;
    int number;
    uint32_t waited;
    int state;
  } kRecords[] = {
      {"2|" + ago(100) + "|0|0|0|300", 2, 100, LowReceive::kWaiting},
      {"2|" + ago(300) + "|0|0|0|300", 2, 300, LowReceive::kReady},
      {"2|" + ago(-50) + "|7|0|0|300", 2, 0, LowReceive::kWaiting},  // begun in the future
      {"2|-1|40|" + ago(60) + "|0|300", 2, 100, LowReceive::kWaiting},
      {"2|" + ago(86400) + "|0|0|0|300", 1, 0, LowReceive::kWaiting},
      {"2|" + ago(100) + "|0|0|0", 1, 0, LowReceive::kWaiting},  // cut
      {"", 1, 0, LowReceive::kWaiting},
  };
  for (const auto& record : kRecords) {
    LocalDataHelper::setLowReceive(record.stored);
    ReliefClock::LoadLowReceive();
    const LowReceive& relief = ReliefClock::getLowReceive();
    EXPECT_EQ(relief.cbNumber, record.number) << record.stored;
    EXPECT_EQ(relief.dwWaited, record.waited) << record.stored;
    EXPECT_EQ(relief.cbState, record.state) << record.stored;
  }
}

TEST_F(LonePlayer, TakesEightTimedBagsADay) {
  save("TimeBag.dat", R"({"iCurrentTimes":-3})");
  for (int i = 0; i < 8; ++i) ServerConfig::sharedCfg().NewRewardScore[i] = 100 * (i + 1);
  TimeBagHelper* bags = TimeBagHelper::share();
  EXPECT_EQ(bags->GetRewardStatu(), 0);
  at("2026-3-2 10:00:00");
  EXPECT_EQ(bags->GetRemainTimes(), 0);
  for (int i = 0; i < 8; ++i) {
    EXPECT_EQ(bags->GetRewardStatu(), 2);
    EXPECT_EQ(bags->GetCurrentBagScore(), 100 * (i + 1));
    bags->SaveGetBagTimes();
  }
  bags->SaveGetBagTimes();
  EXPECT_EQ(bags->GetRewardStatu(), 1);
  EXPECT_EQ(bags->GetCurrentBagScore(), 0);
  EXPECT_EQ(bags->GetRemainTimes(), 8);
  at("2026-3-3 00:00:01");
  EXPECT_EQ(bags->GetRewardStatu(), 2);
  bags->SaveGetBagTimes();
  EXPECT_EQ(bags->GetRemainTimes(), 1);
}

TEST_F(LonePlayer, EarnsWishesByShots) {
  at("2026-3-2 10:00:00");
  WishDragonHelper* dragon = WishDragonHelper::share();
  Listener ball(notice::ShowDragonBall);
  // The prize depends on how many wishes were made before.
  int wishesAtLastBall = -1;
  ball.then = [&] { wishesAtLastBall = dragon->GetWishDragonCount(); };
  auto shootUntilWish = [&] {
    int shots = 0;
    for (int wishes = dragon->GetWishDragonCount(); dragon->GetWishDragonCount() == wishes && shots < 9999;
         ++shots) {
      dragon->CheckAddShotCount(1);
    }
    return shots;
  };
  EXPECT_EQ(shootUntilWish(), 1300);
  EXPECT_EQ(ball.heard, 1001);
  EXPECT_EQ(wishesAtLastBall, 0);
  EXPECT_EQ(shootUntilWish(), 2300);
  for (int i = 2; i < 7; ++i) shootUntilWish();
  EXPECT_EQ(dragon->GetWishDragonCount(), 7);
  EXPECT_EQ(shootUntilWish(), 9999);
  at("2026-3-3 10:00:00");
  dragon->CheckAddShotCount(1);
  EXPECT_EQ(shootUntilWish(), 1299);
}

TEST_F(LonePlayer, RationsTheAdverts) {
  AdvertisingHelper* adverts = AdvertisingHelper::share();
  adverts->getPrizeInfo();
  offline("2026-3-2 10:16:40");
  EXPECT_EQ(adverts->getCountDown(), 800);
  EXPECT_FALSE(adverts->getCanGetPrizeNow());
  offline("2026-3-2 10:30:00");
  EXPECT_TRUE(adverts->getCanGetPrizeNow());
  for (int i = 1; i < 21; ++i) adverts->getPrizeInfo();
  EXPECT_FALSE(adverts->getCanGetPrize());
  offline("2026-3-3 10:00:00");
  EXPECT_TRUE(adverts->CheckActiveInit());
  EXPECT_TRUE(adverts->getCanGetPrizeNow());

  int low, high;
  adverts->setADCannonMultiple(5);
  EXPECT_EQ(adverts->getADPrizeScoreCount(low, high), 200);
  EXPECT_EQ(low, 144);
  EXPECT_EQ(high, 504);
  for (int i = 0; i < 200; ++i) {
    int score = adverts->getADPrizeScore();
    EXPECT_TRUE(score == 144 || score == 184 || score == 204 || score == 236 || score == 304 || score == 504)
        << score;
  }
}

TEST_F(LonePlayer, RemembersTodaysUsesOfTheAdvertFish) {
  earlier([] { AdvertisingHelper::share(); });  // the new day is saved even when nothing else happens
  earlier([] { AdvertisingHelper::share()->getADPrizeScore(); });
  EXPECT_EQ(AdvertisingHelper::share()->getADDoubleTime(), 1);
}

TEST_F(LonePlayer, MeasuresHowFastThePlayerTaps) {
  ReturnPointHelper* taps = ReturnPointHelper::share();
  EXPECT_EQ(taps->GetOneClickNum(), 2);
  taps->ChangeClickNum(30);
  taps->ChangeClickTime(10);
  EXPECT_EQ(taps->GetOneClickNum(), 3);
}

TEST_F(LonePlayer, SeesTheMonthAsACalendar) {
  const struct {
    int year, month, days, firstPlace;
  } kMonths[] = {{1900, 1, 31, 1}, {1900, 2, 28, 4}, {2000, 2, 29, 2}, {2024, 2, 29, 4}, {2026, 12, 31, 2}};
  for (const auto& month : kMonths) {
    EXPECT_EQ(DailyLandHelper::GetMonthDay(month.year, month.month), month.days);
    EXPECT_EQ(DailyLandHelper::GetPosFirstDayInWeek(month.year, month.month), month.firstPlace);
  }

  at("2026-8-15 10:00:00");  // a month of 31 days that begins on a Saturday
  const struct {
    int cell, date, status;
  } kCells[] = {{5, 31, 0}, {6, 1, 2}, {19, 14, 2}, {20, 15, 4}, {36, 31, 4}, {37, 1, 0}, {41, 5, 0}};
  for (const auto& cell : kCells) {
    EXPECT_EQ(DailyLandHelper::share()->GetDailySignTask(cell.cell).iDate, cell.date) << cell.cell;
    EXPECT_EQ(DailyLandHelper::share()->GetDailySignTask(cell.cell).cbStatus, cell.status) << cell.cell;
  }
}

TEST_F(LonePlayer, GetsWhatSigningInHasEarnedWhenTheMonthIsOver) {
  auto gold = [] { return FishSpace::FishesManageServer::share(true)->getRealScore(); };
  DailyLandHelper* signs = DailyLandHelper::share();
  ServerConfig::share()->loadcfg(false);
  for (int day = 1; day <= 16; ++day) {
    at("2026-3-" + std::to_string(day) + " 10:00:00");
    ask(SignInRequest{SignInRequest::kToday});
  }
  ask(SignInRequest{SignInRequest::kInARow, 0});
  const ScoreConfig& prizes = ServerConfig::share()->GetScoreCfg();
  int64_t owed = prizes.iDailyTotalScore[0];
  for (int step = 1; step < DailyLandHelper::kContinuTasks; ++step) owed += prizes.iDailyContinueScore[step];
  ASSERT_GT(owed, 0);

  at("2026-4-1 0:00:01");
  int64_t before = gold();
  ask(SignInRequest{SignInRequest::kInARow, 3});  // a tap just after midnight
  EXPECT_EQ(gold() - before, owed);
  EXPECT_EQ(goldIn(signs->takeLatePrizes()), owed);
  EXPECT_FALSE(signs->CheckContinuSign() || signs->CheckTotalSign());
  signs->turnToMonth();
  EXPECT_EQ(gold() - before, owed);
  EXPECT_TRUE(signs->takeLatePrizes().empty());
}

TEST_F(LonePlayer, SignsInDayByDayAndOneDayLate) {
  DailyLandHelper* signs = DailyLandHelper::share();
  EXPECT_FALSE(signs->CheckDailySign());
  EXPECT_TRUE(signs->CheckSignSameMonth());
  at("2026-3-1 10:00:00");
  EXPECT_FALSE(signs->CheckSignSameMonth());
  signs->RestDailyLand();
  for (int day : {1, 2, 3, 5, 6, 7}) {
    at("2026-3-" + std::to_string(day) + " 10:00:00");
    ASSERT_TRUE(signs->CheckDailySign());
    signs->UpdateDailySignTask();
    signs->SetSignTime();
    signs->UpdateContinuSignTask();
    EXPECT_FALSE(signs->CheckDailySign());
  }
  EXPECT_EQ(signs->GetMaxContinuDay(), 3);
  EXPECT_EQ(signs->GetContinuSignTask(1).cbStatus, 1);
  EXPECT_EQ(signs->GetContinuSignTask(2).cbStatus, 0);
  EXPECT_FALSE(signs->CheckForgetSign());
  signs->SetDailySignStatus(3, DailyLandHelper::kPast);  // as the calendar's page does with days gone by
  ASSERT_TRUE(signs->CheckForgetSign());
  EXPECT_EQ(signs->FinishForgetSign(), 4);
  signs->UpdateContinuSignTask();
  EXPECT_EQ(signs->GetMaxContinuDay(), 7);
  EXPECT_EQ(signs->GetContinuSignTask(5).cbStatus, 1);
  EXPECT_EQ(signs->GetContinuSignTask(6).cbStatus, 0);
  EXPECT_EQ(signs->GetContinuSignTask(7).iNeedDay, 0);
}

TEST_F(LonePlayer, MissesNoDayWhenHeFliesEastOvernight) {
  earlier([] {
    setenv("TZ", "America/New_York", 1);
    at("2026-3-3 23:50:00");
    ask(SignInRequest{SignInRequest::kToday});
  });
  setenv("TZ", "Europe/Berlin", 1);
  at("2026-3-4 18:00:00");
  ask(SignInRequest{SignInRequest::kToday});
  EXPECT_EQ(DailyLandHelper::share()->GetMaxContinuDay(), 2);
}

// An earlier version's file doesn't name the month.
TEST_F(LonePlayer, KeepsTheCalendarOfAnEarlierVersion) {
  earlier([] {
    at("2027-2-3 10:00:00");
    ask(SignInRequest{SignInRequest::kToday});
  });
  Json::Value file = saved("DailyLand.dat");
  file.removeMember("month");
  save("DailyLand.dat", json::write(file));
  at("2027-2-4 10:00:00");
  ask(SignInRequest{SignInRequest::kToday});
  EXPECT_EQ(DailyLandHelper::share()->GetMaxTotalDay(), 2);
}

TEST_F(LonePlayer, ReachesTheWholeMonthOfFebruary) {
  at("2026-2-28 10:00:00");
  DailyLandHelper* signs = DailyLandHelper::share();
  for (int cell = 0; cell < 27; ++cell) signs->SetDailySignFinish(cell, true);
  signs->UpdateTotalSignTask();
  EXPECT_EQ(signs->GetTotalSignTask(0).cbStatus, 1);
  EXPECT_EQ(signs->GetTotalSignTask(1).cbStatus, 0);
  signs->UpdateDailySignTask();
  signs->UpdateTotalSignTask();
  EXPECT_EQ(signs->GetTotalSignTask(1).cbStatus, 1);
}

TEST_F(LonePlayer, GoesOnWaitingForATimedBagAfterTheGameWasClosed) {
  at("2026-3-2 10:00:00");
  for (int i = 0; i < 8; ++i) ServerConfig::sharedCfg().NewRewardTime[i] = 100 * (i + 1);
  earlier([] {
    TimeBagHelper* bags = TimeBagHelper::share();
    bags->SaveGetBagTimes();
    for (int second = 0; second < 40; ++second) bags->waitOn();
  });
  TimeBagHelper* bags = TimeBagHelper::share();
  EXPECT_EQ(bags->secondsLeft(), bags->GetCurrentGetTime() - 40);
  for (int second = 0; second < 10'000; ++second) bags->waitOn();
  EXPECT_EQ(bags->secondsLeft(), 0);
  bags->SaveGetBagTimes();  // the next one has a time of its own
  EXPECT_EQ(bags->secondsLeft(), bags->GetCurrentGetTime());
  at("2026-3-3 10:00:00");
  EXPECT_EQ(bags->secondsLeft(), bags->GetCurrentGetTime());
}

TEST_F(LonePlayer, RebuildsACalendarWithImpossibleDays) {
  at("2026-3-2 10:00:00");
  std::string cells = R"({"iDate":4000})";
  save("DailyLand.dat", R"({"m_lSignTime":5,"g_DailySignInfo[iDate]":[)" + cells + "]}");
  EXPECT_EQ(DailyLandHelper::share()->GetDailySignTask(0).iDate, 1);
}

TEST_F(LonePlayer, SendsEachUsageReportWhenItIsDue) {
  DailyLandHelper* reports = DailyLandHelper::share();
  EXPECT_FALSE(reports->CheckSendTruePlayTime(5));
  EXPECT_TRUE(reports->CheckSendTruePlayTime(99));
  reports->SetSendTruePlayTime(99);
  EXPECT_FALSE(reports->CheckSendTruePlayTime(99));
  EXPECT_TRUE(reports->CheckSendTruePlayTime(5));
  reports->SetSendTruePlayTime(5);
  EXPECT_FALSE(reports->CheckSendTruePlayTime(5));
  EXPECT_TRUE(reports->CheckSendTruePlayTime(98));
  EXPECT_FALSE(reports->CheckSendTruePlayTime(98));
  reports->SetSendTruePlayTime(0);
  offline("2026-3-3 10:00:00");
  for (auto [kind, isDue] : {std::pair{0, true}, {6, false}, {98, true}, {99, false}, {7, false}}) {
    EXPECT_EQ(reports->CheckSendTruePlayTime(kind), isDue) << kind;
  }
}
