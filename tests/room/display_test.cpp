#include <algorithm>

#include "Room.h"
#include "activities/calendar/Events.h"
#include "activities/list/HolidayActiveLayer.h"
#include "activities/sevencards/ActivityFishSign.h"
#include "activities/sevencards/ActivityFishSignHelper.h"
#include "app/bridge/ShellCommands.h"
#include "core/DateHelper.h"
#include "engine/shell/Shell.h"
#include "engine/ui/TextLabel.h"
#include "progression/bag/GemHelper.h"
#include "progression/freegold/adverts/ADPopDialog.h"
#include "progression/freegold/relief/FirstAidHelper.h"
#include "progression/medals/MedalLevelHelper.h"
#include "progression/vip/CannonWardrobe.h"
#include "progression/vip/VipLevelHelper.h"
#include "room/display/buttons/DisplayButton.h"
#include "room/display/buttons/SideButtons.h"
#include "room/display/tasks/EventCard.h"
#include "room/display/tasks/TimedRewards.h"
#include "room/skills/Skill.h"
#include "server/Talk.h"
#include "store/StoreHelper.h"
#include "store/quickpay/QuickPayLayer.h"
#include "ui/GameHelper.h"
#include "ui/LayoutGroup.h"

using engine::Vec2;

namespace {

constexpr Vec2 kOpenSea = {568, 400};

Vec2 placeOf(const engine::Node* display, int tag) {
  return display->child(tag)->position();
}
Vec2 placeOf(const engine::Node* dialog, const char* button) {
  return dialog->find<LayoutGroup>()->root()->get(button)->toScreen({});
}

}  // namespace

// Somebody without gold in a quiet room.
class OutOfGold : public Room {
 protected:
  OutOfGold() {
    DateHelper::share()->setWebTime(static_cast<uint32_t>(engine::Clock::now().seconds));
    sitAlone();
    pass(1);
    setGold(0);
  }

  void setGold(int gold) {
    server().UpdateServerScore(gold - server().getRealScore(), true);
    pass(kFrame);
  }
  QuickPayLayer* offer() { return room_->scene()->find<QuickPayLayer>(); }
  void press(const char* button) {
    tap(placeOf(offer(), button));
    pass(1);
  }
};

TEST_F(OutOfGold, AShotOpensOneOfferAndReliefFollowsIt) {
  tap(kOpenSea);
  pass(1);
  ASSERT_TRUE(offer());
  room_->onDataEvent(GameAnswer::ScoreTooLow, nullptr, 0);
  press("Btn_Close");
  EXPECT_FALSE(offer());
  EXPECT_GT(room_->GetFreeTime(), 0);
  pass(31);
  tap(placeOf(room_->display(), TimedRewards::kFree));
  EXPECT_TRUE(room_->scene()->find<ADPopDialog>());  // offers the relief as it is, or doubled for a film
}

TEST_F(OutOfGold, HelpThatIsReadyStaysWhenABagBringsALittle) {
  tap(kOpenSea);
  pass(1);
  press("Btn_Close");
  pass(31);
  setGold(300);
  pass(1);
  tap(placeOf(room_->display(), TimedRewards::kFree));
  pass(1);
  EXPECT_EQ(server().getRealScore(), 300 + FirstAidHelper::kGold);
}

TEST_F(OutOfGold, WhoHasGoldAgainNeedsNoHelp) {
  for (float waited : {0.0f, 31.0f}) {  // before the help is ready, and after
    setGold(0);
    tap(kOpenSea);
    pass(1);
    press("Btn_Close");
    pass(waited);
    ASSERT_TRUE(room_->display()->child(TimedRewards::kFree));
    setGold(1000);
    pass(2);
    EXPECT_FALSE(room_->display()->child(TimedRewards::kFree));
    pass(10);  // until another offer may come
  }
}

TEST_F(OutOfGold, WhoCannotPayHisCannonGetsASmallerOne) {
  setGold(200);
  room_->changeCannon(g_GlobalUnits.chair, 100);
  setGold(50);
  int first = BaseViewLayer::m_wMaxShotID;
  tap(kOpenSea);
  pass(1);
  press("Btn_Close");
  EXPECT_EQ(BaseViewLayer::m_wMaxShotID, first);
  EXPECT_EQ(room_->getCannon(), GameHelper::GetCustomMinCannon());
  tap(kOpenSea);
  EXPECT_EQ(BaseViewLayer::m_wMaxShotID, first + 1);
}

