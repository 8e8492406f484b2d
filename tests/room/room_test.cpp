#include "Room.h"

#include <algorithm>
#include <cmath>
#include <functional>
#include <numbers>
#include <set>

#include "core/CGlobalUnits.h"
#include "core/Notices.h"
#include "engine/base/Log.h"
#include "engine/scene/DigitLabel.h"
#include "progression/bag/SkillPropHelper.h"
#include "progression/tasks/EveryDayTaskHelper.h"
#include "progression/tasks/ThroughTaskHelper.h"
#include "progression/wishdragon/WishDragonHelper.h"
#include "room/cannon/GunLayer.h"
#include "room/cannon/LockPassLayer.h"
#include "room/coins/GoldIconLayer.h"
#include "room/coins/GoldSuperposition.h"
#include "room/display/buttons/SideButtons.h"
#include "room/display/tasks/AniTaskFinish.h"
#include "room/sea/BGLayer.h"
#include "room/shots/BulletLayer.h"
#include "room/skills/NewSkillDialog.h"
#include "room/skills/SkillSprite.h"
#include "room/unused/GoodEffect.h"
#include "server/Talk.h"
#include "server/cannons/RoomPrices.h"
#include "server/payout/FishControlHelper.h"
#include "sidegames/drill/DrillLayer.h"
#include "sidegames/stages/TollLayerFinish.h"
#include "store/shop/StoreDialog.h"
#include "ui/LayoutGroup.h"
#include "ui/PopDialog.h"

using engine::Vec2;

namespace {

constexpr Vec2 kOpenSea = {568, 400};

}  // namespace

TEST_F(Room, ATouchFiresAtOnceAndTheNumberEndsOnTheTrueScore) {
  sitAlone();
  pass(5);
  auto* bullets = room_->scene()->find<BulletLayer>();
  int64_t before = server().getRealScore();
  int first = Table::m_wMaxShotID;
  press(kOpenSea);
  ASSERT_EQ(Table::m_wMaxShotID, first + 1);
  EXPECT_EQ(server().getRealScore(), before - room_->getCannon());
  pass(10);
  release(kOpenSea);
  auto* coins = room_->scene()->find<GoldIconLayer>();
  for (int s = 0; s < 60 && !(bullets->live().empty() && coins->live().empty()); ++s) pass(1);
  pass(1);
  EXPECT_GT(server().getRealScore(), before - 10 * 15 * room_->getCannon());  // something was caught
  EXPECT_EQ(shownScore(), std::to_string(server().getRealScore()));
}

TEST_F(Room, AHeldFingerFiresAtThePaceOfTheCannonHoweverItMoves) {
  sitAlone();
  g_GlobalUnits.fireSpeed = 2;  // a shot in 0.1 s
  pass(1);
  for (int wait = 0; wait < 6; ++wait) {  // each time a frame later
    int first = Table::m_wMaxShotID;
    press(kOpenSea);
    for (int i = 0; i < 60; ++i) move({100.0f + 15 * static_cast<float>(i), 300});
    release(kOpenSea);
    EXPECT_NEAR(Table::m_wMaxShotID - first, 10, 1);
    pass(1 + static_cast<float>(wait) * kFrame);
    EXPECT_NEAR(Table::m_wMaxShotID - first, 10, 1);
  }
}

TEST_F(Room, ATapIsOneShotAndAHeldFingerKeepsThePaceAtEverySpeed) {
  constexpr int kInASecond[] = {5, 8, 10, 12, 15};
  server().UpdateServerScore(10000, true);
  sitAlone();
  for (size_t speed = 0; speed < std::size(kInASecond); ++speed) {
    g_GlobalUnits.fireSpeed = static_cast<uint16_t>(speed);
    WishDragonHelper::share()->InitShotCount();  // the wish dragon would come in between
    pass(1);
    int least = 100;
    int most = 0;
    for (int wait = 0; wait < 16; ++wait) {  // each time a frame later
      room_->fishLayer()->freeAllFish();     // a catch may open something
      int first = Table::m_wMaxShotID;
      tap(kOpenSea);
      pass(0.3f + static_cast<float>(wait) * kFrame);
      EXPECT_EQ(Table::m_wMaxShotID - first, 1) << "speed " << speed;
      first = Table::m_wMaxShotID;
      press(kOpenSea);
      pass(1);
      release(kOpenSea);
      pass(0.3f);
      least = std::min(least, Table::m_wMaxShotID - first);
      most = std::max(most, Table::m_wMaxShotID - first);
    }
    EXPECT_LE(most - least, 1) << "speed " << speed;
    EXPECT_GE(least, kInASecond[speed] - 3) << "speed " << speed;
    EXPECT_LE(most, kInASecond[speed] + 1) << "speed " << speed;
  }
}

