#include "Curve.h"

#include <algorithm>
#include <cmath>
#include <functional>

namespace {

constexpr double kWidth = 1136;  // the screen, in points
constexpr double kHeight = 640;

// The angle between two directions, 0 to pi.
double bend(Place a, Place b) {
  double lengths = lengthOf(a) * lengthOf(b);
  return lengths == 0 ? 0 : std::acos(std::clamp((a.x * b.x + a.y * b.y) / lengths, -1.0, 1.0));
}

Place onCircle(double radius, double angle) {
  return {radius * std::cos(angle), radius * std::sin(angle)};
}

// Points on a curve that runs smoothly through the corners, a few points apart.
std::vector<Place> throughCorners(const std::vector<Place>& corners) {
  constexpr double kApart = 4;
  std::vector<Place> line;
  auto corner = [&](int i) { return corners[std::clamp<int>(i, 0, corners.size() - 1)]; };
  for (int i = 0; i + 1 < static_cast<int>(corners.size()); ++i) {
    Place a = corner(i - 1), b = corner(i), c = corner(i + 1), d = corner(i + 2);
    double length = lengthOf(c - b);
    // Tangents in keeping with the neighbours' lengths: a short way between two long ones makes no loop.
    auto tangent = [length](Place before, Place at, Place after) {
      double in = std::max(1.0, lengthOf(at - before)), out = std::max(1.0, lengthOf(after - at));
      Place way = (at - before) * (out / in) + (after - at) * (in / out);
      return way * (length / (in + out));
    };
    Place from = tangent(a, b, c), to = tangent(b, c, d);
    int parts = std::max(1, static_cast<int>(length / kApart));
    for (int part = 0; part < parts; ++part) {
      double t = static_cast<double>(part) / parts, t2 = t * t, t3 = t2 * t;
      line.push_back(b * (2 * t3 - 3 * t2 + 1) + from * (t3 - 2 * t2 + t) + c * (3 * t2 - 2 * t3) +
                     to * (t3 - t2));
    }
  }
  line.push_back(corners.back());
  return line;
}

// The same line with its points `apart` apart.
std::vector<Place> evenly(const std::vector<Place>& line, double apart) {
  std::vector<Place> points{line.front()};
  double left = apart;  // to the next point
  for (size_t i = 0; i + 1 < line.size(); ++i) {
    Place way = line[i + 1] - line[i];
    double length = lengthOf(way), done = 0;
    while (length - done >= left) {
      done += left;
      points.push_back(line[i] + way * (done / length));
      left = apart;
    }
    left -= length - done;
  }
  return points;
}

// Rounds all corners: each point becomes the weighted middle of its neighbourhood. The line's ends go
// straight on for this, so that they stay where they are.
std::vector<Place> rounded(const std::vector<Place>& line, double reach) {
  int span = static_cast<int>(reach * 3);
  std::vector<double> weights;
  for (int i = -span; i <= span; ++i) weights.push_back(std::exp(-0.5 * i * i / (reach * reach)));
  int last = static_cast<int>(line.size()) - 1;
  auto at = [&](int i) {
    if (i < 0) return line[0] * 2 - line[std::min(-i, last)];
    if (i > last) return line[last] * 2 - line[std::max(0, 2 * last - i)];
    return line[i];
  };
  std::vector<Place> smooth;
  for (int i = 0; i <= last; ++i) {
    Place sum;
    double total = 0;
    for (int k = -span; k <= span; ++k) {
      sum = sum + at(i + k) * weights[k + span];
      total += weights[k + span];
    }
    smooth.push_back(sum * (1 / total));
  }
  return smooth;
}

}  // namespace

Place operator+(Place a, Place b) {
  return {a.x + b.x, a.y + b.y};
}
Place operator-(Place a, Place b) {
  return {a.x - b.x, a.y - b.y};
}
Place operator*(Place a, double factor) {
  return {a.x * factor, a.y * factor};
}
double lengthOf(Place a) {
  return std::hypot(a.x, a.y);
}

