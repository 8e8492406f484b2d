// Plays a room without a screen, as fast as it goes, and prints what each kind of fish gives back to each
// seat.

#include <unistd.h>

#include <chrono>
#include <cstdio>
#include <cstdlib>
#include <filesystem>
#include <string>

#include "StandIn.h"
#include "app/App.h"
#include "core/DateHelper.h"
#include "engine/base/Clock.h"
#include "engine/base/Random.h"
#include "engine/files/Files.h"
#include "server/sea/FishConfInfo.h"
#include "server/sea/FishTask.h"
#include "server/sea/FishTollGate.h"
#include "support/TemporaryFolder.h"

namespace {

constexpr const char* kUsage =
    "usage: sea ROOM HOURS [SEED] [OPTION VALUE]...\n"
    "Plays HOURS of the game in a room, with a visit each day.\n"
    "  --own SHOTS     the player's shots a second (15)\n"
    "  --others SHOTS  those of each table-mate (5)\n"
    "  --gold GOLD     what the player has again whenever he has run out of gold (2000)\n"
    "  --fish FISH     keeps at least that many fish in the sea\n"
    "  --taps TAPS     how often a second he taps when he has caught a card fish (0)\n";
constexpr int kStepsAnHour = 3600 * 40;
constexpr int kStepsADay = 24 * kStepsAnHour;

struct Options {
  int room = 0;
  double hours = 0;
  int seed = 1;
  double own = 15;
  double others = 5;
  int64_t gold = 2000;
  int fish = 0;
  double taps = 0;
};

bool readOptions(int argc, char** argv, Options& options) {
  int place = 0;
  for (int i = 1; i < argc; ++i) {
    std::string word = argv[i];
    bool named = word.starts_with("--");
    if (named && i + 1 == argc) return false;
    double value = std::atof(named ? argv[++i] : argv[i]);
    if (word == "--own") {
      options.own = value;
    } else if (word == "--others") {
      options.others = value;
    } else if (word == "--gold") {
      options.gold = static_cast<int64_t>(value);
    } else if (word == "--fish") {
      options.fish = static_cast<int>(value);
    } else if (word == "--taps") {
      options.taps = value;
    } else if (named) {
      return false;
    } else {
      ++place;
      if (place == 1) options.room = static_cast<int>(value);
      if (place == 2) options.hours = value;
      if (place == 3) options.seed = static_cast<int>(value);
    }
  }
  return options.room > 0 && options.hours > 0 && place <= 3;
}

std::string nameOf(int key) {
  using FishSpace::FishConfInfo;
  const FishSpace::SingleFishInfo* info =
      key >= StandIn::kSpecial ? FishSpace::FishTask::share()->getFishInfo(key - StandIn::kSpecial)
                               : FishConfInfo::GetFishInfo(key);
  std::string number = key >= StandIn::kSpecial ? "special " + std::to_string(key - StandIn::kSpecial)
                                                : "type " + std::to_string(key);
  return info ? number + " " + info->framePrefix : number;
}

void printLine(const std::string& name, const StandIn::Count& count) {
  double cost = count.cost > 0 ? count.cost : 1;
  std::printf("  %-28s %10lld shots %9lld catches   back %6.1f %%   expected %6.1f %%\n", name.c_str(),
              static_cast<long long>(count.shots), static_cast<long long>(count.catches),
              100 * count.paid / cost, 100 * count.expected / cost);
}

void printSeat(const StandIn& table, uint16_t chair) {
  std::printf("seat %d%s\n", chair, chair == 0 ? " (the player)" : "");
  StandIn::Count all;
  for (const auto& [key, count] : table.counts(chair)) {
    printLine(nameOf(key), count);
    all.shots += count.shots;
    all.catches += count.catches;
    all.cost += count.cost;
    all.paid += count.paid;
    all.expected += count.expected;
  }
  printLine("all", all);
}

}  // namespace

int main(int argc, char** argv) {
  Options options;
  if (!readOptions(argc, argv, options)) {
    std::fputs(kUsage, stderr);
    return 2;
  }
  TemporaryFolder folder;
  engine::Clock::startScripted(DateHelper::StrToTime("2026-3-2 10:00:00"));
  engine::Random::setRunSeed(options.seed);
  engine::Files::setWritablePath(folder.path());
  engine::Files::setRoot(std::filesystem::canonical("/proc/self/exe").parent_path().string());
  App::findResources();

  StandIn::startGame();
  StandIn table;
  table.enterRoom(options.room);
  if (FishSpace::FishTollGate::GetTollGateBackID(options.room).empty()) {
    std::fprintf(stderr, "there is no room %d\n", options.room);
    return 1;
  }
  table.setPace(options.own, options.others);
  table.setRelief(options.gold);
  table.setFish(options.fish);
  table.setTaps(options.taps);
  auto start = std::chrono::steady_clock::now();
  int64_t steps = static_cast<int64_t>(options.hours * kStepsAnHour);
  int64_t fish = 0;
  for (int64_t i = 0; i < steps; ++i) {
    if (i > 0 && i % kStepsADay == 0) {
      // Luck is drawn anew at the first visit of each day.
      table.leaveRoom();
      table.enterRoom(options.room);
    }
    table.step();
    fish += static_cast<int64_t>(FishSpace::FishesManageServer::share(true)->getVCFish().size());
  }
  std::chrono::duration<double> took = std::chrono::steady_clock::now() - start;

  for (uint16_t chair = 0; chair < kSeats; ++chair) printSeat(table, chair);
  std::printf("%.1f h in %.2f s: %.0f times real time, with %.0f fish in the sea\n", options.hours,
              took.count(), options.hours * 3600 / took.count(),
              static_cast<double>(fish) / static_cast<double>(steps));
  return 0;
}