// Each thumb comes down before the other has lifted. They begin while a window is still closing.
TEST_F(Room, TwoThumbsShootInTurnOnceForEachTap) {
  const Vec2 kThumbs[] = {{300, 300}, {800, 400}};
  sitAlone();
  g_GlobalUnits.fireSpeed = 2;
  Dialog* window = PopDialog::createOk("", {});
  pass(1);
  tap({568, 230});  // the window's button
  ASSERT_TRUE(window->isClosing());
  int first = Table::m_wMaxShotID;
  press(kThumbs[0], 0);
  EXPECT_EQ(Table::m_wMaxShotID, first + 1) << "the first touch fires at once";
  for (int taps = 1; taps < 20; ++taps) {
    pass(7 * kFrame);
    press(kThumbs[taps % 2], taps % 2);
    release(kThumbs[1 - taps % 2], 1 - taps % 2);
  }
  release(kThumbs[1], 1);
  EXPECT_EQ(Table::m_wMaxShotID, first + 20);
  press(kThumbs[0], 0);
  pass(1);
  first = Table::m_wMaxShotID;
  press(kThumbs[1], 1);
  release(kThumbs[1], 1);
  pass(1);
  EXPECT_NEAR(Table::m_wMaxShotID, first + 10, 1) << "the first still holds the trigger";
  release(kThumbs[0], 0);
  first = Table::m_wMaxShotID;
  pass(1);
  EXPECT_EQ(Table::m_wMaxShotID, first);
}

TEST_F(Room, WhatLiesAroundTheCannonIsPressedWithoutAShot) {
  sitAlone();
  pass(1);
  int first = Table::m_wMaxShotID;
  int cannon = room_->getCannon();
  Vec2 seat = room_->gunLayer()->GetSelfBasePoint();
  tap(seat);
  tap(room_->display()->platePoint(g_GlobalUnits.chair));
  tap(seat + Vec2{62, 3});  // the button for the next cannon
  EXPECT_EQ(Table::m_wMaxShotID, first);
  EXPECT_GT(room_->getCannon(), cannon);
  EXPECT_EQ(server().getRealCannon(), room_->getCannon());
}

TEST_F(Room, ABulletComesBackFromEveryEdge) {
  engine::Ref<FishBulletSprite> bullet = FishBulletSprite::create();
  bullet->SetShotInfo(g_GlobalUnits.chair, 1, 1, false);
  bullet->shoot({568, 80}, 0, 4, nullptr);
  EXPECT_EQ(bullet->position(), (Vec2{568, 150}));
  for (int i = 0; i < 60; ++i) bullet->fly(0.01f);  // 600 points: 490 up, 110 down
  EXPECT_NEAR(bullet->position().y, 530, 1);
  EXPECT_NEAR(bullet->position().x, 568, 1);
  EXPECT_NEAR(bullet->rotation(), 180, 1);

  bullet->shoot({568, 80}, 0.7f, 4, nullptr);
  for (int i = 0; i < 2000; ++i) {
    Vec2 last = bullet->position();
    bullet->fly(0.016f);
    ASSERT_TRUE(engine::Rect(0, 0, 1136, 640).contains(bullet->position()));
    ASSERT_GT(distance(last, bullet->position()), 1);
  }
}

TEST_F(Room, WhoEntersComesIntoASeaThatLives) {
  auto seen = [this](int mostLives) {
    return std::count_if(
        room_->fishLayer()->live().begin(), room_->fishLayer()->live().end(), [=](const auto& fish) {
          return fish->life <= mostLives && engine::Rect(0, 0, 1136, 640).contains(fish->position());
        });
  };
  for (int number = 1; number <= 5; ++number) {
    enterRoom(number);
    pass(1);
    EXPECT_GT(seen(1000), 20) << "room " << number;
    EXPECT_GT(seen(5), 5) << "room " << number;  // a beginner catches something, too
  }
}