bool Curve::read(TextTable& lines) {
  bool more = false;
  while ((more = lines.next()) && readStep(lines)) continue;
  if (steps_.size() < 2 || steps_.front().form != Step::kEdge || steps_.back().form != Step::kEdge)
    lines.fail("the curve before this line has to lead from one edge to another");
  return more;
}

bool Curve::readStep(const TextTable& line) {
  struct Form {
    const char* word;
    Step::Form form;
  };
  static const Form kForms[] = {
      {"from", Step::kEdge},     {"to", Step::kEdge},       {"by", Step::kPoint},
      {"circle", Step::kCircle}, {"spiral", Step::kSpiral}, {"starfish", Step::kStarfish},
      {"heart", Step::kHeart},   {"eight", Step::kEight},   {"wave", Step::kWave}};
  auto form =
      std::find_if(std::begin(kForms), std::end(kForms), [&](const Form& f) { return line.is(f.word); });
  if (form == std::end(kForms)) return false;
  Step step;
  step.form = form->form;
  if (step.form == Step::kEdge) {
    placeAtEdge(line, step);
  } else {
    int next = 1;
    if (step.form != Step::kWave) {
      step.at = {line.number(1), line.number(2)};
      next = 3;
    }
    if (step.form != Step::kPoint) {
      step.radius = line.number(next);
      step.rounds = line.number(next + 1);
    }
  }
  steps_.push_back(step);
  return true;
}

void Curve::placeAtEdge(const TextTable& line, Step& step) {
  struct Edge {
    const char* word;
    Place outwards;
  };
  static const Edge kEdges[] = {{"left", {-1, 0}}, {"right", {1, 0}}, {"top", {0, 1}}, {"bottom", {0, -1}}};
  double position = line.number(2);
  for (const Edge& edge : kEdges) {
    if (line.word(1) != edge.word) continue;
    step.outwards = edge.outwards;
    step.at = {edge.outwards.x == 0  ? position
               : edge.outwards.x > 0 ? kWidth
                                     : 0,
               edge.outwards.y == 0  ? position
               : edge.outwards.y > 0 ? kHeight
                                     : 0};
    return;
  }
  line.fail("the edges are left, right, top and bottom");
}

std::vector<Place> Curve::corners(double margin) const {
  std::vector<Place> corners;
  for (size_t i = 0; i < steps_.size(); ++i) {
    const Step& step = steps_[i];
    if (step.form == Step::kPoint)
      corners.push_back(step.at);
    else if (step.form == Step::kEdge)
      corners.push_back(step.at + step.outwards * margin);
    else
      addShape(step, corners.back(), steps_[i + 1].at, corners);
  }
  return corners;
}

void Curve::addShape(const Step& step, Place before, Place after, std::vector<Place>& corners) const {
  switch (step.form) {
    case Step::kWave:
      return addWave(step, before, after, corners);
    case Step::kSpiral:
      return addSpiral(step, before, after, corners);
    case Step::kHeart:
      return addClosed(step, std::abs(step.rounds), before, after, corners, [](double a) {
        double x = 13 * std::sin(a) - 3.4 * std::sin(3 * a);
        return Place{x, 13 * std::cos(a) - 5 * std::cos(2 * a) - 2 * std::cos(3 * a) - std::cos(4 * a)} *
               (1 / 16.0);
      });
    case Step::kEight:
      return addClosed(step, std::abs(step.rounds), before, after, corners,
                       [](double a) { return Place{std::sin(a), std::sin(2 * a) / 2}; });
    case Step::kStarfish: {
      double arms = std::abs(step.rounds);
      return addClosed(step, 2, before, after, corners,
                       [arms](double a) { return onCircle(0.74 + 0.26 * std::cos(arms * a), a + kPi / 2); });
    }
    default:
      return addClosed(step, std::abs(step.rounds), before, after, corners,
                       [](double a) { return Place{std::sin(a), std::cos(a)}; });
  }
}

