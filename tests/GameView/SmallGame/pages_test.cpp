#include <gtest/gtest.h>

#include <algorithm>
#include <random>
#include <string>

#include "GameView/SmallGame/CasinoPage.h"
#include "GameView/SmallGame/list/Games.h"
#include "app/bridge/ShellCommands.h"
#include "core/DateHelper.h"
#include "engine/base/Log.h"
#include "engine/shell/Shell.h"
#include "engine/ui/DigitText.h"
#include "server/FishesManageServer.h"
#include "server/player/Debts.h"
#include "support/Stage.h"

using engine::Director;
using engine::Touches;

namespace {

// One of the casino's games, played by a monkey: it taps anywhere, at any moment.
class CasinoMonkey : public Stage, public testing::WithParamInterface<int> {
 protected:
  // The monkey finds the store, too, but the phone's shop sells him nothing.
  CasinoMonkey() {
    auto refuse = [](int command, const std::string&) {
      if (command == ShellCommand::Pay) engine::Shell::callBack(ShellAnswer::NotPaid, "");
    };
    engine::Shell::connect(refuse, {});
  }
  ~CasinoMonkey() override { engine::Shell::connect({}, {}); }

  static int64_t gold() { return FishSpace::FishesManageServer::share(true)->getRealScore(); }
  CasinoPage* page() { return scene_->find<CasinoPage>(); }
  int below(int n) { return static_cast<int>(random_() % static_cast<unsigned>(n)); }
  // Whether the node, or one below it, shows that number.
  static bool shows(const engine::Node* node, int64_t number) {
    if (node->shownText() == std::to_string(number)) return true;
    return std::any_of(node->children().begin(), node->children().end(),
                       [&](const auto& child) { return shows(child.get(), number); });
  }
  engine::Vec2 somewhere() { return {static_cast<float>(below(1136)), static_cast<float>(below(640))}; }

  std::mt19937 random_{1};
};

}  // namespace

// The monkey leaves at any moment, and comes back. No table owes him anything once he has left.
TEST_P(CasinoMonkey, BreaksNothingAndLosesNothing) {
  constexpr int kTouches = 2000;
  DateHelper::share()->setWebTime(static_cast<uint32_t>(engine::Clock::now().seconds));
  FishSpace::FishesManageServer::share(true)->UpdateServerScore(5000000000, false);
  int visits = 0;
  for (int touches = 0; touches < kTouches; ++touches) {
    if (!page()) {
      EXPECT_EQ(Debts::owed("FruitRing") + Debts::owed("Slots") + Debts::owed("AnimalWheel") +
                    Debts::owed("SuperCar"),
                0)
          << "after " << touches << " touches";
      layer_->add(miniGame(GetParam()).open());
      EXPECT_TRUE(shows(page(), gold())) << "after " << touches << " touches";
      ++visits;
    }
    engine::Vec2 point = somewhere();
    press(point);
    if (below(8) == 0) pass(0.5f);
    release(point);
    if (below(12) == 0) Director::pressKey(engine::Key::Back);
    pass(below(10) ? 0.1f : 2);
  }
  EXPECT_GT(visits, 10);
  EXPECT_GE(gold(), 0);
  EXPECT_EQ(engine::Log::errors(), 0);
}

// A second tap on the button that opens a game lands on the game's page, and must not bet there.
TEST_P(CasinoMonkey, MakesNoBetWhileTheGameOpens) {
  constexpr int kTaps = 3;      // while the page is new
  constexpr float kRound = 40;  // s; no game's round takes longer
  FishSpace::FishesManageServer::share(true)->UpdateServerScore(5000000, false);
  int64_t before = gold();
  layer_->add(miniGame(GetParam()).open());
  for (int i = 0; i < kTaps; ++i) tap(somewhere());
  pass(kRound);
  EXPECT_EQ(gold(), before);
}

INSTANTIATE_TEST_SUITE_P(Game, CasinoMonkey, testing::Values(1, 2, 4, 6, 8, 9));
