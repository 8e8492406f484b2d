// Each day brings its gifts once, and a clock that was wrong costs none.

#include "activities/holidaygift/HolidayGiftHelper.h"
#include "progression/LonePlayer.h"
#include "progression/freegold/adverts/AdvertisingHelper.h"
#include "progression/freegold/relief/FirstAidHelper.h"
#include "progression/freegold/timedbags/TimeBagHelper.h"
#include "progression/newplayer/NewPlayerActiveHelper.h"
#include "progression/ranks/FeatHelper.h"
#include "progression/sharing/ShareHelper.h"
#include "progression/signin/DailyLandHelper.h"
#include "progression/tasks/ThroughTaskHelper.h"
#include "progression/vip/VipLevelHelper.h"
#include "progression/wishdragon/WishDragonHelper.h"
#include "server/Features.h"

namespace {

// Something that can be had once a day: whether it is there, and how it is taken.
struct Gift {
  const char* name;
  std::function<bool()> isThere;
  std::function<void()> take;
  bool needsNetwork = true;
};

const std::vector<Gift>& gifts() {
  static const std::vector<Gift> all = {
      {"signing in", [] { return DailyLandHelper::share()->CheckDailySign(); },
       [] {
         DailyLandHelper::share()->turnToMonth();
         DailyLandHelper::share()->UpdateDailySignTask();
       }},
      {"relief", [] { return FirstAidHelper::share()->getCount() > 0; },
       [] {
         int gold = 0;
         for (int i = 0; i < 3; ++i) FirstAidHelper::share()->receive(gold);
       }},
      {"timed bags", [] { return TimeBagHelper::share()->GetRewardStatu() == 2; },
       [] {
         for (int i = 0; i < 8; ++i) TimeBagHelper::share()->SaveGetBagTimes();
       }},
      {"gold for the highest levels", [] { return VipLevelHelper::share()->CheckVipInitScore(); },
       [] { VipLevelHelper::share()->SaveVipInitScoreDay(); }},
      {"films in the lobby",
       [] {
         AdvertisingHelper::share()->CheckActiveInit();
         return AdvertisingHelper::share()->getCanGetPrize();
       },
       [] {
         while (AdvertisingHelper::share()->getCanGetPrize()) AdvertisingHelper::share()->getPrizeInfo();
       },
       false},
      {"the rank prize", [] { return FeatHelper::share()->CheckLastRankPrizeTime(FeatHelper::kDaily); },
       [] { FeatHelper::share()->SetLastRankPrizeTime(FeatHelper::kDaily); }},
      {"sharing with a friend", [] { return ShareHelper::share()->getShareCount(ShareHelper::kFriend) == 0; },
       [] { ShareHelper::share()->saveShareInfo(ShareHelper::kFriend); }, false},
      {"a holiday's gift", [] { return !HolidayGiftHelper::share()->IsHaveGet(); },
       [] { HolidayGiftHelper::share()->SetGiftDate(); }},
      {"the gift fish", [] { return Features::share().mayGiftFishCome(); },
       [] {
         for (int i = 0; i < 3; ++i) AdvertisingHelper::share()->getADPrizeScore();
       },
       false},
  };
  return all;
}

}  // namespace

TEST_F(LonePlayer, WinsEachDaysGiftsOnce) {
  at("2026-3-3 10:00:00");
  VipLevelHelper::share()->setPayMoney(10800);
  struct {
    const char* time;
    bool isThere;
  } kVisits[] = {{"2026-3-3 10:00:00", true},  {"2026-3-3 20:00:00", false}, {"2030-1-1 10:00:00", true},
                 {"2030-1-1 21:00:00", false}, {"2026-3-4 10:00:00", true},  {"2026-3-4 23:59:59", false},
                 {"2026-3-5 00:00:00", true}};
  for (const auto& visit : kVisits) {
    at(visit.time);
    for (const Gift& gift : gifts()) {
      EXPECT_EQ(gift.isThere(), visit.isThere) << gift.name << ' ' << visit.time;
      if (visit.isThere) gift.take();
    }
  }
}

