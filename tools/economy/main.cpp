// Plays the first three months of many players without a screen: for 10, 30 and 60 minutes a day, from timid
// to bold, with all gold that the game gives, and prints whether they get on as they should. Whoever changes
// what the game gives, or costs, runs it again.

#include <sys/mman.h>
#include <sys/wait.h>
#include <unistd.h>

#include <algorithm>
#include <cstdio>
#include <cstdlib>
#include <filesystem>
#include <thread>
#include <vector>

#include "Report.h"
#include "app/App.h"
#include "core/DateHelper.h"
#include "engine/base/Clock.h"
#include "engine/base/Random.h"
#include "engine/files/Files.h"
#include "server/sea/books/ReadConfigThread.h"
#include "support/TemporaryFolder.h"

namespace {

constexpr const char* kUsage =
    "usage: economy [SEEDS] [MINUTES]\n"
    "Plays each kind of player SEEDS (20) times, for 10, 30 and 60 minutes a day or only for MINUTES.\n"
    "Every other one watches adverts. Half of the machine's processors work on it.\n";
constexpr int kMinutes[] = {10, 30, 60};
constexpr Habits kHabits[] = {{"timid", 0.3, 1, 3, false},     {"steady", 1, 1, 5, false},
                              {"bold", 4, 1, 8, false},        {"bag hunter", 1, 1, 5, true},
                              {"buyer", 1, 1, 5, false, true}, {"wisher", 1, 1, 5, false, false, true}};

// The game's singletons live as long as the process, so each player has a process of his own.
[[noreturn]] void playAlone(const Group& group, int seed, Diary& diary) {
  {
    TemporaryFolder folder;
    engine::Random::setRunSeed(seed);
    engine::Random::seed(seed);
    engine::Files::setWritablePath(folder.path());
    StandIn::startGame();
    Life(*group.habits, group.minutes, seed % 2 == 0, diary).live();
    engine::Files::flush();
  }
  _exit(0);
}

}  // namespace

int main(int argc, char** argv) {
  int players = argc > 1 ? std::atoi(argv[1]) : 20;
  int only = argc > 2 ? std::atoi(argv[2]) : 0;
  if (argc > 3 || players < 1 || only < 0) {
    std::fputs(kUsage, stderr);
    return 2;
  }
  std::vector<Group> groups;
  for (int minutes : kMinutes) {
    if (only != 0 && only != minutes) continue;
    for (const Habits& habits : kHabits) {
      // Bag hunters, buyers and wishers only show what bags, gems and the wish dragon bring: 30 minutes a
      // day will do.
      bool isSpecial = habits.wantsBags || habits.buysGems || habits.wantsWishes;
      if (!isSpecial || minutes == 30) groups.push_back({&habits, minutes, {}});
    }
  }
  if (groups.empty()) {
    std::fputs(kUsage, stderr);
    return 2;
  }
  engine::Clock::startScripted(DateHelper::StrToTime("2026-3-2 10:00:00"));
  engine::Files::setRoot(std::filesystem::canonical("/proc/self/exe").parent_path().string());
  App::findResources();
  ReadConfigThread::share()->wait();  // once for all

  size_t lives = groups.size() * players;
  auto* diaries = static_cast<Diary*>(
      mmap(nullptr, lives * sizeof(Diary), PROT_READ | PROT_WRITE, MAP_SHARED | MAP_ANONYMOUS, -1, 0));
  size_t atOnce = std::max(std::thread::hardware_concurrency() / 2, 1u);
  for (size_t life = 0; life < lives + atOnce; ++life) {
    if (life >= atOnce) wait(nullptr);
    if (life >= lives) continue;
    Diary* diary = new (&diaries[life]) Diary;
    if (fork() == 0) playAlone(groups[life / players], static_cast<int>(life % players) + 1, *diary);
  }
  if (!std::all_of(diaries, diaries + lives, [](const Diary& one) { return one.lived; })) {
    std::fputs("somebody's game has broken off\n", stderr);
    return 1;
  }
  for (size_t i = 0; i < groups.size(); ++i)
    groups[i].diaries.assign(diaries + i * players, diaries + (i + 1) * players);
  return Report::print(groups) ? 0 : 1;
}
