// What the ways between the lobby and the rooms cost: the longest frame of our own work on them, and the
// memory that stays in use after many of them. Prints one figure a line: name, value, unit.
#include <malloc.h>

#include <algorithm>
#include <chrono>
#include <cstdio>
#include <cstdlib>
#include <filesystem>
#include <thread>

#include "OwnTime.h"
#include "app/App.h"
#include "core/ScriptWords.h"
#include "engine/base/Clock.h"
#include "engine/base/Random.h"
#include "engine/files/Files.h"
#include "engine/scene/Director.h"
#include "engine/sound/Sound.h"
#include "room/SingleGameLayer.h"
#include "support/TemporaryFolder.h"
#include "ui/Ways.h"

using engine::Director;

namespace {

constexpr int kRooms = 5;
constexpr int kRoundsToWarmUp = 2;
constexpr int kRounds = 20;

double longest = 0;

void passFrame() {
  double start = ownMilliseconds();
  Director::step(Director::kFrameTime);
  longest = std::max(longest, ownMilliseconds() - start);
  // As on a phone there is time between two frames, in which the background reads on.
  if (!engine::Clock::isScripted()) std::this_thread::sleep_for(std::chrono::milliseconds(2));
}

void pass(float seconds) {
  for (int frames = static_cast<int>(seconds / Director::kFrameTime); frames > 0; --frames) passFrame();
}

bool isInRoom() {
  return Director::runningScene()->find<SingleGameLayer>();
}

// Into each room, a few shots, and back to the lobby.
void goRound() {
  for (int room = 1; room <= kRooms; ++room) {
    Ways::straightToRoom(room);
    while (!isInRoom()) passFrame();
    pass(3);
    engine::Touches::press(0, {568, 350});
    pass(3);
    engine::Touches::release(0, {568, 350});
    Ways::toLobby();
    pass(2);
  }
}

// What stays in memory once it has been heard doesn't count as growth.
void hearAllSounds() {
  for (const auto& file : std::filesystem::directory_iterator(engine::Files::root() + "lumaroke/ogg"))
    engine::Sound::preloadEffect(file.path().filename().string());
}

double mebibytesInUse() {
  return static_cast<double>(mallinfo2().uordblks) / 1024 / 1024;
}

}  // namespace

int main() {
  TemporaryFolder folder;
  setenv("SDL_AUDIODRIVER", "dummy", 0);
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

  engine::Clock::startScripted(1772445600);  // 2026-03-02; from here on as fast as the machine can
  hearAllSounds();
  for (int round = 1; round < kRoundsToWarmUp; ++round) goRound();
  double before = mebibytesInUse();
  for (int round = 0; round < kRounds; ++round) goRound();
  std::printf("journeys_memory %.1f MiB\n", before);
  std::printf("journeys_growth %.1f MiB\n", mebibytesInUse() - before);
  Director::close();
  engine::Files::flush();
}
