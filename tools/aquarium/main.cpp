// Draws what swims, without a screen, to judge how it moves. kUsage names the pictures that it makes; four
// cannons fire at the fish as in play, unless nobody is to shoot.

#include <algorithm>
#include <cstdio>
#include <cstdlib>
#include <filesystem>
#include <string>

#include "StandIn.h"
#include "app/App.h"
#include "core/CGlobalUnits.h"
#include "engine/base/Clock.h"
#include "engine/base/Text.h"
#include "engine/draw/Window.h"
#include "engine/files/Files.h"
#include "engine/scene/Canvas.h"
#include "server/FishesManageServer.h"
#include "server/sea/FishBase.h"
#include "server/sea/FishTollGate.h"
#include "server/sea/books/FishLineup.h"
#include "server/sea/books/ReadConfigThread.h"
#include "support/TemporaryFolder.h"

using namespace FishSpace;
using engine::Canvas;
using engine::Sprite;

namespace {

constexpr int kStepsPerSecond = 40;
constexpr int kMoments = 12;
constexpr int kColumns = 3;
constexpr engine::Color kWater = {14, 62, 104};
constexpr engine::Color kOutside = {6, 24, 44};

// A fish as a room shows it, in one of the dozen pictures of its stroke.
Sprite* spriteOf(const std::string& pictures, int moment, const TrackPoint& at, int trackId) {
  constexpr int kPictures = 12;
  constexpr int kStepsPerPicture = 2;
  Sprite* fish = Sprite::create(
      engine::format("%s_%02d.png", pictures.c_str(), moment / kStepsPerPicture % kPictures + 1));
  fish->setPosition({static_cast<float>(at.x), static_cast<float>(at.y)});
  fish->setRotation(static_cast<float>(at.angle) + 180);  // pictures have the head down
  fish->setFlipped(trackId % 1000 >= 500, false);
  return fish;
}

bool drawTracks(int swimmer, const char* path) {
  constexpr float kAround = 200;  // of the water outside the screen, where fish wait to come in
  engine::Ref<Canvas> picture =
      Canvas::create(engine::kDesignWidth + 2 * kAround, engine::kDesignHeight + 2 * kAround);
  picture->clear(kOutside, 255);
  Canvas* screen = Canvas::create(engine::kDesignWidth, engine::kDesignHeight);
  screen->clear(kWater, 255);
  screen->setPosition({kAround + engine::kDesignWidth / 2, kAround + engine::kDesignHeight / 2});
  picture->paint(screen);
  for (const FishTrack::Table* table : {&FishTrack::m_mapVecBigTrackPoint, &FishTrack::m_mapVcSmallTrackPoint,
                                        &FishTrack::m_mapVcMonsterTrackPoint}) {
    for (const auto& [id, track] : *table) {
      if (id / 1000 != swimmer || id % 1000 >= 100) continue;
      for (size_t i = 0; i < track.points.size(); i += kStepsPerSecond / 2) {
        Sprite* fish =
            spriteOf(id % 2 ? "fish_clownfish" : "fish_bluetang", static_cast<int>(i), track.points[i], id);
        fish->setPosition(fish->position() + engine::Vec2{kAround, kAround});
        fish->setScale(0.5f);
        picture->paint(fish);
      }
    }
  }
  return picture->save(path);
}

Canvas* drawSea() {
  std::vector<FishBase*> all = FishesManageServer::share(true)->getVCFish();
  std::stable_sort(all.begin(), all.end(),
                   [](FishBase* a, FishBase* b) { return a->fishType > b->fishType; });
  Canvas* sea = Canvas::create(engine::kDesignWidth, engine::kDesignHeight);
  std::vector<int32_t> backgrounds = FishTollGate::GetTollGateBackID(g_GlobalUnits.room);
  Sprite* background = Sprite::create(engine::format("toll_bg_%d.png", backgrounds.front()));
  background->setPosition({engine::kDesignWidth / 2, engine::kDesignHeight / 2});
  sea->paint(background);
  for (FishBase* fish : all) {
    const TrackPoint* point = fish->track.GetNextTrackPoint(true);
    if (!point) continue;
    TrackPoint at = *point;
    at.x += fish->offsetX;
    at.y += fish->offsetY;
    sea->paint(spriteOf(fish->fishInfo->framePrefix, fish->stepsMoved, at, fish->trackId));
  }
  return sea;
}

bool drawMoments(StandIn& table, int from, int every, const char* path) {
  constexpr float kScale = 0.5f;
  constexpr float kWidth = engine::kDesignWidth * kScale + 4, kHeight = engine::kDesignHeight * kScale + 4;
  engine::Ref<Canvas> picture = Canvas::create(kWidth * kColumns, kHeight * kMoments / kColumns);
  for (int step = 0; step < from * kStepsPerSecond; ++step) table.step();
  for (int moment = 0; moment < kMoments; ++moment) {
    Canvas* sea = drawSea();
    sea->setScale(kScale);
    sea->setPosition(
        {kWidth * (moment % kColumns + 0.5f), kHeight * (kMoments / kColumns - moment / kColumns - 0.5f)});
    picture->paint(sea);
    std::printf("%4d s: %zu fish\n", from + moment * every,
                FishesManageServer::share(true)->getVCFish().size());
    for (int step = 0; step < every * kStepsPerSecond; ++step) table.step();
  }
  return picture->save(path);
}

constexpr const char* kUsage =
    "usage: aquarium tracks FILE.png SWIMMER            tracks SWIMMER x 1000 to SWIMMER x 1000 + 99\n"
    "       aquarium sea FILE.png ROOM FROM EVERY       twelve moments of a room, from second FROM on\n"
    "       aquarium lineup FILE.png ID EVERY [WINDOW]  twelve moments of a formation\n"
    "EVERY is the time between two moments, in seconds. With \"quiet\" at the end nobody shoots.\n";

int usage() {
  std::fputs(kUsage, stderr);
  return 1;
}

}  // namespace

