// Events that come by date, and those for whoever buys something.

#include "activities/calendar/HolidayActiveHelper.h"
#include "activities/cardboard/ActivityLineHelper.h"
#include "activities/cardboard/CardLines.h"
#include "activities/festival/ActivityFestivalHelper.h"
#include "activities/goldback/ActivityPayBackHelper.h"
#include "activities/luckyeggs/ActivityLuckyEggHelper.h"
#include "activities/overlord/ActivityFishOverlordHelper.h"
#include "activities/packaday/ActivityEveryDayPayHelper.h"
#include "activities/welfare/ActivityWelFareHelper.h"
#include "progression/LonePlayer.h"
#include "progression/raffle/RaffleHelper.h"
#include "progression/signin/DailyLandHelper.h"
#include "server/Features.h"
#include "server/Talk.h"
#include "store/purchase/Purchases.h"
#include "support/Gold.h"

namespace {

// Says that something was bought for that many gems, as the store does.
void bought(int payId, int gems) {
  notice::Purchased.post(Purchase{payId, gems / 10, 0});
}

class DatedEvents : public LonePlayer {
 protected:
  // The first five days are those of the eggs and of a pack a day.
  DatedEvents() {
    at("2026-3-2 10:00:00");
    HolidayActiveHelper::share();
  }
};

}  // namespace

TEST(CardLines, FindsTheLongestFromEitherEnd) {
  const struct {
    CardFaces faces;
    std::vector<int> line;
  } kBoards[] = {
      {{0, 0, 0, 0, 0, 3, 3, 9, 3, 7, 0, 0, 0, 0, 0}, {5, 6, 7, 8}},
      {{0, 0, 0, 0, 0, 4, 4, 9, 6, 6, 0, 0, 0, 0, 0}, {7, 8, 9}},     // three at each end; these pay more
      {{9, 9, 2, 2, 1, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0}, {0, 1, 2, 3}},  // 9 goes with any face
      {{1, 0, 0, 0, 1, 0, 1, 0, 1, 0, 0, 0, 1, 0, 0}, {0, 4, 6, 8, 12}},
      {{0, 1, 1, 1, 0, 2, 2, 3, 2, 2, 0, 0, 0, 0, 0}, {}},
  };
  for (const auto& board : kBoards) EXPECT_EQ(longestLine(board.faces), board.line);
}

TEST_F(DatedEvents, TheCardBoardOpensTwoCardsADay) {
  at("2026-5-18 10:00:00");  // its fourth day
  ActivityLineHelper* board = ActivityLineHelper::share();
  EXPECT_EQ(board->GetActivityLineStatus(5), ActivityLineHelper::kMissed);
  EXPECT_EQ(board->GetActivityLineStatus(7), ActivityLineHelper::kOpen);
  EXPECT_EQ(board->GetActivityLineStatus(8), ActivityLineHelper::kToCome);
  for (int card : {6, 6, 5, 8, 15, -1}) ask(LineCardRequest{card});
  EXPECT_GT(board->GetActivityLineReasult(6), 0);
  EXPECT_EQ(board->GetActivityLineReasult(5), 0);
  for (int card = 0; card < 5; ++card) {  // the upper row, for gems
    board->SetFreshDay(card);
    bought(PayId::CardLit, 60);
    EXPECT_EQ(board->GetActivityLineStatus(card), ActivityLineHelper::kTurned);
  }
  int64_t worth = board->GetPrizeScore();
  int64_t before = gold();
  ask(LinePrizeRequest{});
  EXPECT_EQ(gold() - before, worth);
}

TEST_F(DatedEvents, TheOverlordOpensABoxForEachStep) {
  using Overlord = ActivityFishOverlordHelper;
  at("2026-3-25 10:00:00");
  Overlord* overlord = Overlord::share();
  RaffleHelper::share()->addLottery(20 - RaffleHelper::share()->getLottery());
  for (int i = 0; i < 2; ++i) ask(OverlordFishRequest{0});  // for tickets, which are enough for one
  EXPECT_EQ(overlord->GetHolidayFish(0), 1);
  for (int kind : {7, 8, 12, 13, 15}) overlord->AddHolidayFish(kind, 100);
  ask(OverlordBoxRequest{0});
  EXPECT_EQ(overlord->GetFishTaskStatus(0), Overlord::kRunning);
  overlord->AddHolidayFish(14, 3);
  EXPECT_TRUE(overlord->IsGetActiveTaskPrize());
  for (int box : {1, 9, 5, 0}) ask(OverlordBoxRequest{box});
  EXPECT_EQ(overlord->GetFishTaskStatus(0), Overlord::kOpened);
  EXPECT_EQ(overlord->GetHolidayFish(0), 0);
  EXPECT_EQ(overlord->GetHolidayFishTaskCount(0), 12);
  for (int step = 1; step < Overlord::kSteps; ++step) {
    for (int kind : {7, 12, 13, 14, 15}) overlord->AddHolidayFish(kind, 100);
    ask(OverlordBoxRequest{step});
  }
  EXPECT_EQ(overlord->GetBigPrizeStatus(), Overlord::kDone);
  at("2026-4-20 10:00:00");
  Overlord::share();
  EXPECT_EQ(DatedEvent::takeLateGifts().size(), 1u);  // the great box was still shut
}

