// The card table as its player sees it.

#include "cardgame/Hands.h"
#include "cardgame/table/CardGameLayer.h"
#include "cardgame/table/HandFan.h"
#include "core/ScriptWords.h"
#include "engine/base/Random.h"
#include "engine/ui/DigitText.h"
#include "server/FishesManageServer.h"
#include "server/player/Debts.h"
#include "support/Stage.h"

using namespace engine;
using namespace KVCardGame;

namespace {

constexpr int64_t kMuchGold = 5'000'000'000;

class CardScreen : public Stage {
 protected:
  static int64_t gold() { return FishSpace::FishesManageServer::share(true)->getRealScore(); }
  static int64_t owed() { return Debts::owed("CardGame"); }

  CardGameLayer* open(int room, int64_t gold) {
    FishSpace::FishesManageServer::share(true)->UpdateServerScore(gold - CardScreen::gold(), true);
    auto* table = CardGameLayer::create();
    table->SetTotalGold(gold);
    table->setRoom(room);
    layer_->add(table);
    table_ = table;
    return table;
  }
  Widget* widget(const std::string& name) { return table_->find<TouchGroup>()->find<Widget>()->get(name); }
  int64_t number(const std::string& name) { return std::stoll(widget(name)->shownText()); }
  bool click(const std::string& name) {
    Widget* button = widget(name);
    if (!button->isShown() || !button->isEnabled()) return false;
    tap(button->parent()->toScreen(button->position()));
    return true;
  }
  // Lets the game play until it shows the widget.
  void playTo(const std::string& name) {
    for (int seconds = 0; seconds < 600 && !widget(name)->isShown(); ++seconds) {
      click("Button_Start");
      click("Button_Call1");
      click("Button_Hungup");
      pass(1);
    }
    ASSERT_TRUE(widget(name)->isShown()) << name;
  }
  // Plays until the last card, when the result is taken or owed.
  void playOut(int64_t before) {
    playTo("Panel_HungUp");
    for (int steps = 0; steps < 20'000 && gold() == before && owed() == 0; ++steps) pass(kFrame);
  }

  Ref<CardGameLayer> table_;
};

}  // namespace

TEST_F(CardScreen, PlaysHandAfterHandAndAgreesWithTheServer) {
  open(3, kMuchGold);
  for (int hand = 0; hand < 2; ++hand) {
    int64_t before = gold();
    playTo("Button_Continue");
    EXPECT_NE(gold(), before);
    EXPECT_EQ(owed(), 0);
    pass(2);  // while the label counts up
    EXPECT_EQ(dynamic_cast<DigitText*>(widget("AtlasLabel_Gold"))->text(), std::to_string(gold()));
    ASSERT_TRUE(click("Button_Continue"));
  }
}

TEST_F(CardScreen, OwesOrTakesTheResultWithTheLastCardAndPaysItOnce) {
  for (int seed = 1; seed <= 4; ++seed) {
    Random::seed(seed);
    open(1, kMuchGold);
    playOut(kMuchGold);
    int64_t result = gold() + owed();
    ASSERT_NE(result, kMuchGold);
    if (seed % 2) {
      playTo("Button_Continue");
    } else {
      table_->removeFromParent();  // the player is gone before he has seen the result
    }
    EXPECT_EQ(gold(), result);
    EXPECT_EQ(owed(), 0);
    table_->removeFromParent();
    EXPECT_EQ(gold(), result);
  }
}

TEST_F(CardScreen, CountsAPurchaseAlsoBetweenTheLastCardAndTheResult) {
  constexpr int64_t kBought = 3'000'000'000;
  int losses = 0;
  for (int seed = 1; seed <= 3; ++seed) {
    Random::seed(seed);
    open(1, 1000);  // less than a hand can cost
    playOut(1000);
    int64_t result = gold() + owed();
    ScriptWords::doGive("gold", ScriptValues(std::to_string(kBought)));
    playTo("Button_Continue");
    if (result < 1000) {
      ++losses;
      EXPECT_EQ(number("AtlasLabel_Account_User_Fail") + number("AtlasLabel_Fee"), 1000 - result);
    }
    pass(2);
    EXPECT_EQ(gold(), result + kBought);
    EXPECT_EQ(dynamic_cast<DigitText*>(widget("AtlasLabel_Gold"))->text(), std::to_string(gold()));
    table_->removeFromParent();
  }
  EXPECT_GT(losses, 0);
}

TEST_F(CardScreen, AsksBeforeAHandIsLeftAndTakesWhatItSaid) {
  open(2, 100'000);
  while (!click("Button_Start")) pass(1);
  Random::seed(4);
  playTo("Button_Call2");
  ASSERT_TRUE(click("Button_Back"));
  Vec2 stay = widget("Button_Alert_Cancle")->toScreen({});
  tap(stay);
  EXPECT_FALSE(widget("Panel_Alert")->isVisible());
  tap(stay);
  EXPECT_TRUE(widget("Button_Call2")->isShown()) << "the second tap must not bid";
  Director::pressKey(Key::Back);
  pass(kFrame);
  EXPECT_EQ(dynamic_cast<DigitText*>(widget("AtlasLabel_Alert_Gold"))->text(), "6200");
  ASSERT_TRUE(click("Button_Alert_Sure"));
  EXPECT_EQ(gold(), 93'800);
  EXPECT_FALSE(table_->isRunning());
}

TEST_F(CardScreen, ASecondTapOnTheRoomStartsNoHand) {
  open(1, kMuchGold);
  Vec2 start = widget("Button_Start")->toScreen({});
  for (int seed = 1; seed <= 8; ++seed) {  // with some seeds both table-mates sit there already
    table_->removeFromParent();
    Random::seed(seed);
    tap(start);  // the room's button was in the same place
    open(1, kMuchGold);
    tap(start);
    EXPECT_FALSE(widget("Image_User_allReady")->isShown()) << seed;
  }
}

// After two missed turns in a row the computer plays for the player, unless he pressed a button in between.
TEST_F(CardScreen, PlaysForWhoIsAwayButNotForWhoPressesAButtonInBetween) {
  for (const std::string between : {"Button_Pass", "Button_Caculate", "Button_Back", ""}) {
    Random::seed(3);
    open(1, kMuchGold);
    int missed = 0;
    bool misses = true;
    for (int steps = 0; steps < 4000 && missed < 3 && !widget("Panel_HungUp")->isVisible(); ++steps) {
      click("Button_Start");
      click("Button_NotCall");
      click("Button_Continue");
      if (!widget("Button_Play")->isShown()) {
        pass(0.5f);
      } else if (misses) {
        while (widget("Button_Play")->isShown()) pass(0.5f);
        ++missed;
        misses = between != "Button_Pass";
        if (misses && !between.empty()) click(between);
        click("Button_Alert_Cancle");
      } else if (click("Button_Pass")) {
        misses = true;
      } else {
        click("Button_Prompt");
        click("Button_Play");
      }
    }
    EXPECT_EQ(widget("Panel_HungUp")->isVisible(), between.empty()) << between << " " << missed;
    table_->removeFromParent();
  }
}

TEST_F(CardScreen, OffersAPlayOnlyToWhoseTurnItIs) {
  Random::seed(1);
  open(1, kMuchGold);
  playTo("Panel_HungUp");
  for (int steps = 0; steps < 300 && !widget("Panel_Account")->isShown(); ++steps) {
    click("Button_Cancle_hungup");
    ASSERT_EQ(widget("Button_Prompt")->isShown(), widget("Image_Clock_User")->isShown());
    click("Button_Hungup");
    pass(0.3f);
  }
}

TEST_F(CardScreen, MatesLosePatienceAndComeBackButPlayWithWhoStarts) {
  using News = TableMates::News;
  struct Ear : Object {
    void hear(News news, int) {
      ++heard[static_cast<int>(news)];
      if (starts && news == News::Full) mates->userReady();
    }
    int count(News news) const { return heard[static_cast<int>(news)]; }
    std::array<int, 5> heard{};
    Ref<TableMates> mates = TableMates::create();
    bool starts = false;
  };
  for (int seed = 1; seed <= 10; ++seed) {
    Random::seed(seed);
    Ref<Ear> ear = new Ear;
    ear->mates->setListener({ear.get(), &Ear::hear});
    layer_->add(ear->mates.get());
    ear->mates->gather();
    pass(60);
    EXPECT_GE(ear->count(News::Left), 2);
    EXPECT_EQ(ear->count(News::AllReady), 0);

    ear->starts = true;
    for (int hand = 1; hand <= 2; ++hand) {
      ear->mates->gather();
      pass(12);
      EXPECT_EQ(ear->count(News::AllReady), hand) << "seed " << seed;
      ear->mates->rest();
      pass(17);
      EXPECT_FALSE(ear->mates->isHere(CardTable::kRight) || ear->mates->isHere(CardTable::kLeft));
    }
  }
}

// No finger stands quite still, and each card shows only a narrow strip.
TEST_F(CardScreen, ATapRaisesOneCardAndAFingerThatMovesOnAllFromTheFirst) {
  Random::seed(1);
  open(1, kMuchGold);
  playTo("Image_Card_Di1");  // the bidding has begun
  pass(1);
  auto* fan = table_->find<HandFan>();
  const Node* second = fan->children()[1].get();
  Vec2 edge = fan->toScreen(second->position() - Vec2{second->size().width / 2, 0});
  struct Case {
    std::vector<float> way;  // x offsets from the edge
    size_t raised;
  } cases[] = {{{-4, 4}, 1}, {{-4, 4, 80}, 3}, {{-4, 80}, 3}, {{4, -4, -40}, 2}};
  for (const Case& test : cases) {
    press(edge + Vec2{test.way.front(), 0});
    for (float x : test.way) move(edge + Vec2{x, 0});
    release(edge + Vec2{test.way.back(), 0});
    EXPECT_EQ(fan->raised().size(), test.raised) << test.way.back();
    fan->raise({});
  }
}

TEST_F(CardScreen, RaisesWhatAFingerTouchesOrALineOfWhatItCrosses) {
  constexpr float kStep = 45;
  struct Case {
    std::string hand;
    int from;  // the cards where the finger lands and lifts, by index
    int to;
    std::string raised;
  } cases[] = {
      {"K 9 4", 1, 1, "9"},
      {"K 9 4", 0, 2, "K 9 4"},
      {"K 7 7 6 5 4 3 3", 1, 6, "7 6 5 4 3"},
      {"K Q 9 4", 3, 1, "Q 9 4"},
  };
  for (const Case& test : cases) {
    Ref<HandFan> fan = HandFan::create();
    CARDLIST hand = CardGameLogic::sharedCardGameLogic()->getSortByGradeDescCards(cards(test.hand));
    fan->lay(hand);
    float first = 568 - kStep * (static_cast<float>(hand.size()) - 1) / 2 - 40;
    Vec2 from = {first + kStep * static_cast<float>(test.from), 130};
    Vec2 to = {first + kStep * static_cast<float>(test.to), 130};
    EXPECT_TRUE(fan->press(from));
    fan->swipe(from, to);
    EXPECT_TRUE(fan->lift());
    EXPECT_EQ(names(fan->raised()), test.raised) << test.hand;
    fan->press(from);
    fan->lift();
    EXPECT_LT(fan->raised().size(), cards(test.raised).size()) << "a second touch lowers the card again";
  }
}
