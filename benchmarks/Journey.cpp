// What the ways between the lobby and the rooms cost: the longest frame of our own work on them, and the
// memory that stays in use after many of them. Prints one figure a line: name, value, unit.
#include <malloc.h>

#include <algorithm>
#include <cstdio>
#include <cstdlib>
#include <ctime>
#include <filesystem>

#include "app/App.h"
#include "core/ScriptWords.h"
#include "engine/base/Clock.h"
#include "engine/base/Random.h"
#include "engine/files/Files.h"
#include "engine/scene/Director.h"
#include "support/TemporaryFolder.h"
#include "ui/Ways.h"

using engine::Director;

namespace {

constexpr int kRooms = 5;
constexpr int kRoundsToWarmUp = 2;
constexpr int kRounds = 20;

// Of work in this thread: neither other programs nor the drawing threads count.
double milliseconds() {
  timespec time{};
  clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
  return static_cast<double>(time.tv_sec) * 1e3 + static_cast<double>(time.tv_nsec) / 1e6;
}

double longest = 0;

void pass(float seconds) {
  for (int frames = static_cast<int>(seconds / Director::kFrameTime); frames > 0; --frames) {
    double start = milliseconds();
    Director::step(Director::kFrameTime);
    longest = std::max(longest, milliseconds() - start);
  }
}

// Into each room, a few shots, and back to the lobby.
void goRound() {
  for (int room = 1; room <= kRooms; ++room) {
    Ways::straightToRoom(room);
    pass(6);
    engine::Touches::press(0, {568, 350});
    pass(3);
    engine::Touches::release(0, {568, 350});
    Ways::toLobby();
    pass(2);
  }
}

double mebibytesInUse() {
  return static_cast<double>(mallinfo2().uordblks) / 1024 / 1024;
}

}  // namespace

int main() {
  TemporaryFolder folder;
  setenv("SDL_AUDIODRIVER", "dummy", 0);
  engine::Clock::startScripted(1772445600);  // 2026-03-02
  engine::Random::setRunSeed(1);
  engine::Files::setWritablePath(folder.path());
  engine::Files::setRoot(std::filesystem::canonical("/proc/self/exe").parent_path().string());
  // So small a window that filling in pixels costs nothing.
  if (!Director::open({"bench", 16, 9, true})) return 1;
  App::start();
  pass(5);
  ScriptWords::doGive("gold", ScriptValues("100000000"));
  Ways::toLobby();
  pass(3);
  longest = 0;
  goRound();
  std::printf("first_journey_longest %.1f ms\n", longest);
  for (int round = 1; round < kRoundsToWarmUp; ++round) goRound();
  double before = mebibytesInUse();
  longest = 0;
  for (int round = 0; round < kRounds; ++round) goRound();
  std::printf("later_journeys_longest %.1f ms\n", longest);
  std::printf("journeys_memory %.1f MiB\n", before);
  std::printf("journeys_growth %.1f MiB\n", mebibytesInUse() - before);
  Director::close();
  engine::Files::flush();
}
