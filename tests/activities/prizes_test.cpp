// For each row of the events' prize tables, the pop-up shows exactly what the player gains.

#include <algorithm>
#include <map>

#include "activities/ballmatch/ActivityWorldCupHelper.h"
#include "activities/calendar/DatedEvent.h"
#include "activities/calendar/Events.h"
#include "activities/calendar/HolidayActiveHelper.h"
#include "activities/cardboard/ActivityLineHelper.h"
#include "activities/crazywheel/ActivityCrazyPanHelper.h"
#include "activities/exchange/PayAward.h"
#include "activities/exchange/PayAwardHelper.h"
#include "activities/festival/ActivityFestivalHelper.h"
#include "activities/firecrackers/ActivityBangerHelper.h"
#include "activities/goldback/ActivityPayBackHelper.h"
#include "activities/list/EventPage.h"
#include "activities/luckyeggs/ActivityLuckyEggHelper.h"
#include "activities/luckywheel/ActivityZhuanPanHelper.h"
#include "activities/overlord/ActivityFishOverlordHelper.h"
#include "activities/packaday/ActivityEveryDayPayHelper.h"
#include "activities/redenvelopes/ActivityBlessBagHelper.h"
#include "activities/seasons/ActivityNewActivityHelper.h"
#include "activities/seasons/SeasonPlay.h"
#include "activities/sevencards/ActivityFishSignHelper.h"
#include "activities/shotspay/ActivityExpendBackHelper.h"
#include "activities/startime/ActivityStarsTimeHelper.h"
#include "activities/welfare/ActivityWelFareHelper.h"
#include "app/bridge/PayPoints.h"
#include "core/DateHelper.h"
#include "engine/base/Random.h"
#include "engine/base/Text.h"
#include "progression/bag/GemHelper.h"
#include "progression/bag/SkillPropHelper.h"
#include "progression/newplayer/NewPlayResultLayer.h"
#include "progression/newplayer/NewPlayerActiveHelper.h"
#include "progression/raffle/RaffleHelper.h"
#include "progression/signin/DailyLandHelper.h"
#include "progression/vip/CannonWardrobe.h"
#include "progression/vip/VipLevelHelper.h"
#include "rewards/prizes/GetSeaPrizeLayer.h"
#include "server/FishesManageServer.h"
#include "server/Talk.h"
#include "server/player/UserScoreStatus.h"
#include "server/player/VipLevels.h"
#include "sidegames/yacht/YachtHelper.h"
#include "store/purchase/Purchases.h"
#include "store/shop/StoreDialog.h"
#include "support/Gold.h"
#include "support/Stage.h"

using namespace engine;

namespace {

FishSpace::FishesManageServer* server() {
  return FishSpace::FishesManageServer::share(true);
}

// How many of each kind of prize the player has. Every kind of gold prize counts as gold.
std::map<int32_t, int64_t> belongings() {
  SkillPropHelper* bag = SkillPropHelper::share();
  YachtHelper* yachts = YachtHelper::share();
  std::map<int32_t, int64_t> all = {{kGoldPrize, server()->getRealScore()},
                                    {kRaffleTicketPrize, RaffleHelper::share()->getLottery()},
                                    {kSkillPackPrize, bag->GetSkillCount(SkillKind::kFifth)},
                                    {kFestivalCoinPrize, ActivityFestivalHelper::share()->GetFestivalScore()},
                                    {kFreezePrize, bag->GetSkillCount(SkillKind::kFreeze)},
                                    {kLockPrize, bag->GetSkillCount(SkillKind::kLock)},
                                    {kCannonBanPrize, bag->GetSkillCount(SkillKind::kCannonBan)}};
  const struct {
    int32_t prize;
    PropType prop;
    int count;
  } kInTheBag[] = {{kFirstBoxBombPrize, prop::kFirstBoxBomb, 4},
                   {kSeaLotteryPrize, prop::kSeaLottery, 1},
                   {kFirstDrillPrize, prop::kFirstDrill, 4},
                   {kFirstVipBagPrize, prop::kFirstVipBag, 5},
                   {kFirstTicketPackPrize, prop::kFirstTicketPack, 3}};
  for (const auto& run : kInTheBag) {
    for (int i = 0; i < run.count; ++i) all[run.prize + i] = bag->GetPropCount(run.prop + i);
  }
  for (int i = 0; i < 3; ++i) {
    all[kFirstYachtPartPrize + i] = yachts->GetYachtProp(i);
    all[kFirstRodPrize + i] = yachts->GetFishingRod(i);
    all[kFirstYachtPrize + i] = static_cast<int64_t>(yachts->GetMyYachtInfo(i).size());
  }
  for (int kind = 7; kind <= 20; ++kind)
    all[cannonPrize(kind)] = CannonWardrobe::share()->GetIsHaveNewGun(kind);
  return all;
}

void add(std::map<int32_t, int64_t>& belongings, const SeaPrizeInfo& prize) {
  if (prize.type == kBetterLuck) return;
  belongings[isGold(prize.type) ? kGoldPrize : prize.type] += prize.count;
  if (prize.type != kSkillPackPrize) return;
  for (int32_t skill : {kFreezePrize, kLockPrize}) belongings[skill] += prize.count;  // in each pack
}

// Says that something was bought for that many gems, as the store does.
void bought(int payId, int gems) {
  notice::Purchased.post(Purchase{payId, gems / 10, 0});
}

// Seeds the random numbers so that the next draw out of a hundred is `drawn`.
void drawNext(int drawn) {
  for (int seed = 0;; ++seed) {
    Random::seed(seed);
    if (Random::below(100) == drawn) return Random::seed(seed);
  }
}

// An event's table of prizes, and how the player gets the prize of a row.
struct Table {
  int event;
  std::vector<int> rows;
  std::function<void(int row)> ready;  // does what the player has to do for that row
  std::function<void(int row)> ask;
  std::function<int64_t()> price = [] { return 0; };  // in gold
};

class EventPrizes : public Stage {
 protected:
  // Sets the clock to that many days after the event's beginning.
  void day(int number) {
    int64_t now = begin_ + number * int64_t{24 * 3600};
    Clock::startScripted(now);
    DateHelper::share()->setWebTime(static_cast<uint32_t>(now));
  }