// Wins that come quickly one after the other.
TEST_F(Room, EveryValueOverTheStacksOfCoinsCanBeRead) {
  sitAlone();
  for (uint16_t chair : {uint16_t{0}, uint16_t{1}}) {
    for (int i = 0; i < 12; ++i) {
      room_->display()->addGoldSuperposition(chair, static_cast<uint16_t>(1 + i * 5 % 17), 1234567 + i);
      pass(0.3f);
      std::vector<engine::Rect> values;
      for (const auto& child : room_->display()->children()) {
        const auto* stack = dynamic_cast<const GoldSuperposition*>(child.get());
        const auto* value = stack ? stack->find<engine::DigitLabel>() : nullptr;
        if (!value) continue;
        engine::Size size = value->size();
        engine::Rect box(value->position().x - size.width / 2, value->position().y - size.height / 2,
                         size.width, size.height);
        EXPECT_GE(box.x, 0);
        EXPECT_LE(box.x + box.width, 1136);
        for (const engine::Rect& other : values) {
          bool apart = box.x + box.width <= other.x + 1 || other.x + other.width <= box.x + 1 ||
                       box.y + box.height <= other.y + 1 || other.y + other.height <= box.y + 1;
          EXPECT_TRUE(apart);
        }
        values.push_back(box);
      }
    }
    pass(20);
  }
}

TEST_F(Room, TheTideTakesAllFishAndBringsAnotherSea) {
  pass(8);
  ASSERT_GT(room_->fishLayer()->live().size(), 3u);
  tell(GameAnswer::Tide, TideRecord{1, 3});
  tell(GameAnswer::Tide, TideRecord{0, 0});
  pass(2.9f);
  EXPECT_TRUE(room_->fishLayer()->live().empty());
  pass(0.5f);
  EXPECT_TRUE(room_->scene()->find<BGLayer>()->child(3));
  pass(10);
  EXPECT_FALSE(room_->fishLayer()->live().empty());
}

// During a tide a submarine, a bomb or a freeze would meet an empty sea.
TEST_F(Room, NothingIsUsedUpForATide) {
  sitAlone();
  pass(1);
  SkillPropHelper* bag = SkillPropHelper::share();
  bag->AddProp(prop::kFirstSubmarine, 1);
  bag->AddProp(prop::kFirstBoxBomb, 1);
  auto press = [this](int place) { room_->display()->callbackBt(SideButtons::kFirstProp + place); };
  auto starts = [this](SkillKind skill) { return room_->SendSkill(g_GlobalUnits.chair, 0xFFFF, skill); };
  tell(GameAnswer::Tide, TideRecord{1, 3});
  press(4);
  EXPECT_EQ(bag->GetPropCount(prop::kFirstSubmarine), 1);
  EXPECT_TRUE(starts(SkillKind::kFrenzy));
  tell(GameAnswer::Tide, TideRecord{0, 0});
  pass(0.5f);
  press(0);
  EXPECT_EQ(bag->GetPropCount(prop::kFirstBoxBomb), 1);
  EXPECT_FALSE(starts(SkillKind::kFreeze));
  EXPECT_FALSE(starts(SkillKind::kLock));
  pass(5);  // until the first fish are there
  EXPECT_FALSE(starts(SkillKind::kFreeze));
  EXPECT_TRUE(starts(SkillKind::kLock));
  pass(4);  // until the sea has filled
  EXPECT_TRUE(starts(SkillKind::kFreeze));
  press(0);
  press(4);
  pass(12);  // until the submarine has crossed the sea
  EXPECT_EQ(bag->GetPropCount(prop::kFirstBoxBomb) + bag->GetPropCount(prop::kFirstSubmarine), 0);
}

