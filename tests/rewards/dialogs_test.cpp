#include <cmath>

#include "app/bridge/JniSink.h"
#include "app/bridge/ShellCommands.h"
#include "core/DateHelper.h"
#include "core/SoundHelper.h"
#include "core/saved/LocalDataHelper.h"
#include "engine/draw/Window.h"
#include "engine/ui/ListView.h"
#include "progression/bag/SkillPropHelper.h"
#include "progression/freegold/adverts/ADPopDialog.h"
#include "progression/freegold/timedbags/TimeBagHelper.h"
#include "progression/raffle/RaffleDialog.h"
#include "progression/raffle/RaffleHelper.h"
#include "progression/sharing/ShareDialog.h"
#include "progression/sharing/ShareHelper.h"
#include "progression/signin/DailyLandHelper.h"
#include "progression/signin/DailyLandLayer.h"
#include "rewards/exchange/ExchangeDialog.h"
#include "rewards/exchange/ExchangeHelper.h"
#include "rewards/exchange/ExchangeScoreDialog.h"
#include "rewards/goldfinger/GoldFingerHelper.h"
#include "rewards/goldfinger/GoldFingerZhuanPan.h"
#include "rewards/prizes/GetSeaPrizeLayer.h"
#include "rewards/redbag/RedBag.h"
#include "rewards/redbag/TimeBagReward.h"
#include "rewards/scratchcard/ScratchDialog.h"
#include "rewards/settings/FishSetLayer.h"
#include "server/FishesManageServer.h"
#include "server/Requests.h"
#include "server/Talk.h"
#include "server/player/Debts.h"
#include "support/Stage.h"

using namespace engine;

namespace {

class RewardDialogs : public Stage {
 protected:
  RewardDialogs() { DateHelper::share()->setWebTime(static_cast<uint32_t>(Clock::now().seconds)); }

  template <class T>
  T* show(T* dialog) {
    layer_->removeAll();
    layer_->add(dialog);
    pass(0.5f);
    return dialog;
  }
  Widget* widget(const std::string& name) {
    Widget* found = layer_->find<Widget>()->findBelow(name);
    EXPECT_TRUE(found) << name;
    return found;
  }
  void click(const std::string& name) {
    Widget* button = widget(name);
    tap(button->toScreen({}));
  }
  static int64_t gold() { return FishSpace::FishesManageServer::share(true)->getRealScore(); }
  // How many things the player has of all the kinds that a red bag may hold.
  static int things() {
    int sum = 0;
    for (PropType type : {19, 20, 21, 57, 58, 60}) sum += SkillPropHelper::share()->GetPropCount(type);
    return sum;
  }
};

// The same direction, from 0 to 360 degrees.
float within(float degrees) {
  return std::fmod(std::fmod(degrees, 360.0f) + 360, 360.0f);
}

}  // namespace

TEST_F(RewardDialogs, ARedBagIsOpenedOnceHoweverItEnds) {
  int opened = 0;
  Requests::lobby() = {};
  Requests::lobby().answer<RedBagRequest>([&] { ++opened; });
  enum End { kPicked, kLeftAlone, kPickedLate, kRoomCloses };
  for (End end : {kPicked, kLeftAlone, kPickedLate, kRoomCloses}) {
    opened = 0;
    show(TimeBagReward::create());
    EXPECT_GT(Debts::owed("RedBag"), 0);
    pass(2.5f);
    if (end == kPickedLate) pass(4.7f);  // the picked bag still moves when the dialog stops waiting
    if (end == kPicked || end == kPickedLate) {
      click("RedBag2");
      click("RedBag2");
    }
    if (end == kRoomCloses) layer_->removeAll();
    pass(9);
    EXPECT_EQ(opened, 1) << end;
    EXPECT_EQ(Debts::owed("RedBag"), 0);
  }
}

TEST_F(RewardDialogs, AScratchCardPaysOnceRubbedOrNot) {
  ASSERT_TRUE(Window::open("test", 1136, 640, true));
  int64_t before = gold();
  ScratchDialog* card = show(ScratchDialog::create());
  card->SetPrize(5000);
  EXPECT_EQ(Debts::owed("ScratchCard"), 5000);
  auto rub = [&](float y) {
    Vec2 middle = widget("Panel_Silver")->toScreen({});
    press(middle + Vec2{-200, y});
    move(middle + Vec2{200, y});
    release(middle + Vec2{200, y});
  };
  rub(-75);  // only half of the finger is on the silver
  EXPECT_EQ(gold(), before);
  rub(0);
  rub(40);
  EXPECT_EQ(gold(), before + 5000);
  EXPECT_TRUE(card->find<GetSeaPrizeLayer>());
  pass(7);
  EXPECT_EQ(gold(), before + 5000);

  show(ScratchDialog::create())->SetPrize(700);
  layer_->removeAll();
  EXPECT_EQ(gold(), before + 5700);
  EXPECT_EQ(Debts::owed("ScratchCard"), 0);
}

TEST_F(RewardDialogs, AnAdvertDoublesThePrizeThatItHolds) {
  std::vector<int> sent;
  Requests::lobby() = {};
  Requests::lobby().answer<TimedBagRequest>(
      [&](const TimedBagRequest& request) { sent.push_back(request.film); });
  auto offer = [&] {
    ADPopDialog* dialog = ADPopDialog::create();
    dialog->setPrizeInfo({{kGoldPrize, 500}}, TimedBagRequest{0}, TimedBagRequest{1}, kTimedBagAdvert);
    show(dialog);
  };
  offer();
  click("Btn_Close");
  EXPECT_TRUE(sent.empty());
  offer();
  click("Btn_Get");
  click("Btn_Get");
  EXPECT_EQ(sent, (std::vector<int>{0}));
  offer();
  click("Btn_GetDouble");
  JniSink::share()->javaCallback(ShellCommand::Advert, "2");
  pass(0.1f);
  EXPECT_EQ(sent.size(), 1u);
  click("Btn_GetDouble");
  JniSink::share()->javaCallback(ShellCommand::Advert, "1");
  pass(0.1f);
  EXPECT_EQ(sent, (std::vector<int>{0, 1}));
}

