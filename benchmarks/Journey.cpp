// What the ways through the game cost: how long the player waits for the login screen and for the sea, the
// longest frame of our own work on the way, and the memory that stays in use after many rounds through all
// kinds of screens. Prints one figure a line: name, value, unit.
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
#include "room/SingleGameLayer.h"
#include "room/boss/BossGameLayer.h"
#include "room/match/MatchGameLayer.h"
#include "server/specialrooms/MatchHelper.h"
#include "support/TemporaryFolder.h"
#include "ui/Ways.h"
#include "ui/lobby/PlazaLayer.h"
#include "ui/login/LoginBaseLayer.h"

using engine::Director;

namespace {

constexpr int kRooms = 5;
constexpr int kMiniGames = 9;
constexpr int kRoundsToWarmUp = 2;
constexpr int kRounds = 20;

double longest = 0;

double seconds() {
  return std::chrono::duration<double>(std::chrono::steady_clock::now().time_since_epoch()).count();
}

// Runs a frame, at a player's pace unless the run is scripted.
void passFrame() {
  double end = seconds() + Director::kFrameTime;
  double start = ownMilliseconds();
  Director::step(Director::kFrameTime);
  longest = std::max(longest, ownMilliseconds() - start);
  if (!engine::Clock::isScripted())
    std::this_thread::sleep_for(std::chrono::duration<double>(std::max(end - seconds(), 0.0)));
}

void pass(float seconds) {
  for (int frames = static_cast<int>(seconds / Director::kFrameTime); frames > 0; --frames) passFrame();
}

template <class Screen>
void awaitScreen() {
  while (!Director::runningScene() || !Director::runningScene()->find<Screen>()) passFrame();
}

engine::Node* findBelow(engine::Node* node, const std::string& name) {
  if (node->name() == name) return node;
  for (const auto& child : node->children())
    if (engine::Node* found = findBelow(child.get(), name)) return found;
  return nullptr;
}

void tap(engine::Vec2 point) {
  engine::Touches::press(0, point);
  passFrame();
  engine::Touches::release(0, point);
  passFrame();
}

void tapUntilItAnswers(const std::string& button) {
  engine::Scene* scene = Director::runningScene();
  while (Director::runningScene() == scene) {
    engine::Node* node = findBelow(scene, button);
    node ? tap(node->toScreen({node->size().width / 2, node->size().height / 2})) : passFrame();
  }
}

void shootABit() {
  pass(3);
  engine::Touches::press(0, {568, 350});
  pass(3);
  engine::Touches::release(0, {568, 350});
}

void goThroughRooms() {
  for (int room = 1; room <= kRooms; ++room) {
    Ways::straightToRoom(room);
    awaitScreen<SingleGameLayer>();
    shootABit();
    Ways::toLobby();
    pass(2);
  }
}

template <class Screen>
void visitSpecialRoom(int room) {
  MatchHelper::share()->setRoom(room);
  MatchHelper::share()->init();
  Ways::straightToRoom(room);
  awaitScreen<Screen>();
  pass(8);
  shootABit();
  Ways::toLobby();
  pass(2);
}

// Opens a page over the lobby, or in its place, and leaves it with the back key.
void visit(const char* page, const char* values = "") {
  engine::Node* opened = ScriptWords::doOpen(page, ScriptValues(values));
  if (!opened) return;
  if (!opened->parent()) Director::runningScene()->find<PlazaLayer>()->add(opened);
  pass(3);
  Director::pressKey(engine::Key::Back);
  pass(2);
  if (!Director::runningScene()->find<PlazaLayer>()) {
    Ways::toLobby();
    pass(2);
  }
}

void goRound() {
  goThroughRooms();
  visitSpecialRoom<MatchGameLayer>(1);
  visitSpecialRoom<BossGameLayer>(MatchHelper::kBossRoom);
  for (int game = 1; game <= kMiniGames; ++game) visit("MiniGame", std::to_string(game).c_str());
  visit("CardMainLayer");
  visit("GoldenFisheryDialog");
  visit("YachtMain");
  Ways::toLobby();
  pass(2);
}

double mebibytesInUse() {
  struct mallinfo2 memory = mallinfo2();
  return static_cast<double>(memory.uordblks + memory.hblkhd) / 1024 / 1024;
}

void report(const char* name, double value, const char* unit) {
  std::printf("%s %.1f %s\n", name, value, unit);
  std::fflush(stdout);
}

// Measures how long a player waits. All times are longer on a busy machine.
void measureWaiting() {
  double start = seconds();
  App::start();
  awaitScreen<LoginBaseLayer>();
  report("start_to_login", seconds() - start, "s");
  tapUntilItAnswers("Button_Start");
  report("start_to_answer", seconds() - start, "s");
  // A new player goes straight into the first room.
  start = seconds();
  awaitScreen<SingleGameLayer>();
  report("login_to_sea", seconds() - start, "s");
  pass(3);
  Ways::toLobby();
  pass(3);
  for (const char* name : {"card_to_sea_first", "card_to_sea_again"}) {
    start = seconds();
    Ways::straightToRoom(3);
    awaitScreen<SingleGameLayer>();
    report(name, seconds() - start, "s");
    pass(3);
    Ways::toLobby();
    pass(3);
  }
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
  measureWaiting();
  ScriptWords::doGive("gold", ScriptValues("100000000"));
  Ways::toLobby();
  pass(3);
  longest = 0;
  goThroughRooms();
  report("first_journey_longest", longest, "ms");

  engine::Clock::startScripted(1772445600);  // 2026-03-02; from here on as fast as the machine can
  for (int round = 0; round < kRoundsToWarmUp; ++round) goRound();
  double before = mebibytesInUse();
  for (int round = 0; round < kRounds; ++round) goRound();
  report("journeys_memory", before, "MiB");
  report("journeys_growth", mebibytesInUse() - before, "MiB");
  Director::close();
  engine::Files::flush();
}