// If the game ends before the bomb goes off or the submarine catches, the player still has it. Nobody uses
// one twice.
TEST_F(Room, ABombIsUsedUpWhenItGoesOffAndASubmarineWhenItCatches) {
  sitAlone();
  pass(1);
  SkillPropHelper* bag = SkillPropHelper::share();
  struct Case {
    PropType kind;
    int button;
    float before;  // s after the press, when nothing has happened yet
    float after;
  } cases[] = {{prop::kFirstBoxBomb, SideButtons::kFirstProp, 1, 1.2f},
               {prop::kFirstSubmarine, SideButtons::kFirstProp + 4, 2.6f, 8.7f}};
  UIGameLayer* display = room_->display();
  for (const Case& test : cases) {
    bag->AddProp(test.kind, 1);
    int64_t gold = server().getRealScore();
    display->callbackBt(test.button);
    display->callbackBt(SideButtons::kProps);
    pass(test.before);
    EXPECT_FALSE(display->child(test.button)->find<engine::DigitLabel>()) << "there is none left to press";
    EXPECT_EQ(bag->GetPropCount(test.kind), 1);
    EXPECT_EQ(server().getRealScore(), gold);
    display->callbackBt(test.button);
    display->callbackBt(SideButtons::kProps);
    pass(test.after - test.before);
    EXPECT_EQ(bag->GetPropCount(test.kind), 0);
    EXPECT_GT(server().getRealScore(), gold);
    bag->AddProp(test.kind, 1);
    pass(12);
    EXPECT_EQ(bag->GetPropCount(test.kind), 1);
  }
}

// A player who left would lose what the submarines still catch.
TEST_F(Room, NobodyLeavesItWhileSubmarinesSweep) {
  SkillPropHelper::share()->AddProp(prop::kFirstSubmarine + 2, 1);
  UIGameLayer* display = room_->display();
  display->callbackBt(SideButtons::kFirstProp + 6);
  pass(3);
  TollLayerFinish* stageIsDone = TollLayerFinish::create();
  room_->scene()->add(stageIsDone);
  std::function<void()> ways[] = {[&] { display->callbackBt(SideButtons::kLeave); },
                                  [&] { display->callbackBt(SideButtons::kYachts); },
                                  [&] { display->callbackBt(SideButtons::kBossRoom); },
                                  [&] { room_->keyPressed(engine::Key::Back); },
                                  [&] { room_->DialogConfirm(nullptr); },
                                  [&] { stageIsDone->keyPressed(engine::Key::Back); }};
  for (size_t way = 0; way < std::size(ways); ++way) {
    ways[way]();
    pass(2 * kFrame);
    ASSERT_EQ(engine::Director::runningScene(), room_->scene()) << "way " << way;
  }
  pass(6);
  EXPECT_FALSE(room_->scene()->find<TollLayerFinish>());
  display->callbackBt(SideButtons::kLeave);
  pass(2 * kFrame);
  EXPECT_NE(engine::Director::runningScene(), room_->scene());
}

TEST_F(Room, TheNewSkillIsThePlayersUntilHeFiresIt) {
  server().UpdateServerScore(10000000, true);
  ask(NewSkillHint{});
  for (int room : {3, 4}) {  // he leaves the first before the sign has reached his cannon
    enterRoom(room);
    sitAlone();
    pass(1);
    tap(kOpenSea);
    pass(1);
    EXPECT_TRUE(room_->display()->find<NewSkillDialog>()) << room;
  }
  pass(4);
  tell(GameAnswer::Tide, TideRecord{1, 3});
  tell(GameAnswer::Tide, TideRecord{0, 0});
  pass(0.5f);
  tap(kOpenSea);
  EXPECT_FALSE(room_->scene()->find<SkillSprite>()) << "there is no fish to hit";
  EXPECT_TRUE(FishControlHelper::share()->getIsNewSkill());
  pass(19);
  tap(kOpenSea);
  EXPECT_TRUE(room_->scene()->find<SkillSprite>());
  EXPECT_FALSE(FishControlHelper::share()->getIsNewSkill());
  pass(1);
  tap(kOpenSea);
  EXPECT_FALSE(room_->display()->find<NewSkillDialog>()) << "the skill can be fired only once";
}

TEST_F(Room, FrozenFishStandStillAndSwimOnFromThere) {
  pass(6);
  FishSprite* fish = room_->fishLayer()->live().front().get();
  Vec2 before = fish->position();
  SkillRecord freeze;
  freeze.chair = g_GlobalUnits.chair;
  freeze.kind = SkillKind::kFreeze;
  freeze.started = 1;
  tell(GameAnswer::SkillStart, freeze);
  pass(0.5f);
  EXPECT_EQ(fish->position(), before);
  tell(GameAnswer::SkillEnd, freeze.kind);
  pass(4 * kFrame);
  EXPECT_NE(fish->position(), before);
  EXPECT_LT(distance(fish->position(), before), 40);
}