// The device's clock is ten hours slow.
TEST_F(LonePlayer, FindsEachDaysGiftsOnceWhileTheNetworkComesAndGoes) {
  struct {
    const char* device;
    const char* network;  // null without a network
    bool free, others;    // whether the gifts that need no network are there, and the others
  } kStarts[] = {{"2026-3-3 02:00:00", "2026-3-3 12:00:00", true, true},
                 {"2026-3-3 10:00:00", nullptr, false, false},
                 {"2000-1-1 00:00:00", nullptr, false, false},  // the clock was reset
                 {"2000-1-1 00:00:00", "2026-3-3 22:00:00", false, false},
                 {"2026-3-3 13:00:00", "2026-3-3 23:00:00", false, false},
                 {"2026-3-3 15:00:00", nullptr, true, false},
                 {"2026-3-4 01:00:00", nullptr, false, false},
                 {"2026-3-4 02:00:00", "2026-3-4 12:00:00", false, true},
                 {"2026-3-4 15:00:00", "2026-3-5 01:00:00", true, true}};
  for (const auto& start : kStarts) {
    earlier([&] {
      offline(start.device);
      if (start.network) DateHelper::share()->setWebTime(DateHelper::StrToTime(start.network));
      VipLevelHelper::share()->setPayMoney(10800);
      for (const Gift& gift : gifts()) {
        bool isThere = gift.needsNetwork ? start.others : start.free;
        EXPECT_EQ(gift.isThere(), isThere) << gift.name << ' ' << start.device;
        if (isThere) gift.take();
      }
    });
  }
}

TEST_F(LonePlayer, WinsNothingByMovingTheDevicesClockWhileTheNetworkTellsTheTime) {
  at("2026-3-3 10:00:00");
  VipLevelHelper::share()->setPayMoney(10800);
  for (const Gift& gift : gifts()) {
    if (gift.isThere()) gift.take();
  }
  for (const char* device : {"2026-3-4 10:00:00", "2026-3-3 10:00:00", "2026-3-5 10:00:00"}) {
    offline(device);
    for (const Gift& gift : gifts()) EXPECT_FALSE(gift.isThere()) << gift.name << ' ' << device;
  }
}

TEST_F(LonePlayer, FindsTheDaysGiftsThatHeOnlyLookedAtAfterARestart) {
  auto expectAll = [](const std::string& time) {
    at(time);
    VipLevelHelper::share()->setPayMoney(10800);
    for (const Gift& gift : gifts()) EXPECT_TRUE(gift.isThere()) << gift.name << ' ' << time;
  };
  earlier([&] {
    expectAll("2026-3-2 10:00:00");
    for (const Gift& gift : gifts()) gift.take();
  });
  earlier([&] { expectAll("2026-3-3 10:00:00"); });
  expectAll("2026-3-3 11:00:00");
}

TEST_F(LonePlayer, WaitsForNothingThatBeganInTheFuture) {
  earlier([] {
    at("2030-1-1 10:00:00");
    EXPECT_TRUE(NewPlayerActiveHelper::share()->IsNewPlayerDay());
    AdvertisingHelper::share()->getPrizeInfo();
    ThroughTaskHelper::share()->SetTollOpen(11, true);
    WishDragonHelper::share()->CheckAddShotCount(1);
  });
  at("2026-3-2 10:00:00");
  EXPECT_LE(AdvertisingHelper::share()->getCountDown(), 1800);
  EXPECT_EQ(NewPlayerActiveHelper::share()->GetNewPlayerTaskTheDay(), 0);
  EXPECT_FALSE(ThroughTaskHelper::share()->CheckTollClose(11));
  WishDragonHelper::share()->InitWishDragonCount();
  at("2026-3-7 10:00:00");
  EXPECT_TRUE(ThroughTaskHelper::share()->CheckTollClose(11));
  EXPECT_EQ(NewPlayerActiveHelper::share()->GetNewPlayerTaskTheDay(), 5);
}

TEST_F(LonePlayer, BuildsADamagedCalendarForTheRightMonth) {
  const char* kDamaged = R"({"m_lSignTime":1772445600,"g_DailySignInfo[iDate]":[{"iDate":4000}],
                             "g_TotalSignInfo[cbStatus]":[{"cbStatus":2}]})";
  save("DailyLand.dat", kDamaged);
  earlier([] {
    at("2026-4-20 10:00:00");
    DailyLandHelper::share()->turnToMonth();
    EXPECT_EQ(DailyLandHelper::share()->GetTotalSignTask(0).cbStatus, 0) << "April's rewards can be had";
  });
  save("DailyLand.dat", kDamaged);
  DailyLandHelper* signs = DailyLandHelper::share();
  EXPECT_TRUE(signs->CheckSignSameMonth());  // the time isn't known yet
  at("2026-3-20 10:00:00");
  signs->turnToMonth();
  // March 2026 begins on a Sunday.
  EXPECT_EQ(signs->GetDailySignTask(0).iDate, 1);
  EXPECT_EQ(signs->GetDailySignTask(18).cbStatus, DailyLandHelper::kPast);
  EXPECT_EQ(signs->GetDailySignTask(19).cbStatus, DailyLandHelper::kAhead);
}