TEST_F(RewardDialogs, PointsAreExchangedOnceHoweverOftenOneTaps) {
  ExchangeHelper::share()->addRScore(2 * 3000);
  int64_t before = gold();
  show(ExchangeDialog::create());
  click("Btn_0");
  pass(0.5f);
  Vec2 yes = layer_->find<ExchangeScoreDialog>()->find<Widget>()->findBelow("Btn_ExChange")->toScreen({});
  for (int taps = 0; taps < 3; ++taps) tap(yes);
  EXPECT_EQ(gold(), before + 550000);
  EXPECT_EQ(ExchangeHelper::share()->getRScore(), 3000);
}

TEST_F(RewardDialogs, AWheelThatIsClosedUnspunIsEarnedAnew) {
  GoldFingerHelper* finger = GoldFingerHelper::share();
  while (!finger->IsShowGoldFinger()) finger->SetShootTimes();
  show(GoldFingerZhuanPan::create());
  click("Btn_Close");
  finger->SetShootTimes();
  EXPECT_FALSE(finger->IsShowGoldFinger());
}

TEST_F(RewardDialogs, WheelsStopAtWhatWasDrawnAlsoTheSecondTime) {
  int drawn = 0;
  Requests::lobby() = {};
  Requests::lobby().answer<GoldFingerRequest>([&] { tell(GoldFingerAnswer{drawn}); });
  Requests::lobby().answer<RaffleRequest>([&] { tell(RaffleAnswer{drawn, 0}); });
  for (int result : {1, 6}) {
    drawn = result;
    show(GoldFingerZhuanPan::create());
    click("Btn_Start");
    pass(5.2f);
    EXPECT_NEAR(within(widget("Img_Pan")->rotation()), within(30 - 60 * result), 0.5f);
  }
  RaffleHelper::share()->setLottery(50);
  RaffleDialog* raffle = RaffleDialog::create();
  raffle->SetUserScore(9);
  show(raffle);
  for (int sector : {5, 2, 7}) {
    drawn = sector;
    click("Btn_Start");
    pass(9);
    float pointed = within(widget("ZhiZhen")->rotation() - widget("ZhuanPan")->rotation());
    EXPECT_GE(pointed, 45 * sector + 3.5f);
    EXPECT_LE(pointed, 45 * sector + 41.5f);
  }
}

TEST_F(RewardDialogs, TheRaffleTakesNoTicketsWhenThereIsNothingToStake) {
  RaffleHelper::share()->setLottery(50);
  RaffleDialog* raffle = RaffleDialog::create();
  raffle->SetUserScore(1);
  show(raffle);
  click("Btn_Start");
  EXPECT_EQ(RaffleHelper::share()->getLottery(), 50);
}

TEST_F(RewardDialogs, TheSignInPageOffersTodayThenWhatWasMissed) {
  Clock::startScripted(DateHelper::StrToTime("2026-2-15 10:00:00"));
  DateHelper::share()->setWebTime(DateHelper::StrToTime("2026-2-15 10:00:00"));
  int64_t before = gold();
  show(DailyLandLayer::create());
  EXPECT_EQ(dynamic_cast<ListView*>(widget("ListView_31"))->count(), 28);
  EXPECT_TRUE(widget("Btn_DailyLandLayer_DailySign")->isTouchable());
  EXPECT_FALSE(widget("Btn_DailyLandLayer_RetroActive")->isVisible());
  click("Btn_DailyLandLayer_DailySign");
  pass(0.5f);
  for (int taps = 0; taps < 2; ++taps)
    tap(layer_->find<ADPopDialog>()->find<Widget>()->findBelow("Btn_Get")->toScreen({}));
  auto [type, count] = DailyLandHelper::share()->GetNewSignPrizeInfo(14);
  EXPECT_EQ(gold(), before + (type == 0 ? count : 0));
  EXPECT_FALSE(DailyLandHelper::share()->CheckDailySign());
  EXPECT_FALSE(widget("Btn_DailyLandLayer_DailySign")->isVisible());
  EXPECT_TRUE(widget("Btn_DailyLandLayer_RetroActive")->isVisible());
  DateHelper::share()->setWebTime(DateHelper::StrToTime("2026-2-16 0:00:00"));
  pass(1.1f);
  EXPECT_TRUE(widget("Btn_DailyLandLayer_DailySign")->isTouchable()) << "a new day can be signed at midnight";
}

TEST_F(RewardDialogs, TheOpenPageForSharingSeesMidnight) {
  ShareHelper::share()->saveShareInfo(ShareHelper::kFriend);
  show(ShareDialog::create());
  const Widget* count = widget("friend")->get("Label");
  EXPECT_EQ(count->shownText(), "(1/1)");
  DateHelper::share()->setWebTime(DateHelper::GetWebTime() + 24 * 3600);
  pass(1.1f);
  EXPECT_EQ(count->shownText(), "(0/1)");
}

TEST_F(RewardDialogs, TheSettingsAreKept) {
  show(FishSetLayer::create());
  click("CheckBox_Music");
  SetUpSwitches kept;
  LocalDataHelper::getSetUp(kept);
  EXPECT_FALSE(kept.music);
  EXPECT_TRUE(kept.effect);
  show(FishSetLayer::create());
  click("CheckBox_Music");
  EXPECT_TRUE(SoundHelper::bOpenMusic());
}
