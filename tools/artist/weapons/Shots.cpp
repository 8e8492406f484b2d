// What cannons shoot, and the nets into which the shots open.

#include <algorithm>
#include <cmath>

#include "CannonKinds.h"
#include "Things.h"
#include "Weapons.h"

using style::Tone;
using style::tone;

namespace {

Line ring(double x, double y, double wide, double high) {
  return oval(x, y, wide, high, 12);
}

// The shot itself, ahead of its flame. Its shape follows the cannon's crest; turned by `phase` it seems to
// spin.
void drawShot(Figure& figure, Crest crest, const Spot& at, double radius, const Tone& core, double phase) {
  Skin skin = {core.lighter(0.72), core.lighter(0.12), core.darker(0.12), radius * 0.6, 1.2};
  auto placed = [&](const Line& line) { return moved(line, at.x, at.y); };
  auto sized = [&](Line line) {
    for (Spot& spot : line) spot = {at.x + spot.x * radius, at.y + spot.y * radius, spot.corner};
    return line;
  };
  switch (crest) {
    case Crest::kNone:
      figure.shape(placed(oval(0, 0, radius, radius)), skin);
      break;
    case Crest::kFins:
      figure.shape(sized("0,-1.35! 0.95,0.35! 1,1.1! 0,0.65 -1,1.1! -0.95,0.35!"), skin);
      break;
    case Crest::kWings:
      figure.shape(placed(star(0, 0, radius * 1.3, radius * 0.62, 5, phase * 0.1)), skin);
      break;
    case Crest::kHorns:
      figure.shape(sized("0.45,-1.35! -0.8,0.25! -0.1,0.25! -0.45,1.3! 0.85,-0.3! 0.15,-0.3!"), skin);
      break;
    case Crest::kCrystals:
      figure.shape(sized("0,-1.4! 0.8,-0.55! 0.8,0.6! 0,1.2! -0.8,0.6! -0.8,-0.55!"), skin);
      figure.stroke(sized("0,-1.3! -0.2,0! 0,1.1!"), 0.5, core.lighter(0.9));
      return;
    case Crest::kFlames:
      figure.shape(sized("0,-1.1 0.85,-0.6 1.05,0.3 0.75,1.35! 0.4,0.85 0,1.6! -0.4,0.85 -0.75,1.35! "
                         "-1.05,0.3 -0.85,-0.6"),
                   skin);
      break;
    case Crest::kPetals:
      for (int i = 0; i < 5; ++i) {
        Spot petal = turned({{0, -radius * 0.68}}, {0, 0}, 72 * (i + phase * 0.5))[0];
        figure.shape(placed(oval(petal.x, petal.y, radius * 0.56, radius * 0.56)), skin);
      }
      break;
  }
  figure.glow(at.x - radius * 0.2, at.y - radius * 0.25, radius * 0.75, {1, 1, 1, 0.95});
}

}  // namespace

void drawBullet(cairo_t* pen, const Request& request) {
  Tone core = shotTone(request);
  Crest crest = request.has("color") ? Crest::kNone : makeOf(request).crest;
  int power = static_cast<int>(request.number("barrels", 2)) - 1;  // as many shots as barrels
  static const std::vector<Spot> kPlaces[] = {
      {{0, 0}}, {{-7.6, 1}, {7.6, 1}}, {{-8.6, 6}, {8.6, 6}, {0, -5}}};
  double radius = power == 1 ? 9.5 : power == 2 ? 7 : 6.4;
  double flicker = 0.5 - 0.5 * std::cos(kTurn * request.phase);
  double head = 17;
  drawFigure(pen, request, {request.width / 2, head}, 1.5, [&](Figure& shot) {
    shot.glow(0, 0, request.width / 2 - 0.5, core.with(0.75));
    // Flames behind it, the hottest inside.
    double tail = request.height - head - 1;
    for (auto [wide, length, tone] : {std::tuple{1.2, 1.0, core.with(0.85)},
                                      {0.86, 0.8, core.lighter(0.4).with(0.95)},
                                      {0.5, 0.58, core.lighter(0.9)}}) {
      double half = (power == 1 ? 10.0 : 13.5) * wide;
      double end = tail * length * (0.86 + 0.14 * flicker);
      trace(shot.pen(),
            {{-half, 0}, {half, 0}, {half * 0.5, end * 0.36}, {0, end, kCorner}, {-half * 0.5, end * 0.36}});
      style::useLinear(shot.pen(), 0, 0, 0, end,
                       {{0, tone}, {0.6, tone.with(tone.alpha * 0.75)}, {1, tone.with(tone.alpha * 0.25)}});
      cairo_fill(shot.pen());
    }
    for (const Spot& place : kPlaces[std::clamp(power, 1, 3) - 1])
      drawShot(shot, crest, place, radius, core, request.phase);
  });
}

void drawNet(cairo_t* pen, const Request& request) {
  Tone rope = shotTone(request);
  double radius = request.width / 2 - 7;
  drawFigure(pen, request, {request.width / 2, request.height / 2}, 1.8, [&](Figure& net) {
    constexpr int kRopes = 12;
    auto at = [&](double share, double i) {
      double angle = kTurn * i / kRopes;
      return Spot{radius * share * std::sin(angle), -radius * share * std::cos(angle)};
    };
    net.glow(0, 0, radius + 6, rope.lighter(0.5).with(0.36));
    // Threads run out in curves to both sides and cross: the meshes of a net thrown open. Dark lines first.
    for (auto [weight, colour] : {std::pair{2.2, style::kLine.with(0.6)}, {1.15, rope.lighter(0.6)}}) {
      for (int i = 0; i < 2 * kRopes; ++i) {
        for (double bend : {-2.1, 2.1}) {
          Line thread;
          for (double share = 0.08; share < 0.97; share += 0.11)
            thread.push_back(at(share, i / 2.0 + bend * share));
          net.stroke(thread, weight, colour);
        }
      }
    }
    Line rim;
    for (int i = 0; i < kRopes; ++i) {
      rim.push_back({at(1, i).x, at(1, i).y, kCorner});
      rim.push_back(at(0.94, i + 0.5));
    }
    rim.push_back(rim.front());
    for (auto [weight, colour] : {std::pair{4.4, style::kLine}, {2.4, rope}}) net.stroke(rim, weight, colour);
    for (int i = 0; i < kRopes; ++i)
      net.shape(ring(at(1, i).x, at(1, i).y, 4.2, 4.2), polished(rope.lighter(0.25), 3, 0.7));
    net.shape(ring(0, 0, 6, 6), polished(rope.lighter(0.4), 4, 0.7));
  });
}
