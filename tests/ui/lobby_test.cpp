#include <algorithm>

#include "activities/calendar/DatedEvent.h"
#include "activities/holidaygift/HolidayGiftLayer.h"
#include "activities/list/HolidayActiveLayer.h"
#include "core/DateHelper.h"
#include "core/saved/LocalDataHelper.h"
#include "core/texts/FileString.h"
#include "engine/scene/Label.h"
#include "engine/ui/TextField.h"
#include "engine/ui/TextLabel.h"
#include "engine/ui/Widget.h"
#include "progression/freegold/FreeGoldDialog.h"
#include "progression/giftcodes/GiftDialog.h"
#include "progression/signin/DailyLandHelper.h"
#include "server/player/UserScoreHelper.h"
#include "store/latesign/RetroActiveLayer.h"
#include "support/Stage.h"
#include "ui/PopDialog.h"
#include "ui/lobby/PlazaLayer.h"
#include "ui/lobby/RoomCarousel.h"
#include "ui/lobby/SelectSceneLayer.h"

TEST_F(Stage, TheLobbyTellsOnceWhatTheLastRunHasOwed) {
  LocalDataHelper::setObject("__DATA_SIGN_DEBTS__", R"({"Card":{"gold":700,"text":0}})");
  UserScoreHelper::share();  // the game's start pays the debt
  for (bool isTold : {true, false}) {
    engine::Ref<PlazaLayer> lobby = GameScene::with<PlazaLayer>();
    engine::Director::replaceScene(lobby->scene());
    pass(1);
    auto boxes = PopDialog::boxesOn(engine::Director::runningScene());
    ASSERT_EQ(boxes.size(), isTold ? 1u : 0u);
    if (isTold) {
      EXPECT_NE(boxes[0]->find<engine::Label>()->text().find("700"), std::string::npos);
    }
  }
}

TEST_F(Stage, TheLobbyPutsARoomInTheMiddleThatThePlayerMayEnter) {
  const struct {
    int64_t gold;
    int room;
  } kPlayers[] = {{0, 0}, {5000, 1}, {300'000, 2}, {1'000'000, 2}, {1'500'000, 3}, {5'000'000, 4}};
  for (const auto& player : kPlayers)
    EXPECT_EQ(RoomCarousel::CheckComeRoom(player.gold), player.room) << player.gold;
}

// A long swipe ends over the room that has just moved there, and that must not bring it back.
TEST_F(Stage, ASwipeTurnsTheRoomsByOneHoweverLongItIs) {
  engine::Ref<PlazaLayer> lobby = GameScene::with<PlazaLayer>();
  engine::Director::replaceScene(lobby->scene());
  pass(1);
  auto* rooms = lobby->find<SelectSceneLayer>();
  int room = rooms->getRoomIndex();
  for (float end : {500.0f, 300.0f}) {
    press({568, 350});
    move({540, 350});
    pass(0.3f);
    move({end, 350});
    release({end, 350});
    pass(0.5f);
    room = (room + 1) % 5;
    EXPECT_EQ(rooms->getRoomIndex(), room) << end;
  }
}

// Once the date is known, the lobby opens first what events that are over still owed, then free gold with a
// holiday's gift.
TEST_F(Stage, TheLobbyOpensWhatWaits) {
  auto now = DateHelper::StrToTime("2026-6-8 10:00:00");
  engine::Clock::startScripted(now);
  engine::Ref<PlazaLayer> lobby;
  auto visit = [&] {
    lobby = GameScene::with<PlazaLayer>();
    engine::Director::replaceScene(lobby->scene());
    pass(1);
  };
  visit();
  EXPECT_FALSE(lobby->find<Dialog>());
  DateHelper::share()->setWebTime(static_cast<uint32_t>(now));
  DatedEvent::giveAfterEnd({{kGoldPrize, 100}});
  visit();
  ASSERT_TRUE(lobby->find<HolidayActiveLayer>());
  lobby->find<HolidayActiveLayer>()->destroy();
  pass(1);
  EXPECT_TRUE(lobby->scene()->find<FreeGoldDialog>())
      << "a player who goes on to a room now can still sign in";
  ASSERT_TRUE(lobby->scene()->find<HolidayGiftLayer>());
  EXPECT_EQ(lobby->scene()->find<HolidayGiftLayer>()->find<engine::TextLabel>()->text(),
            FileString::getStringByID(3103));
}

TEST_F(Stage, AtMidnightTheOpenScreenShowsThatThereIsFreeGoldAgain) {
  auto now = static_cast<uint32_t>(DateHelper::StrToTime("2026-6-8 23:59:00"));
  engine::Clock::startScripted(now);
  DateHelper::share()->setWebTime(now);
  DailyLandHelper* days = DailyLandHelper::share();
  days->turnToMonth();
  days->UpdateDailySignTask();
  days->SetSignTime();
  engine::Ref<PlazaLayer> lobby = GameScene::with<PlazaLayer>();
  engine::Director::replaceScene(lobby->scene());
  auto* page = FreeGoldDialog::create();
  lobby->add(page);
  pass(1);
  const engine::Widget* dot = lobby->find<engine::Widget>()->findBelow("Img_Hint_Free");
  const engine::Widget* tab = page->find<engine::Widget>()->findBelow("Btn_FreeGold_Sign");
  auto shownOnTab = [&] { return std::ranges::count_if(tab->widgets(), &engine::Widget::isVisible); };
  auto before = shownOnTab();
  EXPECT_FALSE(dot->isVisible()) << "today is signed already";
  DateHelper::share()->setWebTime(now + 60);
  pass(1.1f);
  EXPECT_TRUE(dot->isVisible());
  EXPECT_EQ(shownOnTab(), before + 1);
}

TEST_F(Stage, AFingerThatRestsOnFreeGoldLeadsToGiftCodesButNotFromAWindowAboveIt) {
  FreeGoldDialog* gold = FreeGoldDialog::create();
  layer_->add(gold);
  pass(0.5f);
  auto rest = [this](engine::Vec2 place) {
    press(place);
    pass(2.1f);
    release(place);
  };
  RetroActiveLayer* window = RetroActiveLayer::create();
  layer_->add(window);
  pass(0.5f);
  rest({568, 320});
  EXPECT_FALSE(gold->find<GiftDialog>());
  window->destroy();
  pass(0.5f);
  rest({568, 320});
  ASSERT_TRUE(gold->find<GiftDialog>());

  gold->find<engine::TextField>()->setText("PEARL");
  rest({568, 320});
  EXPECT_EQ(gold->find<engine::TextField>()->text(), "PEARL");
}
