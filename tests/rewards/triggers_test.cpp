#include "progression/LonePlayer.h"
#include "rewards/goldfinger/GoldFingerHelper.h"
#include "rewards/scratchcard/ScratchHelper.h"
#include "server/Features.h"
#include "server/Talk.h"
#include "server/player/UserClassHelper.h"

using LuckyHits = LonePlayer;

TEST_F(LuckyHits, BringAWheelAndCards) {
  at("2026-03-02 10:00:00");
  UserClassHelper::share()->payMoney(6);  // only players who have paid get the wheel
  GoldFingerHelper* finger = GoldFingerHelper::share();
  auto hitsToWheel = [finger] {
    int hits = 0;
    for (; !finger->IsShowGoldFinger() && hits < 9999; ++hits) Features::share().netClosed();
    ask(GoldFingerRequest{});
    return hits;
  };
  EXPECT_EQ(hitsToWheel(), 1001);
  EXPECT_EQ(hitsToWheel(), 2001);
  at("2026-03-03 10:00:00");
  EXPECT_EQ(hitsToWheel(), 1001);

  ScratchHelper* cards = ScratchHelper::share();
  std::vector<int> prizes;
  int hits = 0;
  while (prizes.size() < 4) {
    cards->SetShootCounts();
    ++hits;
    if (!cards->IsShowScratchDlg()) continue;
    EXPECT_EQ(hits, 2000 * static_cast<int>(prizes.size() + 1) + 1);
    prizes.push_back(cards->GetScratchPrize());
    cards->SetPlayTimes();
  }
  EXPECT_EQ(prizes, (std::vector{20000, 300000, 5000, 0}));
}

// A rich player's gold is doubled less often, and from twenty million on never.
TEST_F(LuckyHits, DoubleTheGoldOfTheRichLessOften) {
  at("2026-03-02 10:00:00");
  struct {
    int64_t gold;
    double percent;
  } cases[] = {{49999, 15}, {50000, 7.5}, {999999, 3}, {20000000, 0}};
  constexpr int kDraws = 20000;
  for (const auto& one : cases) {
    int doubled = 0;
    for (int i = 0; i < kDraws; ++i) {
      doubled += GoldFingerHelper::share()->GetGoldFingerReasult(one.gold) == GoldFinger::kDoubleGold;
    }
    EXPECT_NEAR(100.0 * doubled / kDraws, one.percent, one.percent > 0 ? 1 : 0) << one.gold;
  }
}