TEST_F(Room, ARoomIsLeftOnceAndTheNextOneIsFresh) {
  press(kOpenSea);
  pass(1);
  engine::Ref<FishLayer> oldSea = room_->fishLayer();
  BaseViewLayer::m_bOx = BaseViewLayer::m_bPdl = BaseViewLayer::m_bWishDragon =
      true;  // covered by small games
  room_->ExitToll();
  room_->ExitToll();
  press(kOpenSea);
  EXPECT_EQ(g_GlobalUnits.room, 0);
  enterRoom(2);
  EXPECT_TRUE(oldSea->live().empty());
  EXPECT_EQ(g_GlobalUnits.room, 2);
  pass(5);
  EXPECT_FALSE(room_->fishLayer()->live().empty());
  EXPECT_EQ(shownScore(), std::to_string(server().getRealScore()));
}

TEST_F(Room, EveryRoomBearsAnyTouchAndKeepsItsBooks) {
  for (int number = 1; number <= 5; ++number) {
    if (number > 1) enterRoom(number);
    const ThroughTaskInfo* limits = ThroughTaskHelper::share()->getThroughTaskInfo(number);
    server().UpdateServerScore(limits->MinScore + 5000 - server().getRealScore(), true);
    for (int i = 0; i < 150; ++i) {
      Vec2 point = {60.0f + static_cast<float>(i * 397 % 1016), 130.0f + static_cast<float>(i * 211 % 400)};
      i % 3 == 0 ? press(point) : i % 3 == 1 ? move(point) : release(point);
      pass(0.05f);
    }
    auto* bullets = room_->scene()->find<BulletLayer>();
    auto* coins = room_->scene()->find<GoldIconLayer>();
    for (int s = 0; s < 60 && !(bullets->live().empty() && coins->live().empty()); ++s) pass(1);
    pass(1);
    EXPECT_EQ(shownScore(), std::to_string(server().getRealScore())) << "room " << number;
  }
  EXPECT_EQ(engine::Log::errors(), 0);
}

TEST_F(Room, RoomsLeaveNothingBehind) {
  int before = 0;
  for (int round = 0; round < 3; ++round) {
    before = engine::Object::living();
    for (int number = 1; number <= 5; ++number) {
      enterRoom(number);
      press(kOpenSea);
      pass(2);
      release(kOpenSea);
      room_->ExitToll();
      room_ = nullptr;
      pass(2 * kFrame);
    }
  }
  // A fish that was never seen before may leave its pictures; a room has hundreds of objects.
  EXPECT_LT(engine::Object::living(), before + 20);
}

TEST_F(Room, TheCoinsOfACatchCarryExactlyWhatItPays) {
  pass(6);
  auto* coins = room_->scene()->find<GoldIconLayer>();
  int64_t flying = 0;
  for (int total : {70, 5, 100000}) {
    FishSprite* fish = nullptr;
    for (const auto& each : room_->fishLayer()->live()) {
      if (each->checkValid()) fish = each.get();
    }
    ASSERT_TRUE(fish);
    CatchResult result;
    result.chair = g_GlobalUnits.chair;
    result.cannon = 5;
    result.count = 1;
    result.total = total;
    result.fish[0] = {fish->mainId, fish->subId};
    room_->onDataEvent(GameAnswer::Catch, &result, result.size());
    flying += total;
    EXPECT_EQ(coins->getTotalScore(g_GlobalUnits.chair), flying);
  }
}

TEST_F(Room, ABombPaysAllItsFishWithAsManyCoinsAsTheSeaCanBear) {
  for (int s = 0; s < 60 && room_->fishLayer()->live().size() <= 20; ++s) pass(1);
  CatchResult result;
  result.chair = g_GlobalUnits.chair;
  result.cannon = 5;
  for (const auto& fish : room_->fishLayer()->live()) {
    result.fish[result.count++] = {fish->mainId, fish->subId};
    result.total += fish->life * result.cannon;
  }
  ASSERT_GT(result.count, 20);
  room_->onDataEvent(GameAnswer::Catch, &result, result.size());
  auto* coins = room_->scene()->find<GoldIconLayer>();
  EXPECT_EQ(coins->getTotalScore(g_GlobalUnits.chair), result.total);
  EXPECT_LT(coins->live().size(), 260u);
}

