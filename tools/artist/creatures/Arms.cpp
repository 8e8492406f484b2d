#include "Arms.h"

#include <algorithm>
#include <cmath>

#include "Marks.h"

namespace {

// `place` is -1 for the outermost arm on one side, 1 on the other.
Line armAt(const Arms& arms, double place, double phase) {
  constexpr int kJoints = 9;
  Line middle;
  double open = 0.8 + 0.2 * std::cos(kTurn * phase);
  double reach = arms.length * (1 - 0.18 * std::abs(place)) * (1.04 - 0.04 * open);
  for (int i = 0; i <= kJoints; ++i) {
    double part = static_cast<double>(i) / kJoints;
    double bulge = std::sin(part * kTurn * 0.42);  // they bow outwards before they come together
    double y = place * (arms.roots + (arms.tips * open - arms.roots) * bulge);
    y += arms.wave * part * std::sin(kTurn * (phase - 0.9 * part + 0.13 * place)) * (place < 0 ? -1 : 1);
    middle.push_back({arms.x + reach * part, y});
  }
  return middle;
}

}  // namespace

void drawArms(Figure& figure, const Arms& arms, const Skin& skin, double phase) {
  // Outer arms lie below inner ones.
  for (int pair = 0; pair * 2 < arms.count; ++pair) {
    double place = arms.count == 1 ? 0 : 1 - 2.0 * pair / (arms.count - 1);
    for (double side : {-place, place}) {
      Line middle = armAt(arms, side, phase);
      Skin arm = skin;
      arm.round = arms.thick * 0.8;
      if (arms.suckers) {
        arm.marks = [&](cairo_t* pen) {
          if (skin.marks) skin.marks(pen);
          for (double part = 0.1; part < 0.92; part += 0.075) {
            Spot spot = along(middle, part);
            double size = (arms.thick + (arms.thin - arms.thick) * part) * 0.2;
            marks::dot(pen, spot.x, spot.y + (side < 0 ? 1 : -1) * size, size, skin.belly.lighter(0.55));
          }
        };
      }
      figure.limb(middle, arms.thick, arms.thin, arm);
      if (place == 0) break;
    }
  }
}
