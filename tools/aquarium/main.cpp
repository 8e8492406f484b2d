// Draws what swims, without a screen, to judge how it moves:
//
//   aquarium tracks FILE.png SWIMMER           all tracks of a swimmer: those with ids from SWIMMER x 1000 on
//   aquarium sea FILE.png ROOM FROM EVERY      twelve moments of a room, so many seconds apart
//   aquarium lineup FILE.png ID EVERY [WINDOW]  twelve moments of a formation
//
// A fish is drawn as its hit shape with a tail; a special fish has a ring around it.

#include <cairo.h>

#include <algorithm>
#include <cmath>
#include <cstdio>
#include <cstdlib>
#include <filesystem>
#include <string>

#include "core/CGlobalUnits.h"
#include "engine/base/Geometry.h"
#include "engine/files/Files.h"
#include "server/FishBase.h"
#include "server/FishLineup.h"
#include "server/FishTask.h"
#include "server/FishesManageServer.h"
#include "server/ReadConfigThread.h"

using namespace FishSpace;

namespace {

constexpr int kStepsPerSecond = 40;
constexpr int kMoments = 12;
constexpr int kColumns = 3;

// Screens side by side, each with some of the water around it, where fish wait to come in.
class Picture {
 public:
  Picture(int columns, int rows, double scale, int around)
      : columns_(columns),
        scale_(scale),
        width_(engine::kDesignWidth + 2 * around),
        height_(engine::kDesignHeight + 2 * around),
        around_(around),
        surface_(
            cairo_image_surface_create(CAIRO_FORMAT_RGB24, columns * width_ * scale, rows * height_ * scale)),
        cairo_(cairo_create(surface_)) {}
  Picture(const Picture&) = delete;
  ~Picture() {
    cairo_destroy(cairo_);
    cairo_surface_destroy(surface_);
  }

  // From now on everything is drawn on that screen.
  void openScreen(int number) {
    cairo_identity_matrix(cairo_);
    cairo_reset_clip(cairo_);
    cairo_scale(cairo_, scale_, scale_);
    cairo_translate(cairo_, number % columns_ * width_, number / columns_ * height_);
    fill(0, 0, width_ - 4, height_ - 4, 0.03, 0.10, 0.18);
    cairo_clip(cairo_);
    cairo_translate(cairo_, around_, around_ + engine::kDesignHeight);
    cairo_scale(cairo_, 1, -1);
    fill(0, 0, engine::kDesignWidth, engine::kDesignHeight, 0.05, 0.20, 0.34);
    cairo_new_path(cairo_);
  }

  void drawTrack(const VectorTrackInfo& track, int color) {
    setColor(color);
    cairo_set_line_width(cairo_, 1.5);
    for (const TrackPoint& point : track.points) cairo_line_to(cairo_, point.x, point.y);
    cairo_stroke(cairo_);
    for (size_t i = 0; i < track.points.size(); i += kStepsPerSecond) {  // an arrow for each second
      cairo_save(cairo_);
      cairo_translate(cairo_, track.points[i].x, track.points[i].y);
      cairo_rotate(cairo_, -track.points[i].angle * M_PI / 180);
      triangle(9, 4, 0);
      cairo_restore(cairo_);
    }
  }

  void drawFish(FishBase& fish) {
    const TrackPoint* point = fish.track.GetNextTrackPoint(true);
    if (!point || fish.collisionPoints.empty()) return;
    const CollisionPoint& nose = fish.collisionPoints.front();
    double width = nose.r, length = nose.y + nose.r;
    cairo_save(cairo_);
    cairo_translate(cairo_, point->x + fish.offsetX, point->y + fish.offsetY);
    cairo_rotate(cairo_, -point->angle * M_PI / 180);
    setColor(fish.fishType);
    cairo_move_to(cairo_, 0, length);
    cairo_curve_to(cairo_, width * 1.2, length * 0.6, width * 1.1, -length * 0.2, 0, -length * 0.65);
    cairo_curve_to(cairo_, -width * 1.1, -length * 0.2, -width * 1.2, length * 0.6, 0, length);
    cairo_fill(cairo_);
    triangle(-length * 0.5, width * 0.7, -length);
    if (fish.kind != FishBase::kOrdinary) {
      cairo_set_line_width(cairo_, 4);
      cairo_arc(cairo_, 0, 0, std::max(width, length) + 6, 0, 2 * M_PI);
      cairo_stroke(cairo_);
    }
    cairo_restore(cairo_);
  }