TEST_F(Room, TheCannonRestsUnderAWindowButNotUnderAMessage) {
  sitAlone();
  auto shots = [this] {
    pass(0.5f);
    int first = Table::m_wMaxShotID;
    pass(1);
    return Table::m_wMaxShotID - first;
  };
  auto restsUnderAWindow = [&] {
    PopDialog::createSimpleMsg("A message");
    EXPECT_GT(shots(), 0);
    StoreDialog* store = StoreDialog::open();
    EXPECT_EQ(shots(), 0);
    store->destroy();
    EXPECT_GT(shots(), 0);
    DrillLayer* drill = DrillLayer::create();
    room_->scene()->add(drill);
    EXPECT_EQ(shots(), 0);
    drill->destroy();
    EXPECT_GT(shots(), 0) << "the cannon goes on when a page has closed";
  };
  room_->display()->UpdateAutoFire(true);
  restsUnderAWindow();
  room_->display()->UpdateAutoFire(false);
  EXPECT_EQ(shots(), 0);
  press(kOpenSea);
  restsUnderAWindow();
  room_->display()->SetJinPao(true);
  EXPECT_EQ(shots(), 0);
  room_->display()->SetJinPao(false);
  EXPECT_GT(shots(), 0) << "the finger has held on through the ban";
  Dialog* window = PopDialog::createOk("", {});
  release(kOpenSea);
  pass(1);
  window->destroy();
  EXPECT_EQ(shots(), 0) << "the finger has lifted meanwhile";
}

// The server pays when the wheel begins to turn.
TEST_F(Room, TheNumberBelowAWindowDoesntTellWhatItsWheelWillBring) {
  sitAlone();
  pass(1);
  int64_t before = server().getRealScore();
  Dialog* window = PopDialog::createOk("", {});
  server().UpdateServerScore(5000, false);
  pass(1);
  EXPECT_EQ(shownScore(), std::to_string(before));
  window->destroy();
  pass(1);
  EXPECT_EQ(shownScore(), std::to_string(before + 5000));
}

// The window leads out of the room, so the player has to see the reward before.
TEST_F(Room, AStagesRewardReachesTheNumberBelowItsWindow) {
  sitAlone();
  TollLayerFinish* window = TollLayerFinish::create();
  room_->scene()->add(window);
  server().UpdateServerScore(5000, false);
  pass(1);
  window->keyPressed(engine::Key::Back);
  pass(0.5f);
  EXPECT_EQ(shownScore(), std::to_string(server().getRealScore()));
}

TEST_F(Room, ALockedFishIsLeftAloneWhileAGameCoversTheSea) {
  sitAlone();
  room_->setSkillStatus(SkillKind::kLock, true);
  const FishSprite* locked = nullptr;
  for (int s = 0; s < 60 && !locked; ++s) {
    pass(1);
    Vec2 place;
    for (const auto& fish : room_->fishLayer()->live()) {
      if (fish->life >= 10 && engine::Rect(268, 200, 600, 300).contains(fish->position()))
        place = fish->position();
    }
    if (place != Vec2{}) tap(place);
    locked = room_->display()->getLockFishSprite();
  }
  ASSERT_TRUE(locked);
  int first = Table::m_wMaxShotID;
  pass(0.5f);
  EXPECT_GT(Table::m_wMaxShotID, first);
  press({locked->position().x < 568 ? 868.0f : 268.0f, 400});
  pass(0.5f);
  ASSERT_EQ(room_->display()->getLockFishSprite(), locked);
  Vec2 way = locked->position() - room_->gunLayer()->GetSelfBasePoint();
  float off = std::atan2(way.x, way.y) - room_->gunLayer()->getAngel(g_GlobalUnits.chair);
  EXPECT_NEAR(std::remainder(off, 2 * std::numbers::pi_v<float>), 0, 0.1)
      << "a held finger shoots at the locked fish, too";
  release({});
  first = Table::m_wMaxShotID;
  Table::m_bOx = true;
  pass(0.5f);
  EXPECT_EQ(Table::m_wMaxShotID, first);
}