TEST_F(OutOfGold, APackIsPaidWithGemsAndTheNextOneIsLarger) {
  tap(kOpenSea);
  pass(1);
  GemHelper::share()->add(100);
  press("Btn_Pay");
  EXPECT_EQ(GemHelper::share()->getCount(), 40);
  EXPECT_EQ(server().getRealScore(), 60000);
  EXPECT_FALSE(offer());
  pass(10);
  setGold(0);
  tap(kOpenSea);
  pass(1);
  press("Btn_Pay");  // 120 gems now, which have to be bought first
  EXPECT_EQ(server().getRealScore(), 0);
  engine::Shell::callBack(ShellAnswer::Paid, "5,,120");
  pass(1);
  EXPECT_EQ(GemHelper::share()->getCount(), 40);
  EXPECT_EQ(server().getRealScore(), 126000);
}

TEST_F(Room, MedalsThatAreEarnedAtOnceAreToldOneAfterTheOther) {
  sitAlone();
  pass(1);
  auto told = [this] {
    int panels = 0;
    for (const auto& child : room_->display()->children()) {
      const auto* panel = dynamic_cast<const engine::Sprite*>(child.get());
      if (!panel || panel->picture()->name != "Img_GameView_FrutionTask_Bg1.png") continue;
      EXPECT_FALSE(panel->find<engine::TextLabel>()->text().empty());
      ++panels;
    }
    return panels;
  };
  for (Medal kind : {Medal::kFishMultiple, Medal::kShare, Medal::kOxHand})
    notice::MedalFinish.post(MedalInfo{11, 1, static_cast<uint8_t>(kind), 0});
  int looks = 0;
  for (float s = 0; s < 15; s += 0.25f) {
    pass(0.25f);
    ASSERT_LE(told(), 1);
    looks += told();
  }
  EXPECT_GT(looks, 4 * 7);  // long enough to read all three
  EXPECT_EQ(told(), 0);
}

TEST_F(Room, ABigWinIsCelebratedToItsEndWhateverFollows) {
  constexpr int kCannon = 10;
  sitAlone();
  pass(1);
  auto win = [&](int times) {
    room_->display()->addRoundEffect(g_GlobalUnits.chair, -1, times * kCannon, kCannon, false, 0);
  };
  auto shows = [&](const std::string& text) {
    const auto& all = room_->display()->children();
    return std::any_of(all.begin(), all.end(), [&](const auto& each) { return each->shownText() == text; });
  };
  win(100);
  win(20);
  EXPECT_TRUE(shows("Big win!"));
  EXPECT_FALSE(shows("200"));
  pass(5);
  win(20);
  EXPECT_FALSE(shows("Big win!"));
  EXPECT_TRUE(shows("200"));
}

TEST_F(Room, WhoAsksForTheBossCanStillShoot) {
  sitAlone();
  room_->display()->callbackBt(SideButtons::kBossRoom);
  enterRoom(1);
  sitAlone();
  pass(1);
  int first = BaseViewLayer::m_wMaxShotID;
  tap(kOpenSea);
  EXPECT_EQ(BaseViewLayer::m_wMaxShotID, first + 1);
}