  bool save(const char* path) { return cairo_surface_write_to_png(surface_, path) == CAIRO_STATUS_SUCCESS; }

 private:
  void fill(double x, double y, double width, double height, double red, double green, double blue) {
    cairo_rectangle(cairo_, x, y, width, height);
    cairo_set_source_rgb(cairo_, red, green, blue);
    cairo_fill_preserve(cairo_);
  }

  // With one corner at (0, tip) and two at the base.
  void triangle(double tip, double side, double base) {
    cairo_move_to(cairo_, 0, tip);
    cairo_line_to(cairo_, side, base);
    cairo_line_to(cairo_, -side, base);
    cairo_fill(cairo_);
  }

  void setColor(int number) {
    double a = number * 2.4;
    cairo_set_source_rgb(cairo_, 0.65 + 0.35 * std::cos(a), 0.65 + 0.35 * std::cos(a + 2.1),
                         0.65 + 0.35 * std::cos(a + 4.2));
  }

  int columns_;
  double scale_;
  double width_;
  double height_;
  int around_;
  cairo_surface_t* surface_;
  cairo_t* cairo_;
};

bool drawTracks(int swimmer, const char* path) {
  Picture picture(1, 1, 1, 200);
  picture.openScreen(0);
  for (const FishTrack::Table* table : {&FishTrack::m_mapVecBigTrackPoint, &FishTrack::m_mapVcSmallTrackPoint,
                                        &FishTrack::m_mapVcMonsterTrackPoint})
    for (const auto& [id, track] : *table)
      if (id / 1000 == swimmer && id % 1000 < 100) picture.drawTrack(track, id);
  return picture.save(path);
}

// Starts the server as the screens do, and a stage of the room in it.
FishesManageServer* enterRoom(int room, int lineup, int firstStep) {
  FishesManageServer* server = FishesManageServer::share(true);
  g_GlobalUnits.room = static_cast<uint8_t>(room);
  FishConfInfo::InitConfInfo(room);
  FishTask::share()->readConfig(room);
  server->loadCfg();
  server->setMode(0);
  server->ShowStartNextTollGateID(room, 0, lineup, firstStep, 0, true);
  return server;
}

bool drawMoments(FishesManageServer* server, int from, int every, const char* path) {
  Picture picture(kColumns, kMoments / kColumns, 0.5, 0);
  for (int step = 0; step < from * kStepsPerSecond; ++step) server->Update(0);
  for (int moment = 0; moment < kMoments; ++moment) {
    std::vector<FishBase*> fish = server->getVCFish();
    std::stable_sort(fish.begin(), fish.end(),
                     [](FishBase* a, FishBase* b) { return a->fishType > b->fishType; });
    picture.openScreen(moment);
    long long lives = 0;
    for (FishBase* one : fish) {
      picture.drawFish(*one);
      lives += one->life;
    }
    std::printf("%4d s: %3zu fish, %lld lives\n", from + moment * every, fish.size(), lives);
    for (int step = 0; step < every * kStepsPerSecond; ++step) server->Update(0);
  }
  return picture.save(path);
}

int usage() {
  std::fprintf(stderr,
               "usage: aquarium tracks FILE.png SWIMMER\n"
               "       aquarium sea FILE.png ROOM FROM EVERY\n"
               "       aquarium lineup FILE.png ID EVERY [WINDOW]\n");
  return 1;
}

}  // namespace

int main(int count, char** arguments) {
  if (count < 4) return usage();
  std::string what = arguments[1];
  auto number = [&](int i) { return i < count ? std::atoi(arguments[i]) : 0; };

  engine::Files::setRoot(std::filesystem::absolute(arguments[0]).parent_path().string());
  engine::Files::setWritablePath((std::filesystem::temp_directory_path() / "tidewick-aquarium").string());
  engine::Files::setSearchPaths({"lumaroke", "lumaroke/conf", "lumaroke/TrackEdit", "lumaroke/toll"});
  ReadConfigThread::share();

  bool saved = false;
  if (what == "tracks") {
    saved = drawTracks(number(3), arguments[2]);
  } else if (what == "sea") {
    saved = drawMoments(enterRoom(number(3), 0, 1), number(4), std::max(1, number(5)), arguments[2]);
  } else {
    const auto& windows = FishLineup::m_mapVCFishInLineup[number(3)];
    size_t window = number(5);
    if (what != "lineup" || window >= windows.size()) return usage();
    saved = drawMoments(enterRoom(1, number(3), windows[window].start - 1), 0, std::max(1, number(4)),
                        arguments[2]);
  }
  return saved ? 0 : 1;
}
