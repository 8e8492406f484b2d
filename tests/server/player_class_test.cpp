#include <gtest/gtest.h>

#include "engine/base/Text.h"
#include "server/player/UserClassHelper.h"
#include "support/NewDevice.h"

namespace {

constexpr int kDay = 24 * 3600;

}  // namespace

TEST(PlayerClass, FollowsPlayAndPay) {
  NewDevice device;
  int now = DateHelper::GetSystemSecond();
  // The play time is an hour; the shots a minute decide whether somebody is fast.
  const struct {
    const char* who;
    int seconds, shotsAMinute, money, daysSincePaying, daysPlayed, type;
  } kPlayers[] = {
      {"has never played", 0, 0, 0, 0, 0, 8},
      {"paid before the first shot", 0, 0, 6, 0, 0, 3},
      {"fast, paid 150 a day", 3600, 130, 300, 3, 2, 3},
      {"fast, paid 250 a day", 3600, 130, 500, 3, 2, 4},
      {"fast, paid long ago, short play", 3600, 130, 500, 4, 10, 0},
      {"fast, plays 20 minutes a day", 3600, 130, 0, 0, 3, 1},
      {"fast, plays an hour a day", 3600, 130, 0, 0, 1, 2},
      {"slow, paid a week ago", 3600, 100, 6, 7, 1, 7},
      {"slow, never paid", 3600, 100, 0, 0, 1, 5},
      {"played without a counted day", 3600, 130, 0, 0, 0, 2},
  };
  for (const auto& player : kPlayers) {
    device.put("UserClass.dat",
               engine::format(R"({"iTime":%d,"iFireCount":%d,"iPayMoney":%d,"iLastPayTime":%d,
                                                   "iPlayDayCount":%d,"iFirstTime":%d,"m_emLast":"text"})",
                              player.seconds, player.seconds / 60 * player.shotsAMinute, player.money,
                              player.money ? now - player.daysSincePaying * kDay : 0, player.daysPlayed,
                              now - 30 * kDay));
    UserClassHelper::share()->load();
    EXPECT_EQ(UserClassHelper::share()->getTypeBySum(), player.type) << player.who;
  }
}

TEST(PlayerClass, SettlesThePeriodAtTheFirstShotOfADay) {
  NewDevice device;
  UserClassHelper* player = UserClassHelper::share();
  player->fire(1, 2000);
  EXPECT_EQ(player->getTypeByLast(), UserClassHelper::kNewPlayer);
  for (int second = 0; second < 600; ++second) {
    for (int shot = 0; shot < 3; ++shot) player->fire(1, 2000);
    device.wait(1);
  }
  EXPECT_EQ(player->getTypeBySum(), 1);
  EXPECT_EQ(player->getTypeByLast(), UserClassHelper::kNewPlayer);  // for the whole first day

  player->stopGame();
  engine::Clock::advance(kDay);
  player->fire(1, 600000);
  EXPECT_EQ(player->getTypeByLast(), 1);
  player->payMoney(500);
  EXPECT_EQ(player->getTypeByLast(), 1);  // kept for the rest of the day

  engine::Files::flush();
  player->load();
  EXPECT_EQ(player->getTypeByLast(), 1);
}