TEST_F(DatedEvents, TicketsForAStepThatWasNeverDoneComeBack) {
  at("2026-3-25 10:00:00");
  RaffleHelper::share()->addLottery(500 - RaffleHelper::share()->getLottery());
  for (int slot : {0, 1, 4, 4}) ask(OverlordFishRequest{slot});
  EXPECT_EQ(RaffleHelper::share()->getLottery(), 270);
  at("2026-4-20 10:00:00");
  ActivityFishOverlordHelper::share();
  EXPECT_EQ(RaffleHelper::share()->getLottery(), 500);
}

TEST_F(DatedEvents, FestivalCoinsAreGoodAtTheNextFestival) {
  at("2026-4-15 10:00:00");
  for (int i = 0; i < 2; ++i) ask(FestivalCoinsRequest{});
  EXPECT_EQ(ActivityFestivalHelper::share()->GetFestivalScore(), 10);
  bought(PayId::FestivalMiddle, 120);
  int64_t before = gold();
  for (int offer : {0, 0, 5, -1}) ask(FestivalRequest{offer});
  EXPECT_EQ(gold() - before, 150'000);
  at("2026-9-20 10:00:00");
  EXPECT_TRUE(ActivityFestivalHelper::share()->IsGetFreeFestivalScore());
  EXPECT_EQ(ActivityFestivalHelper::share()->GetFestivalScore(), 30);
}

TEST_F(DatedEvents, WelfareStampsWhatIsReached) {
  using Welfare = ActivityWelFareHelper;
  at("2026-6-9 10:00:00");
  ask(SignInRequest{SignInRequest::kToday});  // a day in June doesn't count in July
  at("2026-7-9 10:00:00");
  Features::share().matchEntered(1);
  Welfare::share()->SetMedalStatus(1, Welfare::kReached);
  for (int task : {0, 1, 2}) Welfare::share()->stamp(static_cast<Welfare::Task>(task));
  EXPECT_EQ(Welfare::share()->status(Welfare::kDaily, 1), Welfare::kToCome);
  int64_t before = gold();
  ask(WelFareRequest{1});
  EXPECT_EQ(gold(), before);
  ask(SignInRequest{SignInRequest::kToday});
  before = gold();
  Welfare::share()->stamp(Welfare::kDaily);
  for (int level : {1, 1, 2, 0, 8}) ask(WelFareRequest{level});
  EXPECT_EQ(gold() - before, 2000);
}

TEST_F(DatedEvents, EggsThatWerePaidForOutlastTheNight) {
  using Eggs = ActivityLuckyEggHelper;
  Eggs::share();
  for (int gems : {680, 680, 300}) bought(PayId::Gold, gems);
  at("2026-3-3 10:00:00");
  EXPECT_EQ(Eggs::share()->GetSmashInfo(2), Eggs::kOpened);
  int64_t before = gold();
  for (int egg : {2, 2, 0, 3, -1}) ask(LuckyEggRequest{egg});
  EXPECT_GE(gold() - before, 13'200);
  EXPECT_LE(gold() - before, 108'000);
  EXPECT_EQ(Eggs::share()->GetSmashEggCount(), 1);
}

TEST_F(DatedEvents, APackADayOpensTheGreatPrize) {
  using Packs = ActivityEveryDayPayHelper;
  Packs::share();
  bought(PayId::Gold, 120);
  for (int day : {0, 0, 1, 5}) ask(EveryDayPayRequest{day});
  EXPECT_EQ(Packs::share()->GetStatus(0), Packs::kTaken);
  at("2026-3-4 10:00:00");
  Packs::share()->SetSaveIndex(1);
  EXPECT_EQ(Packs::share()->GetStatus(1), Packs::kMissed);
  bought(PayId::DailyPayDay, 120);
  EXPECT_EQ(Packs::share()->GetStatus(1), Packs::kPaid);
  // The store's bags count when they hold gold or skills; the dearer ones hold bombs.
  constexpr struct {
    const char* time;
    int day;
    int payId;
    Packs::Status status;
  } kBags[] = {{"2026-3-4 11:00:00", 2, PayId::FirstVipBag, Packs::kPaid},
               {"2026-3-5 10:00:00", 3, PayId::FirstMedalBag + 5, Packs::kPaid},
               {"2026-3-6 10:00:00", 4, PayId::FirstPropBag + 1, Packs::kToday},
               {"2026-3-6 10:00:00", 4, PayId::FirstPropBag, Packs::kPaid}};
  for (const auto& bag : kBags) {
    at(bag.time);
    bought(bag.payId, 300);
    EXPECT_EQ(Packs::share()->GetStatus(bag.day), bag.status) << bag.payId;
  }
  EXPECT_TRUE(Packs::share()->isGreatPrizeDue());
  // The great prize that nobody has taken comes when the event is over.
  at("2026-3-7 10:00:00");
  int64_t before = gold();
  Packs::share();
  EXPECT_GE(gold() - before, 100'000);
  ActivityPayBackHelper::share();
  bought(PayId::FirstPropBag + 1, 680);
  EXPECT_NE(ActivityPayBackHelper::share()->status(0), LadderEvent::kReached);
  bought(PayId::FirstPropBag, 250);
  EXPECT_EQ(ActivityPayBackHelper::share()->status(1), LadderEvent::kReached);
}
