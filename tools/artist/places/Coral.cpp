#include "Coral.h"

#include <algorithm>
#include <cmath>
#include <random>

#include "Marks.h"

using style::Tone;

namespace coral {

namespace {

class Dice {
 public:
  explicit Dice(unsigned seed) : dice_(seed * 7919 + 17) { dice_.discard(3); }
  double between(double least, double most) { return least + (most - least) * (dice_() % 10007 / 10006.0); }

 private:
  std::minstd_rand dice_;
};

Skin soft(const Tone& tone, double round, double gloss = 0.25, Marks marks = nullptr) {
  return {tone.lighter(0.12), tone, tone.darker(0.12), round, gloss, std::move(marks), 1, 0};
}

void branch(Figure& scene, Dice& dice, const Spot& from, double angle, double length, double thick,
            const Tone& tone, int depth) {
  double bend = dice.between(-0.35, 0.35);
  Spot middle = {from.x + length * 0.55 * std::sin(angle), from.y - length * 0.55 * std::cos(angle)};
  Spot tip = {middle.x + length * 0.45 * std::sin(angle + bend),
              middle.y - length * 0.45 * std::cos(angle + bend)};
  double end = thick * (depth > 0 ? 0.72 : 0.5);
  if (depth > 0) {
    int forks = dice.between(0, 1) < 0.4 ? 3 : 2;
    for (int i = 0; i < forks; ++i) {
      double spread = (i - (forks - 1) / 2.0) * dice.between(0.7, 1.0);
      branch(scene, dice, i == 1 && forks == 3 ? middle : tip, angle + bend * 0.6 + spread,
             length * dice.between(0.6, 0.82), end, tone, depth - 1);
    }
  }
  scene.limb({from, middle, tip}, thick, end, soft(depth > 0 ? tone : tone.lighter(0.22), thick * 0.7));
}

}  // namespace

void rock(Figure& scene, const Growth& growth, double width) {
  Dice dice(growth.seed);
  Line outline;
  constexpr int kCorners = 11;
  for (int i = 0; i <= kCorners; ++i) {
    double part = static_cast<double>(i) / kCorners;
    double high = std::pow(std::sin(kTurn / 2 * (0.03 + 0.94 * part)), 0.6) * dice.between(0.8, 1.0);
    outline.push_back(
        {growth.x + (part - 0.5) * width, growth.y - growth.size * high, dice.between(0, 1) < 0.5});
  }
  outline.front().y = outline.back().y = growth.y + 10;
  double size = growth.size;
  Tone tone = growth.tone;
  auto marks = [&](cairo_t* pen) {
    Dice spots(growth.seed + 5);
    auto place = [&] {
      return Spot{growth.x + spots.between(-0.5, 0.5) * width, growth.y - spots.between(0, 1) * size};
    };
    // Weed grows where the light falls, holes lie where it doesn't.
    marks::blush(pen, growth.x, growth.y - size, width * 0.6, size * 0.4,
                 tone.mixed(style::tone("kelp"), 0.35).lighter(0.25).with(0.7));
    for (int i = 0; i < 26; ++i) {
      Spot spot = place();
      double wide = spots.between(0.03, 0.13) * width;
      marks::blush(pen, spot.x, spot.y, wide, wide * 0.5,
                   (i % 2 ? tone.lighter(0.3) : tone.darker(0.5)).with(0.55));
    }
    for (int i = 0; i < 7; ++i) {
      Spot from = place();
      double x = spots.between(-0.14, 0.14) * width;
      double y = spots.between(0.1, 0.28) * size;
      marks::stripe(pen,
                    {{from.x, from.y, kCorner},
                     {from.x + x * 0.6, from.y + y * 0.4, kCorner},
                     {from.x + x * 0.5, from.y + y * 0.7, kCorner},
                     {from.x + x, from.y + y, kCorner}},
                    1.6, tone.darker(0.6).with(0.6));
    }
  };
  scene.shape(outline, soft(tone, std::min(size, width) * 0.22, 0.08, marks));
}

void branches(Figure& scene, const Growth& growth) {
  Dice dice(growth.seed);
  for (double lean : {-0.75, 0.7, -0.3, 0.3, 0.0}) {
    double length = growth.size * dice.between(0.36, 0.46);
    branch(scene, dice, {growth.x + lean * growth.size * 0.12, growth.y}, lean + dice.between(-0.12, 0.12),
           length, growth.size * 0.1, growth.tone, 2);
  }
}

void fan(Figure& scene, const Growth& growth) {
  Dice dice(growth.seed);
  double size = growth.size;
  Spot foot = {growth.x, growth.y};
  Line outline = {{foot.x - size * 0.03, foot.y}};
  for (int i = 0; i <= 10; ++i) {
    double angle = -1.25 + 2.5 * i / 10;
    double reach = size * dice.between(0.88, 1.02) * (1 - 0.12 * std::abs(angle));
    outline.push_back({foot.x + reach * std::sin(angle), foot.y - reach * std::cos(angle)});
  }
  outline.push_back({foot.x + size * 0.03, foot.y});
  Tone tone = growth.tone;
  scene.shape(
      outline,
      {tone, tone, tone, size * 0.05, 0.1,
       [&](cairo_t* pen) {
         for (int i = 0; i < 22; ++i) {
           double angle = -1.3 + 2.6 * i / 21;
           marks::stripe(
               pen,
               {foot,
                {foot.x + size * 0.5 * std::sin(angle * 0.85), foot.y - size * 0.5 * std::cos(angle * 0.85)},
                {foot.x + size * 1.1 * std::sin(angle), foot.y - size * 1.1 * std::cos(angle)}},
               size * (i % 4 == 0 ? 0.022 : 0.01), tone.darker(0.4).with(0.8));
         }
         for (double reach = 0.2; reach < 1; reach += 0.075) {
           cairo_new_path(pen);
           cairo_arc(pen, foot.x, foot.y, size * reach, -kTurn / 2, 0);
           cairo_set_line_width(pen, size * 0.008);
           style::use(pen, tone.darker(0.35).with(0.7));
           cairo_stroke(pen);
         }
       },
       0.9, 0});
}

void brain(Figure& scene, const Growth& growth) {
  double size = growth.size;
  double x = growth.x;
  double y = growth.y;
  Line dome = {{x - size * 0.62, y + 4}, {x - size * 0.6, y - size * 0.35}, {x - size * 0.3, y - size * 0.72},
               {x, y - size * 0.8},      {x + size * 0.3, y - size * 0.72}, {x + size * 0.6, y - size * 0.35},
               {x + size * 0.62, y + 4}};
  Tone tone = growth.tone;
  scene.shape(dome, soft(tone, size * 0.4, 0.3, [&](cairo_t* pen) {
                Dice dice(growth.seed);
                for (int row = 0; row < 9; ++row) {  // furrows wind over it
                  Line furrow;
                  double reach = size * (0.1 + row * 0.085);
                  for (int i = 0; i <= 12; ++i) {
                    double angle = -1.7 + 3.4 * i / 12;
                    double wave = reach + size * 0.025 * (i % 2 ? 1 : -1) + dice.between(-0.01, 0.01) * size;
                    furrow.push_back({x + wave * 0.85 * std::sin(angle), y - wave * std::cos(angle)});
                  }
                  marks::stripe(pen, furrow, size * 0.03, tone.darker(0.45).with(0.75));
                }
              }));
}

void tubes(Figure& scene, const Growth& growth) {
  Dice dice(growth.seed);
  double size = growth.size;
  for (double place : {-0.3, 0.3, -0.14, 0.16, 0.0}) {
    double high = size * dice.between(0.6, 1.0) * (1 - std::abs(place) * 0.6);
    double thick = size * dice.between(0.14, 0.19);
    double x = growth.x + place * size;
    double lean = place * size * 0.3;
    Spot top = {x + lean, growth.y - high};
    scene.shape({{x - thick * 0.36, growth.y + 3, kCorner},
                 {x + lean * 0.5 - thick * 0.46, growth.y - high * 0.5},
                 {top.x - thick * 0.5, top.y, kCorner},
                 {top.x + thick * 0.5, top.y, kCorner},
                 {x + lean * 0.5 + thick * 0.46, growth.y - high * 0.5},
                 {x + thick * 0.36, growth.y + 3, kCorner}},
                soft(growth.tone, thick * 0.6));
    Line rim;
    Line mouth;
    for (int i = 0; i < 10; ++i) {
      double across = std::cos(kTurn * i / 10) * thick;
      double down = std::sin(kTurn * i / 10) * thick;
      rim.push_back({top.x + across * 0.56, top.y + down * 0.24});
      mouth.push_back({top.x + across * 0.36, top.y + down * 0.13});
    }
    scene.shape(rim, soft(growth.tone.lighter(0.35), thick * 0.12));
    scene.shape(mouth, soft(growth.tone.darker(0.65), 0));
  }
}

void anemone(Figure& scene, const Growth& growth) {
  Dice dice(growth.seed);
  double size = growth.size;
  for (int row = 0; row < 3; ++row) {
    for (int i = 0; i < 13; ++i) {
      double angle = (-1.35 + 2.7 * i / 12) * (1 - row * 0.18) + dice.between(-0.08, 0.08);
      double reach = size * dice.between(0.62, 0.8) * (1 - row * 0.2);
      Spot foot = {growth.x + size * 0.25 * std::sin(angle), growth.y - size * 0.08 * (row + 1)};
      Spot tip = {foot.x + reach * std::sin(angle), foot.y - reach * std::cos(angle) * 0.85};
      Spot bow = {(foot.x + tip.x) / 2 + dice.between(-0.08, 0.08) * size, (foot.y + tip.y) / 2};
      scene.limb({foot, bow, tip}, size * 0.085, size * 0.06,
                 soft(growth.tone.darker(0.2 - row * 0.1), size * 0.05));
      scene.shape({{tip.x - size * 0.045, tip.y},
                   {tip.x, tip.y - size * 0.045},
                   {tip.x + size * 0.045, tip.y},
                   {tip.x, tip.y + size * 0.045}},
                  soft(growth.tone.lighter(0.55), size * 0.03));
    }
  }
}

void grass(Figure& scene, const Growth& growth) {
  Dice dice(growth.seed);
  for (int i = 0; i < 11; ++i) {
    double x = growth.x + dice.between(-0.3, 0.3) * growth.size;
    double lean = dice.between(-0.25, 0.25) * growth.size;
    double high = growth.size * dice.between(0.55, 1.0);
    scene.limb({{x, growth.y + 3},
                {x + lean * 0.1, growth.y - high * 0.4},
                {x + lean * 0.7, growth.y - high * 0.8},
                {x + lean * 1.2, growth.y - high}},
               growth.size * 0.06, growth.size * 0.01,
               soft(growth.tone.mixed(growth.tone.lighter(0.3), dice.between(0, 1)), growth.size * 0.03));
  }
}

void kelp(Figure& scene, const Growth& growth) {
  Dice dice(growth.seed);
  double size = growth.size;
  Line stem;
  double phase = dice.between(0, kTurn);
  for (int i = 0; i <= 8; ++i) {
    double part = i / 8.0;
    stem.push_back(
        {growth.x + size * 0.045 * std::sin(phase + part * 6) * (0.3 + part), growth.y - size * part});
  }
  for (double part = 0.08; part < 0.98; part += 22 / size) {
    Spot node = along(stem, part);
    double side = std::fmod(std::round(part * size / 22), 2) == 0 ? 1 : -1;
    double leaf = dice.between(0.07, 0.1) * size * (1 - part * 0.35);
    double drop = dice.between(-0.5, 0.1) * leaf;
    scene.shape({{node.x, node.y, kCorner},
                 {node.x + side * leaf * 0.4, node.y + drop * 0.4 - leaf * 0.2},
                 {node.x + side * leaf, node.y + drop, kCorner},
                 {node.x + side * leaf * 0.45, node.y + drop * 0.4 + leaf * 0.2}},
                soft(growth.tone.mixed(growth.tone.lighter(0.3), dice.between(0, 1)), leaf * 0.12));
  }
  scene.limb(stem, size * 0.012, size * 0.005, soft(growth.tone.darker(0.15), 3));
}

void starfish(Figure& scene, const Growth& growth) {
  Line star;
  double turn = growth.seed * 0.7;
  for (int i = 0; i < 10; ++i) {
    double reach = growth.size * (i % 2 == 0 ? 0.5 : 0.2);
    double angle = kTurn * i / 10 + turn;
    star.push_back({growth.x + reach * std::sin(angle), growth.y + reach * 0.62 * std::cos(angle)});
  }
  scene.shape(star, soft(growth.tone, growth.size * 0.12, 0.3, [&](cairo_t* pen) {
                for (int i = 0; i < 10; i += 2)
                  marks::stripe(pen, {{growth.x, growth.y}, between({growth.x, growth.y}, star[i], 0.85)},
                                growth.size * 0.05, growth.tone.lighter(0.5));
              }));
}

void shell(Figure& scene, const Growth& growth) {
  double size = growth.size;
  Line fan = {{growth.x - size * 0.12, growth.y}};
  for (int i = 0; i <= 6; ++i)
    fan.push_back(
        {growth.x + size * 0.5 * std::sin(-1.2 + 0.4 * i), growth.y - size * 0.5 * std::cos(-1.2 + 0.4 * i)});
  fan.push_back({growth.x + size * 0.12, growth.y});
  scene.shape(fan, soft(growth.tone, size * 0.16, 0.5, [&](cairo_t* pen) {
                for (int i = 0; i <= 6; ++i)
                  marks::stripe(pen, {{growth.x, growth.y}, fan[i + 1]}, size * 0.03,
                                growth.tone.darker(0.35).with(0.7));
              }));
}

}  // namespace coral
