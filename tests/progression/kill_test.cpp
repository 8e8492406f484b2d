#include <signal.h>
#include <sys/mman.h>

#include <array>
#include <chrono>
#include <thread>

#include "LonePlayer.h"
#include "StandIn.h"
#include "engine/base/Scheduler.h"
#include "net/service/GameService.h"
#include "progression/bag/GemHelper.h"
#include "progression/bag/SkillPropHelper.h"
#include "progression/giftcodes/GiftCodeService.h"
#include "progression/medals/MedalLevelHelper.h"
#include "server/FishesManageServer.h"
#include "server/player/Debts.h"

namespace {

using Clock = std::chrono::steady_clock;
using FishSpace::FishesManageServer;

constexpr PropType kProp = static_cast<PropType>(14);

int64_t gold() {
  return FishesManageServer::share(true)->getRealScore();
}

// Things of which this player only gets more.
std::array<int64_t, 3> owned() {
  return {GemHelper::share()->getCount(), SkillPropHelper::share()->GetPropCount(kProp),
          MedalLevelHelper::share()->getMedalScore(0)};
}

// What the player owned in each hundredth of a second of a run, seen by both processes.
struct Diary {
  static constexpr int kPages = 500;
  static constexpr int kMostGems = 1'000'000;
  std::atomic<int> page;  // the last one that is complete
  std::array<int64_t, 3> owned[kPages];
  int64_t gold[kMostGems];  // at each number of gems
};

// All four seats fire at a full sea, and each step also brings a gem, a prop and a medal point, until the
// process is killed.
void playForEver(Diary& diary) {
  StandIn::startGame();
  FishesManageServer::share(true)->UpdateServerScore(1'000'000, false);
  StandIn room;
  room.enterRoom(1);
  room.setPace(10, 3);
  room.setFish(40);
  for (int i = 0; i < 40; ++i) room.step();  // the first shots load files, which takes time
  Clock::time_point start = Clock::now();
  while (true) {
    room.step();
    GemHelper::share()->add(1);
    SkillPropHelper::share()->AddProp(kProp, 1);
    MedalLevelHelper::share()->AddMedalScore(1);
    diary.gold[owned()[0] % Diary::kMostGems] = gold();
    int page = static_cast<int>((Clock::now() - start) / std::chrono::milliseconds(10));
    if (page >= Diary::kPages) _exit(1);
    for (int missed = diary.page + 1; missed <= page; ++missed) diary.owned[missed] = owned();
    diary.page = page;
  }
}

}  // namespace

TEST_F(LonePlayer, LosesASecondAtMostWhenTheGameIsKilled) {
  // Saving itself takes a moment on a busy machine.
  constexpr int kLongestLoss = 130;  // pages
  auto* diary = static_cast<Diary*>(
      mmap(nullptr, sizeof(Diary), PROT_READ | PROT_WRITE, MAP_SHARED | MAP_ANONYMOUS, -1, 0));
  ASSERT_NE(diary, MAP_FAILED);
  for (int lastPage : {kLongestLoss + 40, kLongestLoss + 70}) {
    diary->page = 0;
    pid_t game = fork();
    if (game == 0) playForEver(*diary);
    while (diary->page < lastPage) std::this_thread::sleep_for(std::chrono::milliseconds(1));
    kill(game, SIGKILL);
    waitpid(game, nullptr, 0);
    earlier([&] {
      std::array<int64_t, 3> kept = owned();
      const auto& aSecondAgo = diary->owned[diary->page - kLongestLoss];
      for (size_t i = 0; i < kept.size(); ++i) {
        EXPECT_GT(aSecondAgo[i], 0) << i;
        EXPECT_GE(kept[i], aSecondAgo[i]) << i << " on page " << lastPage;
      }
      // The gold has to be of the same moment as the gems. A card fish whose hand was still being played has
      // paid at this start.
      int64_t keptGold = gold();
      for (const Debts::Debt& debt : Debts::takePaid()) keptGold -= debt.gold;
      EXPECT_EQ(keptGold, diary->gold[kept[0]]) << "on page " << lastPage;
    });
  }
  munmap(diary, sizeof(Diary));
}

TEST_F(LonePlayer, HasAGiftCodeOrWhatItBringsWhenTheGameIsKilled) {
  constexpr int kGems = 20;
  for (int milliseconds = 0; milliseconds < 60; milliseconds += 3) {
    std::filesystem::remove(engine::Files::writablePath() + "GemHelper.dat");
    save("GiftCodes.txt", "CORALREEF234 500 20\n");
    int started[2];
    ASSERT_EQ(pipe(started), 0);
    pid_t game = fork();
    if (game == 0) {
      GameService::standIn();
      GemHelper::share();
      FishesManageServer::share(true);
      GiftCodeService::share()->ask("CORALREEF234");
      write(started[1], "", 1);
      while (true) {
        engine::stepTime(1.0f / 60);
        engine::Files::saveDue();
        std::this_thread::sleep_for(std::chrono::milliseconds(1));
      }
    }
    char none;
    ASSERT_EQ(read(started[0], &none, 1), 1);
    std::this_thread::sleep_for(std::chrono::milliseconds(milliseconds));
    kill(game, SIGKILL);
    waitpid(game, nullptr, 0);
    for (int end : started) close(end);
    engine::Files::setWritablePath(engine::Files::writablePath());  // the next start
    earlier([&] {
      bool isCodeLeft = !engine::Files::read(engine::Files::writablePath() + "GiftCodes.txt").empty();
      EXPECT_EQ(GemHelper::share()->getCount(), isCodeLeft ? 0 : kGems) << "after " << milliseconds << " ms";
    });
  }
}
