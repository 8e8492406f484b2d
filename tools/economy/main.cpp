// Plays the first two months of many players without a screen: for 10, 30 and 60 minutes a day, from timid to
// bold, with all gold that the game gives. Prints when they reached each room, how long they were without
// gold, and where the gold came from. Whoever changes what the game gives, or costs, runs it again.

#include <sys/mman.h>
#include <sys/wait.h>
#include <unistd.h>

#include <algorithm>
#include <cstdio>
#include <cstdlib>
#include <filesystem>
#include <vector>

#include "Life.h"
#include "app/App.h"
#include "core/DateHelper.h"
#include "engine/base/Clock.h"
#include "engine/base/Random.h"
#include "engine/files/Files.h"
#include "server/sea/ReadConfigThread.h"
#include "support/TemporaryFolder.h"

namespace {

constexpr const char* kUsage =
    "usage: economy [SEEDS] [MINUTES]\n"
    "Plays each kind of player SEEDS (20) times, for 10, 30 and 60 minutes a day or only for MINUTES.\n";
constexpr int kAtOnce = 4;
constexpr int kMinutes[] = {10, 30, 60};
constexpr Habits kHabits[] = {
    {"timid", 0.3, 1, false}, {"steady", 1, 1, false}, {"bold", 4, 1, false}, {"bag hunter", 1, 1, true}};
constexpr const char* kSourceNames[] = {"shots",  "submarines", "timed bags", "wishes", "sign-in",
                                        "medals", "first week", "relief",     "adverts"};

struct Group {
  const Habits* habits;
  int minutes;
};

// The game is full of what there is once in a run, so each player has a process of his own.
[[noreturn]] void playAlone(const Group& group, int seed, Diary& diary) {
  {
    TemporaryFolder folder;
    engine::Random::setRunSeed(seed);
    engine::Random::seed(seed);
    engine::Files::setWritablePath(folder.path());
    StandIn::startGame();
    engine::Ref<Life> life = new Life(*group.habits, group.minutes, diary);
    life->live();
    engine::Files::flush();
  }
  _exit(0);
}

template <class Number>
Number atPart(std::vector<Number> numbers, double part) {
  std::sort(numbers.begin(), numbers.end());
  return numbers[static_cast<size_t>(part * static_cast<double>(numbers.size() - 1) + 0.5)];
}

template <class Value>
auto each(const Diary* first, int players, Value value) {
  std::vector<decltype(value(*first))> values;
  for (int i = 0; i < players; ++i) values.push_back(value(first[i]));
  return values;
}

void print(const Group& group, const Diary* diaries, int players) {
  std::printf("%d minutes a day, %s\n  reached, half / nine of ten:", group.minutes, group.habits->name);
  for (int room = 2; room <= Diary::kRooms; ++room) {
    constexpr int kNever = 1000;
    auto days = each(diaries, players,
                     [=](const Diary& one) { return one.reached[room] ? one.reached[room] : kNever; });
    std::printf("  room %d", room);
    for (double part : {0.5, 0.9}) {
      int day = atPart(days, part);
      day == kNever ? std::printf(" -") : std::printf(" %d", day);
    }
  }
  auto longest = each(diaries, players, [](const Diary& one) { return one.longestPoverty; });
  auto all = each(diaries, players, [](const Diary& one) { return one.poverty; });
  auto first = each(diaries, players, [](const Diary& one) { return one.firstDaysPoverty; });
  std::printf(
      "\n  without gold: longest %.0f s, first day up to %.0f s, all in all %.0f s (half) to %.0f s\n",
      atPart(longest, 1), atPart(first, 1), atPart(all, 0.5), atPart(all, 1));
  std::printf("  shots pay back");
  for (int month = 0; month < Diary::kMonths; ++month) {
    Diary::Shots all;
    for (int i = 0; i < players; ++i) {
      all.cost += diaries[i].shots[month].cost;
      all.paid += diaries[i].shots[month].paid;
      all.promised += diaries[i].shots[month].promised;
    }
    std::printf(" %.1f %% (by the odds %.1f),", 100 * all.paid / all.cost, 100 * all.promised / all.cost);
  }
  const Diary* best = std::max_element(
      diaries, diaries + players, [](const Diary& a, const Diary& b) { return a.bestFish < b.bestFish; });
  std::printf(" the best fish of a day by the odds %.1f %% (kind %d)\n  gold, on average:",
              100 * best->bestFish, best->bestKind);
  for (int source = 0; source < kSources; ++source) {
    double sum = 0;
    for (int i = 0; i < players; ++i) sum += diaries[i].gold[source];
    std::printf(" %s %.0f,", kSourceNames[source], sum / players);
  }
  auto left = each(diaries, players, [](const Diary& one) { return one.left; });
  std::printf(" left %lld (half)\n", static_cast<long long>(atPart(left, 0.5)));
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
      // One who aims at bags shows what they bring.
      if (!habits.wantsBags || minutes == 30) groups.push_back({&habits, minutes});
    }
  }
  engine::Clock::startScripted(DateHelper::StrToTime("2026-3-2 10:00:00"));
  engine::Files::setRoot(std::filesystem::canonical("/proc/self/exe").parent_path().string());
  App::findResources();
  ReadConfigThread::share();  // once for all

  size_t lives = groups.size() * players;
  auto* diaries = static_cast<Diary*>(
      mmap(nullptr, lives * sizeof(Diary), PROT_READ | PROT_WRITE, MAP_SHARED | MAP_ANONYMOUS, -1, 0));
  for (size_t life = 0; life < lives + kAtOnce; ++life) {
    if (life >= kAtOnce) wait(nullptr);
    if (life >= lives) continue;
    Diary* diary = new (&diaries[life]) Diary;
    if (fork() == 0) playAlone(groups[life / players], static_cast<int>(life % players) + 1, *diary);
  }
  if (!std::all_of(diaries, diaries + lives, [](const Diary& one) { return one.lived; })) {
    std::fputs("somebody's game has broken off\n", stderr);
    return 1;
  }
  for (size_t i = 0; i < groups.size(); ++i) print(groups[i], diaries + i * players, players);
  return 0;
}
