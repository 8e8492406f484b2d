#pragma once

#include <algorithm>
#include <cmath>

#include "engine/base/Geometry.h"
#include "sidegames/drill/DrillHelper.h"

enum class DrillDirection { Up, Down, Left, Right };

// A cell of the ground: column 0 to 31 from the left, row 0 to 15 from below. The machine begins above row
// 15. Points count from the lower left corner of the ground's panel.
struct DrillPoint {
  static constexpr float kCell = 100;

  int x = DrillHelper::kColumns / 2;
  int y = DrillHelper::kRows;

  bool operator==(const DrillPoint&) const = default;
  bool isGround() const { return x >= 0 && x < DrillHelper::kColumns && y >= 0 && y < DrillHelper::kRows; }
  engine::Vec2 middle() const { return {kCell * x + 104, kCell * y + 113}; }

  // The cell under a point; rock beside and below the ground counts as the nearest cell.
  static DrillPoint at(engine::Vec2 point) {
    auto cell = [](float offset) { return static_cast<int>(std::floor(offset / kCell)); };
    return {std::clamp(cell(point.x - 54), 0, DrillHelper::kColumns - 1), std::max(cell(point.y - 63), 0)};
  }

  DrillPoint next(DrillDirection direction) const {
    switch (direction) {
      case DrillDirection::Up:
        return {x, y + 1};
      case DrillDirection::Down:
        return {x, y - 1};
      case DrillDirection::Left:
        return {x - 1, y};
      default:
        return {x + 1, y};
    }
  }

  // The panel's place while the machine is in this cell. It keeps the machine in the middle of the screen,
  // except near the edges of the ground.
  engine::Vec2 view() const {
    constexpr DrillPoint kStart;
    return {-1136 + kCell * (kStart.x - std::clamp(x, 5, 26)),
            -1280 + kCell * (DrillHelper::kRows - 1 - std::clamp(y, 3, DrillHelper::kRows - 1))};
  }
};