// Goes round a closed line `rounds` times; `shape` gives the line's point for an angle, at a radius of 1. The
// curve joins the line where it bends least, and leaves it at the first good place after the last round.
void Curve::addClosed(const Step& step, double rounds, Place before, Place after, std::vector<Place>& corners,
                      const std::function<Place(double)>& shape) const {
  constexpr int kParts = 96;  // of one round
  double way = step.rounds < 0 ? -1 : 1;
  auto at = [&](int part) { return step.at + shape(way * 2 * kPi * part / kParts) * step.radius; };
  int first = 0, last = 0;
  double least = 1e9;
  for (int i = 0; i < kParts; ++i) {
    double joint = bend(at(i) - before, at(i + 1) - at(i));
    if (joint >= least) continue;
    least = joint;
    first = i;
  }
  least = 1e9;
  int whole = first + static_cast<int>(rounds * kParts);
  for (int i = whole; i < whole + kParts; ++i) {
    double joint = bend(at(i) - at(i - 1), after - at(i));
    if (joint >= least - 0.02) continue;
    least = joint;
    last = i;
  }
  for (int i = first; i <= last; i += 2) corners.push_back(at(i));
}

// In to the middle on one arm, out on the other; turned so that it is joined and left with the least bend.
void Curve::addSpiral(const Step& step, Place before, Place after, std::vector<Place>& corners) const {
  int parts = 96 * std::max(1, static_cast<int>(std::abs(step.rounds)));
  double best = 0, least = 1e9;
  auto at = [&](double t, double turn) {
    double arm = 2 * t - 1;
    return step.at + onCircle(step.radius * arm, turn + 2 * kPi * step.rounds * std::abs(arm));
  };
  for (double turn = 0; turn < 2 * kPi; turn += 0.05) {
    double joints = bend(at(0, turn) - before, at(0.01, turn) - at(0, turn)) +
                    bend(at(1, turn) - at(0.99, turn), after - at(1, turn));
    if (joints >= least) continue;
    least = joints;
    best = turn;
  }
  for (int i = 0; i <= parts; ++i) corners.push_back(at(static_cast<double>(i) / parts, best));
}

// To and fro across the straight way to the next step.
void Curve::addWave(const Step& step, Place before, Place after, std::vector<Place>& corners) const {
  int parts = 24 * std::max(1, static_cast<int>(std::abs(step.rounds)));
  Place line = after - before;
  Place side = Place{-line.y, line.x} * (1 / std::max(1.0, lengthOf(line)));
  for (int i = 1; i < parts; ++i) {
    double t = static_cast<double>(i) / parts;
    corners.push_back(before + line * t + side * (step.radius * std::sin(2 * kPi * step.rounds * t)));
  }
}

std::vector<TrackPlace> Curve::track(const Swimmer& swimmer, bool mirrored, bool flipped) const {
  constexpr double kPulseLength = 420;  // points from one burst of speed to the next
  std::vector<Place> line = rounded(evenly(throughCorners(corners(swimmer.margin)), 1), swimmer.turn);
  for (Place& at : line) {
    if (mirrored) at.x = kWidth - at.x;
    if (flipped) at.y = kHeight - at.y;
  }
  std::vector<TrackPlace> track;
  double last = static_cast<double>(line.size()) - 2;
  for (double done = 0; done < last;) {
    int i = static_cast<int>(done);
    Place way = line[i + 1] - line[i];
    track.push_back({line[i] + way * (done - i), std::atan2(way.x, way.y) * 180 / kPi});
    if (track.back().angle < 0) track.back().angle += 360;
    double rhythm = 1 + swimmer.pulse * std::sin(2 * kPi * done / kPulseLength);
    done += swimmer.speed / kStepsPerSecond * rhythm;
  }
  return track;
}
