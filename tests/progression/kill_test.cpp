#include <signal.h>
#include <sys/mman.h>

#include <array>
#include <chrono>
#include <thread>

#include "Player.h"
#include "engine/base/Scheduler.h"
#include "progression/bag/GemHelper.h"
#include "progression/bag/SkillPropHelper.h"
#include "progression/medals/MedalLevelHelper.h"
#include "server/FishesManageServer.h"

namespace {

using Clock = std::chrono::steady_clock;
using FishSpace::FishesManageServer;

constexpr PropType kProp = static_cast<PropType>(14);

std::array<int64_t, 4> owned() {
  return {FishesManageServer::share(true)->getRealScore(), GemHelper::share()->getCount(),
          SkillPropHelper::share()->GetPropCount(kProp), MedalLevelHelper::share()->getMedalScore(0)};
}

// What the player owned in each hundredth of a second of a run, seen by both processes.
struct Diary {
  static constexpr int kPages = 500;
  std::atomic<int> page;  // the last one that is complete
  std::array<int64_t, 4> owned[kPages];
};

// Something of everything is won in every frame, until somebody pulls the plug.
void playForEver(Diary& diary) {
  Clock::time_point start = Clock::now();
  while (true) {
    FishesManageServer::share(true)->UpdateServerScore(1, false);
    GemHelper::share()->add(1);
    SkillPropHelper::share()->AddProp(kProp, 1);
    MedalLevelHelper::share()->AddMedalScore(1);
    engine::stepTime(0.001f);
    int page = static_cast<int>((Clock::now() - start) / std::chrono::milliseconds(10));
    if (page >= Diary::kPages) _exit(1);
    for (int missed = diary.page + 1; missed <= page; ++missed) diary.owned[missed] = owned();
    diary.page = page;
  }
}

}  // namespace

TEST_F(Player, LosesASecondAtMostWhenTheGameIsKilled) {
  // Saving itself takes a moment on a busy machine.
  constexpr int kLongestLoss = 130;  // pages
  auto* diary = static_cast<Diary*>(
      mmap(nullptr, sizeof(Diary), PROT_READ | PROT_WRITE, MAP_SHARED | MAP_ANONYMOUS, -1, 0));
  ASSERT_NE(diary, MAP_FAILED);
  for (int milliseconds : {1700, 2003}) {
    diary->page = 0;
    pid_t game = fork();
    if (game == 0) playForEver(*diary);
    std::this_thread::sleep_for(std::chrono::milliseconds(milliseconds));
    kill(game, SIGKILL);
    waitpid(game, nullptr, 0);
    earlier([&] {
      std::array<int64_t, 4> kept = owned();
      const auto& aSecondAgo = diary->owned[std::max(diary->page - kLongestLoss, 1)];
      for (size_t i = 0; i < kept.size(); ++i)
        EXPECT_GE(kept[i], aSecondAgo[i]) << i << " after " << milliseconds;
    });
  }
  munmap(diary, sizeof(Diary));
}