int main(int count, char** arguments) {
  bool quiet = count > 1 && std::string(arguments[count - 1]) == "quiet";
  count -= quiet;
  if (count < 4) return usage();
  std::string what = arguments[1], path = std::filesystem::absolute(arguments[2]).string();
  auto number = [&](int i) { return i < count ? std::atoi(arguments[i]) : 0; };

  TemporaryFolder player;
  engine::Clock::startScripted(0);
  engine::Files::setRoot(std::filesystem::canonical("/proc/self/exe").parent_path().string());
  engine::Files::setWritablePath(player.path());
  App::findResources();
  if (!engine::Window::open("aquarium", 1136, 640, true)) return 1;
  ReadConfigThread::share()->wait();
  if (what == "tracks") return drawTracks(number(3), path.c_str()) ? 0 : 1;

  int room = what == "sea" ? number(3) : 1;
  if (FishTollGate::GetTollGateBackID(room).empty()) return usage();
  StandIn::startGame();
  StandIn table;
  table.enterRoom(room);
  table.setRelief(100000);
  if (!quiet) table.setPace(8, 4.5);  // shots a second
  if (what == "sea") return drawMoments(table, number(4), std::max(1, number(5)), path.c_str()) ? 0 : 1;

  const auto& windows = FishLineup::m_mapVCFishInLineup[number(3)];
  size_t window = number(5);
  if (what != "lineup" || window >= windows.size()) return usage();
  // Starts early enough for the sea to be full when the formation comes.
  int lead = std::min(40, windows[window].start / kStepsPerSecond);
  int first = windows[window].start - lead * kStepsPerSecond;
  FishesManageServer::share(true)->ShowStartNextTollGateID(1, 0, number(3), first, 0, true);
  return drawMoments(table, lead, std::max(1, number(4)), path.c_str()) ? 0 : 1;
}
