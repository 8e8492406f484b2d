#include "Creature.h"

#include <algorithm>
#include <cmath>
#include <map>
#include <mutex>

namespace {

// How far moving or glowing parts may reach beyond the creature at rest, as a share of its length.
constexpr double kRoom = 0.12;

struct Extent {
  double left = 0;  // units
  double top = 0;
  double right = 100;
  double bottom = 0;
};

// How far a creature reaches, its line included.
Extent measure(const Creature& creature, double line) {
  constexpr int kSide = 400;
  constexpr double kScale = 2;
  Figure figure(kSide, kSide, kSide / 4, kSide / 2, kScale, line);
  creature.draw(figure, 0);
  Surface picture = figure.finish();
  picture.finish();
  Extent extent = {1e9, 1e9, -1e9, -1e9};
  for (int y = 0; y < kSide; ++y) {
    for (int x = 0; x < kSide; ++x) {
      if (picture.row(y)[4 * x + 3] < 180) continue;
      extent.left = std::min(extent.left, (x - kSide / 4) / kScale);
      extent.right = std::max(extent.right, (x + 1 - kSide / 4) / kScale);
      extent.top = std::min(extent.top, (y - kSide / 2) / kScale);
      extent.bottom = std::max(extent.bottom, (y + 1 - kSide / 2) / kScale);
    }
  }
  return extent;
}

const Extent& extentOf(const Creature& creature, double line) {
  static std::mutex mutex;
  static std::map<std::pair<std::string, double>, Extent> known;
  std::lock_guard lock(mutex);
  auto [entry, isNew] = known.try_emplace({creature.name, line});
  if (isNew) entry->second = measure(creature, line);
  return entry->second;
}

// The outline's width in points. Small fish get a thinner one, or they would be little else than outline.
double lineFor(double length) {
  return std::clamp(1.0 + length / 100, 1.5, 3.0);
}

// Null when nobody has drawn it yet.
const Creature* findCreature(const std::string& name) {
  static const std::map<std::string, Creature> all = [] {
    std::map<std::string, Creature> creatures;
    for (auto group : {reefCreatures, openSeaCreatures, giants, whales, specialCreatures, bosses}) {
      for (const Creature& creature : group()) creatures[creature.name] = creature;
    }
    return creatures;
  }();
  auto entry = all.find(name);
  return entry == all.end() ? nullptr : &entry->second;
}

// Draws it at that moment of its stroke into the middle of the surface, exactly `length` long and `width`
// wide when it is straight.
void drawCreature(const Surface& target, const Creature& creature, double length, double width,
                  double phase) {
  double line = lineFor(length) * 100 / length;
  const Extent& extent = extentOf(creature, line);
  double fine = length < 110 ? 4 : length < 220 ? 3 : 2;
  double scale = fine * length / (extent.right - extent.left);
  double high = (extent.bottom - extent.top) * scale;
  double margin = std::ceil(kRoom * std::max(length, width) * fine);
  Figure figure(static_cast<int>(fine * length + 2 * margin), static_cast<int>(high + 2 * margin),
                margin - extent.left * scale, margin - extent.top * scale, scale, line);
  creature.draw(figure, phase);
  drawSwimming(target, {figure.finish(), margin, margin + high / 2, fine, high / width, length, width},
               creature.stroke, phase);
}

}  // namespace

void drawCreatureRecipe(cairo_t* pen, const Request& request) {
  const Creature* creature = findCreature(request.text("species"));
  if (!creature) refuse(request, "nobody has drawn the species " + request.text("species"));
  Surface picture(static_cast<int>(request.width), static_cast<int>(request.height));
  drawCreature(picture, *creature, request.number("length"), request.number("across"), request.phase);
  picture.paintOn(pen, 1);
}
