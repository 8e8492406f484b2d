#include <map>

#include "engine/base/Random.h"
#include "progression/LonePlayer.h"
#include "progression/bag/SkillPropHelper.h"
#include "progression/newplayer/NewPlayerActiveHelper.h"
#include "progression/vip/VipLevelHelper.h"
#include "server/FishesManageServer.h"
#include "server/Talk.h"
#include "sidegames/yacht/YachtHelper.h"
#include "store/shop/FreeBag.h"

namespace {

class Trips : public LonePlayer {
 protected:
  static YachtHelper* yachts() { return YachtHelper::share(); }
  static int64_t gold() { return FishSpace::FishesManageServer::share(true)->getRealScore(); }
};

}  // namespace

TEST_F(Trips, GoOnWhileTheGameIsClosed) {
  struct Case {
    const char* now;  // after a trip of two hours has begun at ten
    int status;
    int left;
  };
  for (const Case& each : {Case{"2026-3-2 11:00:00", YachtHelper::kAtSea, 3600},
                           Case{"2026-3-2 12:00:00", YachtHelper::kBack, 0},
                           Case{"2026-3-2 09:00:00", YachtHelper::kAtSea, 7200}}) {
    for (auto* tell : {at, offline}) {
      earlier([] {
        at("2026-3-2 10:00:00");
        ASSERT_TRUE(yachts()->goToSea(0, 0, 0));
      });
      earlier([&] {
        offline("2000-1-1 00:00:00");  // the device's clock was reset
        yachts()->countTrips();
        tell(each.now);
        EXPECT_EQ(yachts()->GetGoSeaStatus(0), each.status) << each.now;
        EXPECT_EQ(yachts()->GetGoSeaInfo(0).iGoSeaTime, each.left) << each.now;
      });
      save("YachtInfo.dat", "");  // the next case is a new player's
    }
  }
}

TEST_F(Trips, BeginWithARodAndAYachtAndEndWithAPrizeThatIsPaidOnce) {
  at("2026-3-2 10:00:00");
  EXPECT_FALSE(yachts()->goToSea(0, 1, 0));  // there is no such yacht
  EXPECT_FALSE(yachts()->goToSea(0, 0, 2));  // and no such rod
  EXPECT_FALSE(yachts()->goToSea(1, 0, 0));  // the bay is closed
  ASSERT_TRUE(yachts()->goToSea(0, 0, 0));
  EXPECT_EQ(yachts()->GetFishingRod(0), 4);
  EXPECT_EQ(yachts()->GetMyYachtInfo(0)[0].iDurability, 9);
  EXPECT_TRUE(yachts()->claim(0).empty());
  yachts()->AddYachtNum(0, 1);
  EXPECT_FALSE(yachts()->goToSea(0, 0, 0));      // the bay is taken
  EXPECT_TRUE(yachts()->sell(0, 0, 2).empty());  // the one at sea can't be sold

  yachts()->AddTimeHourGlass(1);
  EXPECT_TRUE(yachts()->hurry(0));
  EXPECT_FALSE(yachts()->hurry(0));
  EXPECT_EQ(yachts()->GetGoSeaStatus(0), YachtHelper::kBack);
  int64_t before = gold();
  SeaPrizes prizes = yachts()->claim(0);
  ASSERT_EQ(prizes.size(), 2u);
  int64_t paid = 2000 + (isGold(prizes[1].type) ? prizes[1].count : 0);
  EXPECT_EQ(gold(), before + paid);
  EXPECT_TRUE(yachts()->claim(0).empty());
  EXPECT_EQ(yachts()->GetYachtNum(0, 1, 0).size(), 2u);
}

TEST_F(Trips, TheFirstWeeksTasksWithYachtsCanBeDone) {
  at("2026-3-2 10:00:00");
  NewPlayerActiveHelper* week = NewPlayerActiveHelper::share();
  auto isDone = [&](NewPlayerTask task) {
    for (int i = 0; i < NewPlayerActiveHelper::kTasks; ++i) {
      const auto* info = week->getNewPlayerInfo(i);
      if (info->iTaskType == static_cast<int>(task) && info->cbStatus == kTaskFinished) return true;
    }
    return false;
  };
  EXPECT_FALSE(yachts()->goToSea(1, 0, 0)) << "the other bays are for VIPs";
  yachts()->goToSea(0, 0, 0);
  EXPECT_TRUE(isDone(NewPlayerTask::kYachtSent));
  yachts()->AddTimeHourGlass(1);
  yachts()->hurry(0);
  at("2026-3-3 10:00:00");
  ask(FreeBagRequest{0});
  EXPECT_TRUE(isDone(NewPlayerTask::kDaysBag));
  at("2026-3-6 10:00:00");
  yachts()->claim(0);
  EXPECT_TRUE(isDone(NewPlayerTask::kYachtsVisited));
}
