#include "server/player/Debts.h"

#include <signal.h>

#include <chrono>
#include <thread>

#include "engine/base/Scheduler.h"
#include "progression/LonePlayer.h"
#include "server/FishesManageServer.h"
#include "server/player/UserScoreStatus.h"

namespace {

constexpr const char* kCard = "Card";
constexpr int64_t kStake = 100;

FishSpace::FishesManageServer& server() {
  return *FishSpace::FishesManageServer::share(true);
}

int64_t gold() {
  return server().getRealScore();
}

}  // namespace

TEST_F(LonePlayer, GetsWhatTheGameOwedAtTheNextStartOnce) {
  earlier([] {
    int64_t before = gold();
    server().UpdateServerScore(-kStake, true);
    Debts::owe(kCard, 900, 42);
    Debts::owe("Wheel", 50);
    Debts::owe("Wheel", 0);
    EXPECT_EQ(Debts::payPart(kCard, 200), 200);
    EXPECT_EQ(Debts::owed(kCard), 700);
    EXPECT_EQ(gold(), before + 100);
  });
  earlier([] {
    EXPECT_EQ(gold(), 2800);
    std::vector<Debts::Debt> paid = Debts::takePaid();
    ASSERT_EQ(paid.size(), 1u);
    EXPECT_EQ(paid[0].gold, 700);
    EXPECT_EQ(paid[0].text, 42);
    EXPECT_TRUE(Debts::takePaid().empty());
    EXPECT_EQ(Debts::pay(kCard), 0);
  });
  EXPECT_EQ(gold(), 2800);
  EXPECT_TRUE(Debts::takePaid().empty());
}

TEST_F(LonePlayer, LosesNoStakeWhenTheGameIsKilledInTheMiddle) {
  earlier([] { gold(); });
  for (int milliseconds : {1300, 1301, 2303}) {
    pid_t game = fork();
    if (game == 0) {
      while (true) {
        server().UpdateServerScore(-kStake, true);
        Debts::owe(kCard, kStake);
        engine::stepTime(0.001f);
        Debts::pay(kCard);
        engine::stepTime(0.001f);
      }
    }
    std::this_thread::sleep_for(std::chrono::milliseconds(milliseconds));
    kill(game, SIGKILL);
    waitpid(game, nullptr, 0);
    earlier([] { EXPECT_EQ(gold(), 2000); });
  }
}