TEST_F(Room, TheLockWaitsForAFishThatComesButNotForOneThatHasSwumOff) {
  const engine::Rect screen = {0, 0, 1136, 640};
  std::set<std::pair<int, int>> seen;
  for (int s = 0; s < 90; ++s) {
    pass(1);
    for (const auto& fish : room_->fishLayer()->live()) {
      if (!fish->checkValid() || fish->life < 10) continue;
      std::pair id(fish->mainId, fish->subId);
      bool isSeen = screen.contains(fish->position());
      if (isSeen) seen.insert(id);
      EXPECT_EQ(room_->findLockFish(id.first, id.second) == fish, isSeen || !seen.contains(id))
          << fish->trackId << " at " << fish->position().x << ", " << fish->position().y;
    }
  }
}

TEST_F(Room, SmallFishDontHideALargeOneFromTheLock) {
  for (int s = 0; s < 30; ++s) {
    pass(1);
    for (const auto& fish : room_->fishLayer()->live()) {
      if (!fish->checkValid() || fish->life < 10) continue;
      const auto& middle = fish->GetCurrentPoints().front();
      const FishSprite* found =
          room_->findLockFish(Vec2{static_cast<float>(middle.x), static_cast<float>(middle.y)});
      ASSERT_TRUE(found);
      ASSERT_GE(found->life, 10);
    }
  }
}

TEST_F(Room, ABannedCannonIsSilentForTenSeconds) {
  sitAlone();
  pass(1);
  int first = Table::m_wMaxShotID;
  uint16_t caster = 1 - g_GlobalUnits.chair;
  room_->SendSkill(caster, g_GlobalUnits.chair, SkillKind::kCannonBan);
  pass(9.7f);
  tap(kOpenSea);
  EXPECT_EQ(Table::m_wMaxShotID, first);
  pass(0.6f);
  tap(kOpenSea);
  EXPECT_EQ(Table::m_wMaxShotID, first + 1);
}

TEST_F(Room, AnOpenPanelHearsOfTheUnlockAndOffersTheNextCannon) {
  RoomPrices::cannons.push_back({12000, 1, 0, 0});
  RoomPrices::cannons.push_back({15000, 1, 0, 0});
  LockPassLayer* panel = LockPassLayer::create();
  panel->setLockCannon(10000);
  panel->setSocketSink(room_.get());
  room_->scene()->add(panel, 0, LockPassLayer::kTag);
  pass(1);
  engine::Widget* list = panel->find<LayoutGroup>()->root();
  auto first = [&] { return list->get("Num_Cannon")->shownText(); };
  ASSERT_EQ(first(), "12000");
  tap(list->get("Cell")->toScreen({80, 150}));
  pass(1);
  EXPECT_EQ(first(), "15000");
}

TEST_F(Room, TheWishDragonIsAskedOnceForEachWish) {
  WishDragonHelper* dragon = WishDragonHelper::share();
  sitAlone();
  int64_t gold = server().getRealScore();
  for (int i = 0; i < 13; ++i) dragon->CheckAddShotCount(100);
  EXPECT_EQ(server().getRealScore(), gold + 2000);
  EXPECT_EQ(dragon->GetWishDragonCount(), 1);
  EXPECT_TRUE(BaseViewLayer::m_bWishDragon);
  pass(10);
  EXPECT_FALSE(BaseViewLayer::m_bWishDragon);
}

TEST_F(Room, WhatIsCelebratedGoesByItself) {
  sitAlone();
  pass(2);
  DailyTaskDoneRecord done;
  done.toll = 1;
  done.task.iReward = 50;
  ::tell(done);
  EXPECT_TRUE(room_->scene()->find<AniTaskFinish>());
  pass(8);
  EXPECT_FALSE(room_->scene()->find<AniTaskFinish>());
  for (auto kind : {GoodEffect::kGreat, GoodEffect::kFantastic}) {
    GoodEffect* praise = GoodEffect::create();
    room_->display()->add(praise, 1000);
    praise->display(kind, 1200);
    pass(4.5f);
    EXPECT_FALSE(room_->scene()->find<GoodEffect>());
  }
  EXPECT_EQ(engine::Log::errors(), 0);
}

TEST_F(Room, ASkillMayBeWonWhileTheNextRoomIsStillBuilt) {
  room_ = SingleGameLayer::open(2);
  SocketSink::g_pSocketSink->UpdateFreeFlag();
  engine::Director::replaceScene(room_->scene());
  pass(1);
  EXPECT_EQ(engine::Director::runningScene(), room_->scene());
  EXPECT_TRUE(room_->display());
}
