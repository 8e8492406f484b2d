// The list of events: the late prizes that it shows, and when it stays open.

#include "activities/calendar/DatedEvent.h"
#include "activities/calendar/Events.h"
#include "activities/list/HolidayActiveLayer.h"
#include "activities/wheel/WheelPage.h"
#include "core/DateHelper.h"
#include "engine/ui/DigitText.h"
#include "rewards/prizes/GetSeaPrizeLayer.h"
#include "support/Gold.h"
#include "support/Stage.h"
#include "ui/numbers/GameScoreProxy.h"

using namespace engine;

namespace {

class EventList : public Stage {
 protected:
  EventList() { DateHelper::share()->setWebTime(static_cast<uint32_t>(Clock::now().seconds)); }

  HolidayActiveLayer* open(int activity) {
    HolidayActiveLayer* list = HolidayActiveLayer::create(activity);
    layer_->add(list);
    pass(1);
    return list;
  }
};

}  // namespace

TEST_F(EventList, ShowsWhatAnEventThatIsOverStillOwed) {
  for (int i = 0; i < 9; ++i) DatedEvent::giveAfterEnd({{kGoldPrize, 100}, {kSkillPackPrize, 1}});
  // More than one window has places for.
  for (int i = 0; i < 3; ++i) DatedEvent::giveAfterEnd({{kFirstDrillPrize + i, 1}, {kFirstRodPrize + i, 1}});
  HolidayActiveLayer* list = open(event::kLuckyWheel);
  auto* won = list->find<GetSeaPrizeLayer>();
  ASSERT_TRUE(won);
  EXPECT_EQ(won->prizes()[0].count, 900);
  EXPECT_EQ(won->prizes()[1].count, 9);
  EXPECT_EQ(won->find<Widget>()->get("Btn_HolidayActiveLayer_GetSeaPrize")->opacity(), 255);
  Director::pressKey(Key::Back);
  pass(1);
  won = list->find<GetSeaPrizeLayer>();
  ASSERT_TRUE(won);
  EXPECT_EQ(won->prizes()[0].type, kFirstRodPrize + 2);
  Director::pressKey(Key::Back);
  pass(1);
  EXPECT_FALSE(list->find<GetSeaPrizeLayer>());
  EXPECT_FALSE(list->isClosing());
}

// The prize is the player's from the start, but the gold on the screen waits until the wheel stops.
TEST_F(EventList, StaysOpenWhileTheWheelTurns) {
  own(100'000);
  HolidayActiveLayer* list = open(event::kLuckyWheel);
  auto* page = list->find<WheelPage>();
  tap(page->find<Widget>()->get("Btn_ZhuanPanStart")->toScreen({}));
  pass(1);
  EXPECT_LT(GameScoreProxy::share()->getScore(GameScoreProxy::ownScore()), gold());
  Director::pressKey(Key::Back);
  pass(1);
  EXPECT_FALSE(list->isClosing());
  // The event ends meanwhile.
  page->removeFromParent();
  EXPECT_EQ(GameScoreProxy::share()->getScore(GameScoreProxy::ownScore()), gold());
}
