#include <random>

#include "GameView/SmallGame/oxtap/GameOxView.h"
#include "Room.h"
#include "core/ScriptWords.h"
#include "engine/base/Log.h"
#include "engine/ui/Widget.h"
#include "server/player/Debts.h"
#include "server/sea/FishTask.h"

using engine::Vec2;
using FishSpace::FishTask;

namespace {

constexpr Vec2 kLastCard = {868, 330};
constexpr Vec2 kTapButton = {568, 150};

class CardFish : public Room {
 protected:
  GameOxView* game() { return room_->scene()->find<GameOxView>(); }

  void catchOne() {
    const ScriptValues kind(std::to_string(int{FishTask::kCardFish}));
    ScriptWords::doGive("fish", kind);
    for (int s = 0; s < 30 && !game(); ++s) {
      ScriptWords::doGive("catch", kind);
      pass(1);
    }
    ASSERT_TRUE(game());
  }
  // The gold that the number in the middle shows.
  int64_t tapped() {
    auto* number = game()->find<engine::Widget>()->get("Num_Win");
    return number->isVisible() ? std::stoll(number->shownText()) : 0;
  }
};

}  // namespace

// A monkey taps, and leaves the room at any moment. What he has tapped is his, however he goes.
TEST_F(CardFish, LosesNothingToAMonkey) {
  constexpr int kTouches = 2000;
  std::mt19937 random{1};
  auto below = [&random](int n) { return static_cast<int>(random() % static_cast<unsigned>(n)); };
  int64_t before = 0;
  int64_t won = 0;
  int games = 0;
  for (int touches = 0; touches < kTouches; ++touches) {
    if (!game()) {
      EXPECT_EQ(Debts::owed("CardHand"), 0) << "after " << touches << " touches";
      EXPECT_GE(server().getRealScore(), before + won) << "after " << touches << " touches";
      before = server().getRealScore();
      ASSERT_NO_FATAL_FAILURE(catchOne());
      ++games;
    }
    won = tapped();
    Vec2 anywhere = {static_cast<float>(below(1136)), static_cast<float>(below(640))};
    tap(below(4) ? kTapButton : below(4) ? kLastCard : anywhere);
    pass(0.05f * static_cast<float>(below(4)));
    if (below(150) == 0) enterRoom(1 + below(3));
  }
  EXPECT_GT(games, 10);
  EXPECT_EQ(engine::Log::errors(), 0);
}
