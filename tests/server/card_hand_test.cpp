#include "QuietSea.h"
#include "core/CGlobalUnits.h"
#include "server/Features.h"
#include "server/Talk.h"
#include "server/payout/CardHand.h"
#include "server/payout/RoomJudge.h"
#include "server/sea/FishTask.h"

using FishSpace::FishTask;

TEST(CardHand, IsPaidOnceWhetherItIsPlayedToTheEndOrNot) {
  constexpr int kUsualTaps = 2;  // a second
  QuietSea sea;
  auto gold = [&] { return sea.server().getRealScore(); };
  auto catchOne = [&] {
    FishSpace::Impact impact{.chair = g_GlobalUnits.chair, .cannon = 10, .count = 1, .submarine = true};
    FishSpace::RoomJudge(sea.server(), impact).judge({sea.fish(1, FishTask::kCardFish)});
    return gold();
  };
  int seconds = CardHand::seconds(sea.server().cardHand());
  EXPECT_EQ(seconds, 6);

  int64_t before = catchOne();
  CardHand::breakOff();
  EXPECT_EQ(gold(), before + 10 * kUsualTaps * seconds);
  CardHand::breakOff();
  EXPECT_EQ(gold(), before + 10 * kUsualTaps * seconds);

  before = catchOne();
  ask(CardHandResult{.gold = 70, .taps = 7, .seconds = seconds});
  CardHand::breakOff();
  EXPECT_EQ(gold(), before + 70);
  EXPECT_FLOAT_EQ(Features::share().tapping(), 7 / 6.0f) << "the next hand is paid at this pace";
}