// The card comes and goes with the prize, also when nothing announces it.
TEST_F(Room, ACardBelowTheTitleLeadsToTheEventWithAPrize) {
  auto setGold = [this](int gold) { server().UpdateServerScore(gold - server().getRealScore(), false); };
  auto shown = [this] {
    pass(1.1f);
    auto* card = room_->display()->child(EventCard::kTag);
    auto* name = card ? card->find<engine::TextLabel>() : nullptr;
    return name ? name->shownText() : "";
  };
  sitAlone();
  setGold(0);
  EXPECT_EQ(shown(), HolidayActiveHelper::nameOf(event::kSevenCards));
  tap(placeOf(room_->display(), EventCard::kTag));
  pass(1);
  auto* events = room_->scene()->find<HolidayActiveLayer>();
  ASSERT_TRUE(events);
  EXPECT_TRUE(events->find<ActivityFishSign>());
  events->removeFromParent();

  ActivityFishSignHelper::share()->sign();
  ask(FishSignRequest{0});
  EXPECT_EQ(shown(), "");
  setGold(30'000);
  EXPECT_EQ(shown(), HolidayActiveHelper::nameOf(event::kLuckyWheel));
  setGold(29'999);
  EXPECT_EQ(shown(), "");
}

TEST_F(Room, ARedDotComesWithTheHourOfAFreeBag) {
  for (StoreHelper::Bags seen : {StoreHelper::kVip, StoreHelper::kMedal, StoreHelper::kProp})
    StoreHelper::share()->setShowStoreHint(seen);
  auto shownAt = [this](const char* time) {
    DateHelper::share()->setWebTime(DateHelper::StrToTime(time));
    pass(1.1f);
    auto* gifts = dynamic_cast<engine::Menu*>(room_->display()->child(SideButtons::kGiftBags));
    return std::ranges::count_if(DisplayButton::item(gifts)->children(),
                                 [](const auto& part) { return part->isVisible(); });
  };
  auto before = shownAt("2026-3-2 9:59:50");
  EXPECT_EQ(shownAt("2026-3-2 10:00:00"), before + 1);
}

// Every button that slides out can be pressed.
TEST_F(Room, WhatSlidesOutStaysOnTheScreen) {
  for (int opener :
       {SideButtons::kProps, SideButtons::kFireSpeed, SideButtons::kAmusement, SideButtons::kWelfare}) {
    UIGameLayer* display = room_->display();
    auto buttons = [display] {
      return std::ranges::count_if(display->children(), [](const auto& child) {
        return dynamic_cast<engine::Menu*>(child.get()) != nullptr;
      });
    };
    auto before = buttons();
    tap(placeOf(display, opener));
    pass(0.7f);
    EXPECT_GT(buttons(), before);
    for (const auto& child : display->children()) {
      if (!child->isVisible() || !dynamic_cast<engine::Menu*>(child.get())) continue;
      EXPECT_TRUE(engine::Rect(20, 0, 1096, 640).contains(child->position())) << child->tag();
    }
    tap(kOpenSea);
    pass(0.7f);
  }
  // A row that is closed while it opens doesn't open again before it is gone.
  Vec2 speeds = placeOf(room_->display(), SideButtons::kFireSpeed);
  tap(speeds);
  pass(0.2f);
  tap(kOpenSea);
  pass(0.35f);
  tap(speeds);
  pass(1);
  EXPECT_FALSE(room_->display()->child(SideButtons::kFirstSpeed));
  // The cannon ban lies among the props.
  room_->display()->callbackBt(SideButtons::kProps);
  pass(0.7f);
  Skill* ban = room_->display()->getSkill(SkillKind::kCannonBan);
  EXPECT_TRUE(ban->isVisible());
  EXPECT_TRUE(engine::Rect(20, 0, 1096, 640).contains(ban->getBasePoint() + ban->position()));
}

TEST_F(Room, EachOtherButtonClosesTheSettings) {
  UIGameLayer* display = room_->display();
  auto areOpen = [this] {
    return std::ranges::any_of(room_->scene()->children(), [](const auto& layer) {
      return layer->child(SideButtons::kLeave) != nullptr;
    });
  };
  for (int other : {int{UIGameLayer::kCannonUp}, int{SideButtons::kProps}, int{SideButtons::kTimedBag}}) {
    for (int setting : {SideButtons::kSettings, SideButtons::kMusic}) {
      display->callbackBt(setting);
      pass(0.7f);
      ASSERT_TRUE(areOpen());
    }
    display->callbackBt(other);
    pass(0.7f);
    EXPECT_FALSE(areOpen()) << other;
  }
}

// The player comes back with a higher VIP level.
TEST_F(Room, ANewlyUnlockedCannonIsPutOnAndAppears) {
  VipLevelHelper::share()->setPayMoney(198);
  enterRoom(1);
  EXPECT_EQ(CannonWardrobe::share()->GetCurrenCannonLevel(g_GlobalUnits.chair), 2);
  EXPECT_FALSE(room_->display()->child(UIGameLayer::kCannonUp)) << "the new cannon appears later";
  pass(3);
  EXPECT_TRUE(room_->display()->child(UIGameLayer::kCannonUp));
  sitAlone();
  int first = BaseViewLayer::m_wMaxShotID;
  tap(kOpenSea);
  EXPECT_EQ(BaseViewLayer::m_wMaxShotID, first + 1);
}
