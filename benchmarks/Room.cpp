// What a frame of a room costs: of a fishing room with a full sea at rest and with all four seats at full
// fire, of a match, and of an attack on a boss. Prints one figure a line: name, value, unit.
#include <unistd.h>

#include <algorithm>
#include <cstdio>
#include <cstdlib>
#include <filesystem>
#include <functional>
#include <vector>

#include "Allocations.h"
#include "OwnTime.h"
#include "StandIn.h"
#include "app/App.h"
#include "core/CGlobalUnits.h"
#include "core/DateHelper.h"
#include "engine/base/Clock.h"
#include "engine/base/Random.h"
#include "engine/files/Files.h"
#include "engine/scene/Director.h"
#include "room/SingleGameLayer.h"
#include "room/boss/BossGameLayer.h"
#include "room/cannon/GunLayer.h"
#include "room/coins/GoldIconLayer.h"
#include "room/display/UIGameLayer.h"
#include "room/fish/FishLayer.h"
#include "room/tablemates/Player.h"
#include "server/player/UserScoreStatus.h"
#include "server/specialrooms/MatchHelper.h"
#include "support/TemporaryFolder.h"
#include "ui/Ways.h"
#include "ui/scene/GameScene.h"

using engine::Director;

namespace {

constexpr int kFrames = 600;
constexpr int kFish = 80;
constexpr int kCoins = 150;

// Prints the median and the longest frame in ms, and the allocations in a frame. `act` is called before each
// frame.
void measure(const char* name, const std::function<void(int frame)>& act) {
  std::vector<double> times;
  long asked = 0;
  for (int frame = -kFrames; frame < kFrames; ++frame) {
    act(frame);
    long before = allocations;
    double start = ownMilliseconds();
    Director::step(Director::kFrameTime);
    double took = ownMilliseconds() - start;
    if (frame < 0) continue;
    times.push_back(took);
    asked += allocations - before;
  }
  std::sort(times.begin(), times.end());
  std::printf("%s %.3f ms\n", name, times[times.size() / 2]);
  std::printf("%s_longest %.3f ms\n", name, times.back());
  std::printf("%s_allocations %.2f per_frame\n", name, static_cast<double>(asked) / kFrames);
}

class Room {
 public:
  explicit Room(int number) : layer_(SingleGameLayer::open(number)) {
    Director::replaceScene(layer_->scene());
    Director::step(Director::kFrameTime);
    server_ = FishSpace::FishesManageServer::share(true);
    server_->UpdateServerScore(1'000'000'000, true);
    for (uint16_t chair = 0; chair < kSeats; ++chair) {
      server_->getOtherUserScore(chair)->lScore = 1'000'000'000;
      if (chair == g_GlobalUnits.chair) continue;
      // The table-mates sit there, but shoot only when they are told to.
      layer_->display()->comeIn(chair);
      layer_->gunLayer()->player(chair)->removeFromParent();
    }
  }

  void measure(const char* name, bool fire) {
    ::measure(name, [&](int frame) {
      fillSea();
      if (fire) shootAndPay(frame);
    });
  }

 private:
  void fillSea() {
    using FishSpace::FishBase;
    using FishSpace::FishTrack;
    for (int missing = kFish - static_cast<int>(server_->getVCFish().size()); missing > 0; --missing) {
      int type = 1 + engine::Random::below(12);
      FishBase* fish =
          server_->CreateSingleTrackFish(type, true, FishBase::kOrdinary, server_->AddNowTollGateFishMaxID(),
                                         FishTrack::GetRandTrackID(type, FishTrack::kBig), 0, 0, 0, 0);
      if (fish) layer_->createFish(fish, false);
    }
  }

  void shootAndPay(int frame) {
    for (uint16_t chair = 0; chair < kSeats; ++chair) {
      engine::Vec2 target = {static_cast<float>(frame * 37 % 1136 + 1136) / 2, 320};
      layer_->gunLayer()->fire(chair, target);
    }
    auto* coins = layer_->scene()->find<GoldIconLayer>();
    while (coins->live().size() < kCoins) coins->fly(g_GlobalUnits.chair, {568, 320}, 1, 30);
  }

  engine::Ref<SingleGameLayer> layer_;
  FishSpace::FishesManageServer* server_;
};

// All four fire, and the player holds his finger down. He has come through the loading screen, where a match
// gets its pictures.
void measureMatch() {
  MatchHelper::share()->setRoom(1);
  MatchHelper::share()->init();
  Ways::straightToRoom(1);
  while (!MatchHelper::share()->isStart()) Director::step(Director::kFrameTime);
  for (int frame = 0; frame < kFrames; ++frame) Director::step(Director::kFrameTime);
  engine::Touches::press(0, {568, 400});
  measure("match", [](int) {});
  engine::Touches::release(0, {568, 400});
}

// One attack after the other.
void measureBoss() {
  constexpr engine::Vec2 kKeepAttacking = {920, 44};
  MatchHelper::share()->setRoom(MatchHelper::kBossRoom);
  Director::replaceScene(GameScene::with<BossGameLayer>()->scene());
  for (int frame = 0; frame < kFrames / 2; ++frame) Director::step(Director::kFrameTime);
  engine::Touches::press(0, kKeepAttacking);
  engine::Touches::release(0, kKeepAttacking);
  measure("boss_attack", [](int) {});
}

}  // namespace

int main() {
  TemporaryFolder folder;
  setenv("SDL_AUDIODRIVER", "dummy", 0);
  engine::Clock::startScripted(DateHelper::StrToTime("2026-3-2 10:00:00"));
  engine::Random::setRunSeed(1);
  engine::Files::setWritablePath(folder.path());
  engine::Files::setRoot(std::filesystem::canonical("/proc/self/exe").parent_path().string());
  App::findResources();
  App::openWays();
  // So small a window that filling in pixels costs nothing.
  if (!Director::open({"bench", 16, 9, true})) return 1;
  StandIn::startGame();
  {
    Room room(3);
    room.measure("room_at_rest", false);
    room.measure("room_at_full_fire", true);
  }
  measureMatch();
  measureBoss();
  Director::replaceScene(engine::Scene::create());
  Director::step(Director::kFrameTime, false);
  Director::close();
  engine::Files::flush();
}
