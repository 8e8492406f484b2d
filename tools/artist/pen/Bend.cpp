#include "Bend.h"

#include <algorithm>
#include <cmath>
#include <vector>

#include "Outline.h"

namespace {

struct Joint {
  double along = 0;  // points behind the nose of the straight body
  double aside = 0;  // towards the belly
  double headingAlong = 1;
  double headingAside = 0;
};

// The spine at one moment of the stroke. Its length stays the same however it bends.
class Spine {
 public:
  Spine(double length, const Stroke& stroke, double phase) : length_(length) {
    int count = std::max(16, static_cast<int>(length / kStep) + 1);
    joints_.resize(count);
    step_ = length / (count - 1);
    for (int i = 0; i < count; ++i) {
      double part = static_cast<double>(i) / (count - 1);
      double swing = length * (stroke.head + (stroke.sway - stroke.head) * std::pow(part, 1.6));
      joints_[i].aside = swing * std::sin(kTurn * (phase - part * stroke.waves));
    }
    for (int i = 1; i < count; ++i) {
      double aside = std::clamp(joints_[i].aside - joints_[i - 1].aside, -0.9 * step_, 0.9 * step_);
      joints_[i].along = joints_[i - 1].along + std::sqrt(step_ * step_ - aside * aside);
    }
    for (int i = 0; i < count; ++i) {
      const Joint& before = joints_[std::max(0, i - 1)];
      const Joint& after = joints_[std::min(count - 1, i + 1)];
      double along = after.along - before.along;
      double aside = after.aside - before.aside;
      double way = std::hypot(along, aside);
      joints_[i].headingAlong = along / way;
      joints_[i].headingAside = aside / way;
    }
    // Bends make the body shorter. Both ends move in for it, so that the body stays where it is.
    double shift = (length - joints_.back().along) * 0.4;
    for (Joint& joint : joints_) joint.along += shift;
  }

  // Which point of the straight body lies here now.
  void straighten(double& along, double& aside) const {
    double place = along;
    double off = aside;
    for (int round = 0; round < 5; ++round) {
      Joint joint = at(place);
      double ahead = (along - joint.along) * joint.headingAlong + (aside - joint.aside) * joint.headingAside;
      off = (aside - joint.aside) * joint.headingAlong - (along - joint.along) * joint.headingAside;
      place += ahead;
      if (std::abs(ahead) < 0.01) break;
    }
    along = place;
    aside = off;
  }

 private:
  static constexpr double kStep = 2;

  // Beyond its ends the spine goes straight on.
  Joint at(double place) const {
    double inside = std::clamp(place, 0.0, length_);
    double index = std::min(inside / step_, static_cast<double>(joints_.size()) - 1.001);
    size_t first = static_cast<size_t>(index);
    double share = index - static_cast<double>(first);
    const Joint& a = joints_[first];
    const Joint& b = joints_[first + 1];
    Joint joint = {a.along + (b.along - a.along) * share, a.aside + (b.aside - a.aside) * share,
                   a.headingAlong + (b.headingAlong - a.headingAlong) * share,
                   a.headingAside + (b.headingAside - a.headingAside) * share};
    joint.along += (place - inside) * joint.headingAlong;
    joint.aside += (place - inside) * joint.headingAside;
    return joint;
  }

  double length_;
  double step_ = 1;
  std::vector<Joint> joints_;
};

// Wings that beat, seen from above: they seem shorter when they are down, the tips last, and sweep back a
// little.
void unfold(double& along, double& aside, double halfWidth, double length, double flap, double phase) {
  double folded = aside;
  double back = 0;
  for (int round = 0; round < 5; ++round) {
    double out = std::min(1.2, std::abs(aside) / halfWidth);
    double beat = phase - 0.16 * out;
    aside = folded / (1 - flap * out * (0.5 - 0.5 * std::cos(kTurn * beat)));
    back = length * flap * 0.28 * out * out * std::sin(kTurn * beat);
  }
  along -= back;
}

// A picture's pixels, for fast look-ups.
struct Pixels {
  explicit Pixels(const Surface& picture)
      : first(picture.row(0)),
        step(picture.row(1) - picture.row(0)),
        width(picture.width()),
        height(picture.height()) {}

  // Adds the colour between four pixels; outside all is clear.
  void add(const Spot& place, float sum[4]) const {
    int left = static_cast<int>(place.x + 16) - 16;
    int top = static_cast<int>(place.y + 16) - 16;
    if (left < 0 || top < 0 || left + 1 >= width || top + 1 >= height) return;
    float across = static_cast<float>(place.x) - static_cast<float>(left);
    float down = static_cast<float>(place.y) - static_cast<float>(top);
    const unsigned char* upper = first + top * step + 4 * left;
    const unsigned char* lower = upper + step;
    for (int c = 0; c < 4; ++c) {
      float above = static_cast<float>(upper[c]) + across * static_cast<float>(upper[c + 4] - upper[c]);
      float below = static_cast<float>(lower[c]) + across * static_cast<float>(lower[c + 4] - lower[c]);
      sum[c] += above + down * (below - above);
    }
  }

  const unsigned char* first;
  long step;
  int width;
  int height;
};

}  // namespace

void drawSwimming(const Surface& target, const Straight& creature, const Stroke& stroke, double phase) {
  creature.picture.finish();
  target.finish();
  // Where the corners of all pixels lie on the straight body; places between them are interpolated.
  Spine spine(creature.length, stroke, phase);
  int width = target.width();
  int height = target.height();
  std::vector<Spot> corners(static_cast<size_t>(width + 1) * (height + 1));
  for (int y = 0; y <= height; ++y) {
    for (int x = 0; x <= width; ++x) {
      double along = (height + creature.length) / 2 - y;
      double aside = width / 2.0 - x;
      spine.straighten(along, aside);
      if (stroke.flap > 0) unfold(along, aside, creature.width / 2, creature.length, stroke.flap, phase);
      corners[static_cast<size_t>(y) * (width + 1) + x] = {creature.noseX + along * creature.along - 0.5,
                                                           creature.spineY + aside * creature.aside - 0.5};
    }
  }
  Pixels pixels(creature.picture);
  int fine = std::clamp(static_cast<int>(std::lround(creature.along)), 2, 4);  // samples a pixel, each way
  for (int y = 0; y < height; ++y) {
    unsigned char* row = target.row(y);
    for (int x = 0; x < width; ++x) {
      const Spot* top = &corners[static_cast<size_t>(y) * (width + 1) + x];
      const Spot* bottom = top + width + 1;
      if (top->x < -8 || top->y < -8 || top->x > pixels.width + 8 || top->y > pixels.height + 8) continue;
      float sum[4] = {};
      for (int line = 0; line < fine; ++line) {
        Spot left = between(top[0], bottom[0], (line + 0.5) / fine);
        Spot right = between(top[1], bottom[1], (line + 0.5) / fine);
        for (int column = 0; column < fine; ++column) {
          Spot place = between(left, right, (column + 0.5) / fine);
          pixels.add(place, sum);
        }
      }
      for (int c = 0; c < 4; ++c)
        row[4 * x + c] = static_cast<unsigned char>(sum[c] / static_cast<float>(fine * fine) + 0.5f);
    }
  }
  target.changed();
}
