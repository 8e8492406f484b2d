#include <cmath>

#include "engine/scene/DigitLabel.h"
#include "room/fish/CardinalRotation.h"
#include "server/FishesManageServer.h"
#include "support/Stage.h"
#include "ui/numbers/GameScoreProxy.h"
#include "ui/numbers/LabelColor.h"
#include "ui/numbers/NumberHelper.h"
#include "ui/numbers/NumberScroll.h"
#include "ui/unused/TouchMenu.h"

using namespace engine;

namespace {

class ScoreTest : public Stage {
 protected:
  DigitLabel* label(const std::string& text) {
    DigitLabel* label = DigitLabel::create(text, "", 10, 10, '0');
    layer_->add(label);
    return label;
  }
};

struct Ends : Object {
  int count = 0;
  void ended() { ++count; }
  void chosen(Node*) { ++count; }
};

}  // namespace

TEST_F(ScoreTest, RollsToTheExactEnd) {
  DigitLabel* number = label("0");
  NumberScroll* roll = NumberScroll::create(number, 0, 123456789, 1);
  pass(0.2f);
  EXPECT_EQ(number->text(), "0");  // it waits for run()
  roll->run();
  pass(0.5f);
  EXPECT_GT(std::stol(number->text()), 50000000);
  EXPECT_LT(std::stol(number->text()), 70000000);
  pass(0.6f);
  EXPECT_EQ(number->text(), "123456789");
  EXPECT_TRUE(number->children().empty());
}

TEST_F(ScoreTest, FollowsEveryLabelOfItsType) {
  DigitLabel* first = label("100");
  DigitLabel* second = label("100");
  DigitLabel* other = label("7");
  GameScoreProxy* scores = GameScoreProxy::share();
  scores->addLabelAtlas(kSeatScore, first);
  scores->addLabelAtlas(kSeatScore, second);
  scores->addLabelAtlas(emType(2), other);
  scores->addScore(kSeatScore, 500);
  scores->addScore(kSeatScore, -50);
  pass(2 * kFrame);
  EXPECT_EQ(first->text(), "550");
  EXPECT_EQ(second->text(), "550");
  EXPECT_EQ(other->text(), "7");
  EXPECT_EQ(scores->getScore(kSeatScore), 550);
  EXPECT_EQ(scores->getScore(kPearls), 0);
}

TEST_F(ScoreTest, ABurstRaisesTheScoreAndCallsBackUnlessNobodyIsThereAnyMore) {
  DigitLabel* gold = label("10");
  GameScoreProxy* scores = GameScoreProxy::share();
  scores->addLabelAtlas(kSeatScore, gold);
  Ref<Ends> ends = new Ends;
  scores->flyScore(kSeatScore, 0, true, {ends.get(), &Ends::ended});
  EXPECT_EQ(ends->count, 1);

  scores->flyScore(kSeatScore, 1000, false, {ends.get(), &Ends::ended});
  pass(1);
  EXPECT_EQ(gold->text(), "10");
  EXPECT_EQ(ends->count, 1);
  pass(1.6f);
  EXPECT_EQ(ends->count, 2);

  // Whatever the label has missed, it shows what the player has.
  auto* server = FishSpace::FishesManageServer::share(true);
  server->UpdateServerScore(5000, false);
  scores->flyScore(kSeatScore, 1000, true, {ends.get(), &Ends::ended});
  pass(1);
  EXPECT_EQ(gold->text(), std::to_string(server->getRealScore()));
  scores->stopCallback(ends.get());
  pass(2);
  EXPECT_EQ(ends->count, 2);
}

TEST_F(ScoreTest, ATouchMenuBearsATrembleAndNoDrag) {
  Ref<Ends> ends = new Ends;
  Node* picture = Node::create();
  picture->setSize({100, 100});
  MenuItem* item = MenuItem::create(picture, nullptr, nullptr, {ends.get(), &Ends::chosen});
  TouchMenu* menu = TouchMenu::create({item});
  menu->setPosition({300, 300});
  layer_->add(menu);
  auto drag = [this](float away, float back) {
    press({300, 300});
    move({300 + away, 300});
    move({300 + back, 300});
    release({300 + back, 300});
  };
  drag(10, 10);
  EXPECT_EQ(ends->count, 1);
  drag(11, 11);
  EXPECT_EQ(ends->count, 1);
  drag(40, 5);  // back on the item the touch counts again
  EXPECT_EQ(ends->count, 2);
}

TEST_F(ScoreTest, ASwitchedOffSceneMenuOpensNothing) {
  Ref<Ends> ends = new Ends;
  Node* picture = Node::create();
  picture->setSize({100, 100});
  SceneMenu* menu =
      SceneMenu::create({MenuItem::create(picture, nullptr, nullptr, {ends.get(), &Ends::chosen})});
  menu->setPosition({300, 300});
  layer_->add(menu);
  press({300, 300});
  menu->setEnabled(false);
  release({300, 300});
  EXPECT_EQ(ends->count, 0);
}

TEST_F(ScoreTest, AFishTurnsTheShortWayAndEndsOnItsLastPoint) {
  Node* fish = Node::create();
  layer_->add(fish);
  CardinalRotation* way = CardinalRotation::create();
  constexpr FishSpace::TrackPoint kTrack[] = {{-10, 5, 350}, {90, 55, 10}};
  EXPECT_FALSE(way->init({kTrack, 1}, {}, 1));
  ASSERT_TRUE(way->init(kTrack, {10, -5}, 0.5f));
  fish->run(way);
  pass(0.5f);
  EXPECT_NEAR(std::fmod(fish->rotation(), 360), 180, 2);
  EXPECT_NEAR(fish->position().x, 50, 3);
  pass(0.6f);
  EXPECT_EQ(fish->position(), (Vec2{100, 50}));
  EXPECT_EQ(fish->rotation(), 190);
}

TEST_F(ScoreTest, ALineOfSeveralColoursHasNoGaps) {
  LabelColor* line = LabelColor::create();
  line->setLabelInfo({{{255, 0, 0}, "old"}});
  line->setLabelInfo({{{255, 0, 0}, "Ann"}, {{0, 255, 0}, " won "}, {{0, 0, 255}, "500"}});
  ASSERT_EQ(line->children().size(), 3u);
  float x = 0;
  for (const auto& piece : line->children()) {
    EXPECT_FLOAT_EQ(piece->position().x, x);
    x += piece->size().width;
  }
  EXPECT_FLOAT_EQ(line->size().width, x);
  EXPECT_GT(x, 0);
}