  // Opens the event on the first of the next month, so that each row has a period of its own.
  void begin(int event) {
    ++month_;
    begin_ = DateHelper::StrToTime(format("%d-%d-1 10:00:00", 2026 + month_ / 12, month_ % 12 + 1));
    day(0);
    HolidayActiveHelper::share()->openToday(event);
    HolidayActiveHelper::share()->waitingEvent();  // pays what earlier events still owe
    DatedEvent::takeLateGifts();
  }

  SeaPrizes popUp() {
    for (int tenths = 0; tenths < 150; ++tenths) {
      if (auto* shown = layer_->find<GetSeaPrizeLayer>())
        return {shown->prizes().begin(), shown->prizes().end()};
      pass(0.1f);
    }
    return {};
  }

  void play(const Table& table, int row) {
    begin(table.event);
    own(500'000);
    table.ready(row);
    open(table.event);
    std::map<int32_t, int64_t> expected = belongings();
    expected[kGoldPrize] -= table.price();
    table.ask(row);
    SeaPrizes shown = popUp();
    EXPECT_FALSE(shown.empty());
    for (const SeaPrizeInfo& prize : shown) {
      EXPECT_NE(prize.type, kSeaLotteryPrize) << "these tickets are good for nothing";
      add(expected, prize);
    }
    for (auto [kind, count] : belongings()) {
      bool isPrice = kind == kFestivalCoinPrize && count < expected[kind];
      EXPECT_TRUE(isPrice || count == expected[kind])
          << SeaPrizeLook::nameOf(kind) << " " << kind << ": " << count << " for " << expected[kind];
    }
  }

  void open(int event) {
    layer_->removeAll();
    layer_->add(Events::find(event)->page());
    pass(0.1f);
  }
  void click(const char* button, float rest = 0.5f) {
    Widget* widget = layer_->find<EventPage>()->find<Widget>()->findBelow(button);
    ASSERT_TRUE(widget && widget->isVisible()) << button;
    tap(widget->toScreen({}));
    pass(rest);
  }

  std::vector<Table> tables();

  int month_ = 3;
  int64_t begin_ = 0;
};

std::vector<Table> EventPrizes::tables() {
  constexpr int kMuch = 2'000'000'000;
  return {
      // The balls of the first week pay by how many days show the same number.
      {event::kFirstWeek,
       {7, 6, 5, 4, 3},
       [](int row) {
         NewPlayerActiveHelper* week = NewPlayerActiveHelper::share();
         for (int seed = 0; week->GetMaxNumCount() != row; ++seed) {
           Random::seed(seed);
           for (int i = 0; i < NewPlayerActiveHelper::kDays; ++i) {
             week->RetroActiveFinish(i);
             week->FreshenFinish(i);
           }
         }
         week->SetTaskFinish(kFinalDue);
       },
       [this](int) {
         layer_->add(NewPlayResultLayer::create());
         pass(0.5f);
         ask(NewPlayerPrizeRequest{0, 1});
       }},
      {event::kFestival,
       {0, 1, 2, 3, 4},
       [](int) { bought(PayId::FestivalLarge, 2500); },
       [](int row) { ask(FestivalRequest{row}); }},
      {event::kFestival, {0}, [](int) {}, [](int) { ask(FestivalCoinsRequest{}); }},
      {event::kPackADay,
       {0, 1, 2, 3, 4, 5, 5},  // the great prize twice, since its cannon comes only once
       [this](int) {
         for (int i = 0; i < ActivityEveryDayPayHelper::kDays; ++i) {
           day(i);
           bought(PayId::Gold, 120);
         }
       },
       [](int row) { ask(EveryDayPayRequest{row}); }},
      {event::kGoldBack,
       {6, 0, 1, 2, 3, 4, 5},  // the cannon first, or it would come at the end of an earlier row's period
       [](int) { bought(PayId::Gold, 20'000); },
       [](int row) { ask(PayBackRequest{row}); }},
      {event::kShotsPay,
       {5, 0, 1, 2, 3, 4},
       [](int) { ActivityExpendBackHelper::share()->CheckExpendBack(kMuch); },
       [](int row) { ask(ExpendBackRequest{row}); }},
      {event::kRedEnvelopes,
       {0, 30, 40, 50, 80, 90},
       [](int) { ActivityBlessBagHelper::share()->CheckBlessBag(ActivityBlessBagHelper::kNeed); },
       [](int row) {
         drawNext(row);
         ask(BlessBagRequest{});
       }},
      {event::kLuckyWheel,
       {0, 20, 40, 60, 70, 80, 90, 95},
       [](int) { server()->getMeScore()->iPayMoneyTotal = 5000; },
       [](int row) {
         drawNext(row);
         ask(LuckyWheelRequest{});
       },
       [] { return ActivityZhuanPanHelper::share()->GetZhuanPanNeedScore(); }},
      {event::kOverlord,
       {0, 20, 40, 60, 80},
       [](int) {
         for (int kind : {7, 8, 12, 13, 14, 15})
           ActivityFishOverlordHelper::share()->AddHolidayFish(kind, 100);
       },
       [](int row) {
         drawNext(row);
         ask(OverlordBoxRequest{0});
       }},
      {event::kOverlord,
       {0, 25, 50, 75},
       [](int) {
         for (int step = 0; step < ActivityFishOverlordHelper::kSteps; ++step) {
           for (int kind : {7, 8, 12, 13, 14, 15})
             ActivityFishOverlordHelper::share()->AddHolidayFish(kind, 100);
           ask(OverlordBoxRequest{step});
         }
       },
       [](int row) {
         drawNext(row);
         ask(OverlordBoxRequest{ActivityFishOverlordHelper::kGreatBox});
       }},
      {event::kCardBoard,
       {0, 25, 37, 44, 64, 74, 79, 89, 94},
       [](int) {},
       [](int row) {
         drawNext(row);
         ask(LineCardRequest{0});
       }},
      {event::kWelfare,
       {1, 2, 3, 4, 5, 6, 7},
       [this](int row) {
         using Welfare = ActivityWelFareHelper;
         for (int i = 0; i < 7; ++i) {
           day(i);
           ask(SignInRequest{SignInRequest::kToday});
         }
         for (int i = 0; i < 28; ++i) Welfare::share()->AddMatchCount();
         for (int level = 1; level <= row; ++level) {
           Welfare::share()->SetMedalStatus(level, Welfare::kReached);
           for (int task : {0, 1, 2}) Welfare::share()->stamp(static_cast<Welfare::Task>(task));
           if (level < row) ask(WelFareRequest{level});
         }
       },
       [](int row) { ask(WelFareRequest{row}); }},
      {event::kSevenCards,
       {0, 1, 2, 3, 4, 5, 6},
       [this](int row) {
         for (int i = 0; i <= row; ++i) {
           day(i);
           ActivityFishSignHelper::share()->sign();
         }
       },
       [](int row) { ask(FishSignRequest{row}); }},
      {event::kStarTime,
       {0, 1, 1},
       [this](int) {
         for (int i = 0; i < 7; ++i) {
           day(i);
           for (int star = 0; star < ActivityStarsTimeHelper::kStars; ++star) {
             ActivityStarsTimeHelper::share()->CheckStarsTime(ActivityStarsTimeHelper::kNeed);
             ActivityStarsTimeHelper::share()->catchStar(star);
           }
         }
       },
       [](int row) { ask(StarsTimeRequest{row}); }},
      {event::kCrazyWheel,
       {0, 5, 15, 30, 45, 55, 70, 90, 90},
       [](int) {
         ask(CrazyWheelRequest{});  // takes today's free turn
         own(500'000);
         bought(PayId::CrazyWheelTurn, 60);
       },
       [](int row) {
         drawNext(row);
         ask(CrazyWheelRequest{});
       }},
      {event::kFirecrackers,
       {10'000},  // so many that each row is drawn
       [](int row) { ActivityBangerHelper::share()->AddBangerCount(1, row); },
       [](int row) { ask(BangerRequest{row}); }},
      {event::kLuckyEggs,
       {0, 12, 32, 67, 79, 89, 95},
       [](int) { bought(PayId::Gold, 120); },
       [](int row) {
         drawNext(row);
         ask(LuckyEggRequest{0});
       }},
      {event::kBallMatch,
       {0, 11, 22, 37, 52, 60, 66},
       [](int) { ActivityWorldCupHelper::share()->AddFootBallCount(0, 1); },
       [](int row) {
         drawNext(row);
         ask(FootballRequest{});
       }},
  };
}

}  // namespace

TEST_F(EventPrizes, AreWhatThePlayerGains) {
  for (const Table& table : tables()) {
    for (int row : table.rows) {
      SCOPED_TRACE(format("event %d, row %d", table.event, row));
      play(table, row);
    }
  }
}

TEST_F(EventPrizes, OfFootballsThatNobodyHasKickedComeAtTheEnd) {
  begin(event::kBallMatch);
  ActivityWorldCupHelper::share()->AddFootBallCount(0, 3);
  day(7);
  EXPECT_EQ(ActivityWorldCupHelper::share()->GetFootBallCount(), 0);
  EXPECT_FALSE(DatedEvent::takeLateGifts().empty());
}

// The lobby, the room and the list of events show a dot while the calendar knows of a prize.
TEST_F(EventPrizes, HaveADotUntilTheLastOneIsTaken) {
  for (const Table& table : tables()) {
    SCOPED_TRACE(format("event %d, rows from %d", table.event, table.rows[0]));
    begin(table.event);
    own(500'000);
    table.ready(*std::max_element(table.rows.begin(), table.rows.end()));
    EXPECT_TRUE(HolidayActiveHelper::share()->IsGetActiveTaskPrize(table.event));
    for (int row : table.rows) table.ask(row);
    ask(FestivalCoinsRequest{});  // today's coins, and the day's second card
    ask(LineCardRequest{1});
    EXPECT_FALSE(HolidayActiveHelper::share()->IsGetActiveTaskPrize(table.event));
  }
}

TEST_F(EventPrizes, AreEarnedWithTheButtonsOfTheirPages) {
  begin(event::kSevenCards);
  open(event::kSevenCards);
  click("Btn_Sign");
  EXPECT_EQ(ActivityFishSignHelper::share()->GetFishSignStatus(0), ActivityFishSignHelper::kTurned);

  begin(event::kStarTime);
  ActivityStarsTimeHelper::share()->CheckStarsTime(ActivityStarsTimeHelper::kNeed);
  open(event::kStarTime);
  click("Btn_StarsTime_0");
  EXPECT_EQ(ActivityStarsTimeHelper::share()->GetCurrenStars(), 1);

  begin(event::kWelfare);
  ActivityWelFareHelper::share()->SetMedalStatus(1, ActivityWelFareHelper::kReached);
  open(event::kWelfare);
  click("Button_Up_0");
  EXPECT_EQ(ActivityWelFareHelper::share()->GetMedalStatus(1), ActivityWelFareHelper::kStamped);

  // A missed day or card is bought for the one that was tapped.
  begin(event::kPackADay);
  day(2);
  open(event::kPackADay);
  click("Btn_Mend_1");
  bought(PayId::DailyPayDay, 60);
  EXPECT_EQ(ActivityEveryDayPayHelper::share()->GetStatus(1), ActivityEveryDayPayHelper::kPaid);
  begin(event::kCardBoard);
  day(1);
  open(event::kCardBoard);
  click("Btn1");
  bought(PayId::CardLit, 60);
  EXPECT_EQ(ActivityLineHelper::share()->GetActivityLineStatus(1), ActivityLineHelper::kTurned);
}

// The cards of a line that was paid don't count for a whole board, which is worth far more.
TEST_F(EventPrizes, ForALineOfCardsWaitForAYes) {
  constexpr Vec2 kYes = {438, 230};
  begin(event::kCardBoard);
  ActivityLineHelper* board = ActivityLineHelper::share();
  while (board->line().empty()) {
    for (int card = 0; card < 5; ++card) {
      board->SetFreshDay(card);
      bought(PayId::CardsFresh, 120);
    }
  }
  open(event::kCardBoard);
  int64_t before = gold();
  int64_t worth = board->GetPrizeScore();
  click("Btn_GetPrize");
  EXPECT_EQ(gold(), before);
  tap(kYes);
  EXPECT_EQ(gold(), before + worth);
}

TEST_F(EventPrizes, OfAnEggAreSoManyTenths) {
  begin(event::kLuckyEggs);
  bought(PayId::Gold, 120);
  int64_t before = gold();
  drawNext(12);
  ask(LuckyEggRequest{0});
  EXPECT_EQ(gold() - before, 12'000 * 13 / 10);
}

TEST_F(EventPrizes, ThatAreBoughtNameWhatAVipGetsMore) {
  begin(event::kFirecrackers);
  VipLevelHelper::countMoney(VipLevels::moneyOf(9));
  GemHelper::share()->add(1000);
  open(event::kFirecrackers);
  int64_t before = gold();
  click("Btn_Buy_1");
  EXPECT_EQ(goldIn(popUp()), gold() - before);
  EXPECT_GT(gold() - before, payPoint(PayId::FirecrackersMany).iAmount);
}

TEST_F(EventPrizes, AreBoughtOnceByWhoTapsTwice) {
  begin(event::kCrazyWheel);
  GemHelper::share()->add(1000);
  open(event::kCrazyWheel);
  click("Btn_CrazyPan_Pay", 0.1f);
  click("Btn_CrazyPan_Pay");
  EXPECT_EQ(GemHelper::share()->getCount(), 1000 - payPoint(PayId::CrazyWheelTurn).iPrice);
}

TEST_F(EventPrizes, OfTheFirstWeekThatWantAPurchaseLeadToTheStore) {
  begin(event::kFirstWeek);
  NewPlayerActiveHelper::share();
  day(2);
  open(event::kFirstWeek);
  click("Btn_Status_3");
  EXPECT_TRUE(scene_->find<StoreDialog>());
}

TEST_F(EventPrizes, OfTheSeasonsAreWhatThePlayerGains) {
  struct Seller : CLobbyDataSink {
    Seller() {
      hear(&Seller::played);
      hear(&Seller::exchanged);
    }
    void played(const SeasonAnswer& answer) { resource = answer.resource, won = {answer.won}; }
    void exchanged(const PayAwardAnswer& answer) { won = answer.won; }
    int resource = 0;
    SeaPrizes won;
  } seller;
  ActivityNewActivityHelper* seasons = ActivityNewActivityHelper::share();
  auto expectAsShown = [&](const std::function<void()>& act) {
    std::map<int32_t, int64_t> expected = belongings();
    act();
    ASSERT_FALSE(seller.won.empty());
    for (const SeaPrizeInfo& prize : seller.won) add(expected, prize);
    EXPECT_GT(seller.won[0].count, 0);
    EXPECT_EQ(belongings(), expected) << SeaPrizeLook::nameOf(seller.won[0].type);
  };
  for (int season : {event::kPlantATree, event::kDigForGems, event::kFlowers, event::kSweets,
                     event::kDragonBoats, event::kHarbour, event::kNavyDay, event::kLanterns}) {
    begin(season);
    seasons->isNewDay(season);
    for (int tier = 0; tier < ActivityNewActivityHelper::kTiers; ++tier) {
      for (int drawn : {0, 60, 90}) {
        SCOPED_TRACE(format("season %d, tool %d, draw %d", season, tier, drawn));
        seasons->AddProp(season, tier, 1);
        int before = seasons->GetResCount(season);
        drawNext(drawn);
        expectAsShown([&] { ask(SeasonRequest{season, SeasonRequest::kUse}); });
        EXPECT_EQ(seasons->GetResCount(season), before + seller.resource);
      }
    }
    seasons->AddRes(season, 10'000);
    for (int prize = 0; prize < PayAwardHelper::kPrizes; ++prize) {
      SCOPED_TRACE(format("season %d, prize %d", season, prize));
      expectAsShown([&] { ask(PayAwardRequest{season, prize}); });
    }
  }
}
