#include "Light.h"

#include <algorithm>
#include <cmath>
#include <vector>

namespace {

struct Slope {
  double across = 0;
  double down = 0;
};

// How much of each place a picture covers, blurred by a bell curve. A wide blur is kept in coarser squares.
class Cover {
 public:
  Cover(const Surface& picture, double sigma)
      : step_(std::clamp(static_cast<int>(sigma / 3), 1, 8)),
        reach_(std::max(1, static_cast<int>(std::lround(sigma / step_ * 0.95)))),
        rim_(kPasses * reach_),
        width_((picture.width() + step_ - 1) / step_ + 2 * rim_),
        height_((picture.height() + step_ - 1) / step_ + 2 * rim_),
        values_(static_cast<size_t>(width_) * height_) {
    float share = 1 / (255.0f * static_cast<float>(step_ * step_));
    for (int y = 0; y < picture.height(); ++y) {
      const unsigned char* row = picture.row(y);
      float* line = &at(rim_, y / step_ + rim_);
      for (int x = 0; x < picture.width(); ++x) line[x / step_] += static_cast<float>(row[4 * x + 3]) * share;
    }
    // Some moving averages come close to a bell curve.
    for (int pass = 0; pass < kPasses; ++pass) {
      averageRows();
      averageColumns();
    }
  }

  // The cover at a place, interpolated between four squares.
  double value(double x, double y) const {
    x = std::clamp((x + 0.5) / step_ - 0.5 + rim_, 0.0, width_ - 1.001);
    y = std::clamp((y + 0.5) / step_ - 0.5 + rim_, 0.0, height_ - 1.001);
    int left = static_cast<int>(x);
    int top = static_cast<int>(y);
    const float* upper = &values_[static_cast<size_t>(top) * width_ + left];
    const float* lower = upper + width_;
    double above = upper[0] + (upper[1] - upper[0]) * (x - left);
    double below = lower[0] + (lower[1] - lower[0]) * (x - left);
    return above + (below - above) * (y - top);
  }

  // How fast the cover falls off to the right and down, per pixel.
  Slope fall(int x, int y) const {
    if (step_ == 1) {
      const float* here = &values_[static_cast<size_t>(y + rim_) * width_ + x + rim_];
      return {(double{here[-1]} - here[1]) / 2, (double{here[-width_]} - here[width_]) / 2};
    }
    double reach = step_;
    return {(value(x - reach, y) - value(x + reach, y)) / (2 * reach),
            (value(x, y - reach) - value(x, y + reach)) / (2 * reach)};
  }

 private:
  float& at(int x, int y) { return values_[static_cast<size_t>(y) * width_ + x]; }

  void averageRows() {
    std::vector<float> line(width_);
    float share = 1.0f / static_cast<float>(2 * reach_ + 1);
    for (int y = 0; y < height_; ++y) {
      float* row = &at(0, y);
      std::copy(row, row + width_, line.begin());
      float sum = 0;
      for (int x = 0; x < std::min(reach_, width_); ++x) sum += line[x];
      for (int x = 0; x < width_; ++x) {
        if (x + reach_ < width_) sum += line[x + reach_];
        if (x - reach_ - 1 >= 0) sum -= line[x - reach_ - 1];
        row[x] = sum * share;
      }
    }
  }

  // All columns at once, row after row, which is faster than column by column.
  void averageColumns() {
    std::vector<float> before = values_;
    std::vector<float> sums(width_);
    float share = 1.0f / static_cast<float>(2 * reach_ + 1);
    auto add = [&](int y, float sign) {
      if (y < 0 || y >= height_) return;
      const float* row = &before[static_cast<size_t>(y) * width_];
      for (int x = 0; x < width_; ++x) sums[x] += sign * row[x];
    };
    for (int y = 0; y < reach_; ++y) add(y, 1);
    for (int y = 0; y < height_; ++y) {
      add(y + reach_, 1);
      add(y - reach_ - 1, -1);
      float* row = &at(0, y);
      for (int x = 0; x < width_; ++x) row[x] = sums[x] * share;
    }
  }

  static constexpr int kPasses = 3;

  int step_;   // pixels along a square
  int reach_;  // of the averages, in squares
  int rim_;    // squares around the picture, into which it may spread
  int width_;
  int height_;
  std::vector<float> values_;
};

struct Vector {
  double x;
  double y;
  double z;
};

Vector unit(const Vector& v) {
  double length = std::sqrt(v.x * v.x + v.y * v.y + v.z * v.z);
  return {v.x / length, v.y / length, v.z / length};
}

double square(double value) {
  return value * value;
}

// How strongly the highlight shines where the surface faces it by `facing`, 0 to 1: about its 38th power.
double polish(double facing) {
  double fourth = square(square(std::max(0.0, facing)));
  return square(square(square(fourth))) * fourth;
}

double dot(const Vector& a, const Vector& b) {
  return a.x * b.x + a.y * b.y + a.z * b.z;
}

}  // namespace

void swell(const Surface& flat, const Relief& relief, const Lamp& lamp) {
  flat.finish();
  int width = flat.width();
  int height = flat.height();
  double wideSigma = std::max(1.0, relief.round * 0.5);
  double fineSigma = std::max(0.8, relief.round * 0.16);
  Cover wide(flat, wideSigma);
  Cover fine(flat, fineSigma);

  Vector light = unit({lamp.x, lamp.y, lamp.z});
  Vector half = unit({light.x, light.y, light.z + 1});
  double flatPolish = polish(half.z);
  Vector water = unit({-lamp.x, -lamp.y, 0.25});
  // At a straight edge the cover falls off by 0.4 / sigma per pixel: there the surface turns away.
  double wideShare = wideSigma * 2.5 * 0.8;
  double fineShare = fineSigma * 2.5 * 0.35;
  for (int y = 0; y < height; ++y) {
    unsigned char* row = flat.row(y);
    for (int x = 0; x < width; ++x) {
      unsigned char* pixel = row + 4 * x;
      double alpha = pixel[3];
      if (alpha == 0) continue;
      Slope far = wide.fall(x, y);
      Slope close = fine.fall(x, y);
      Vector normal = {far.across * wideShare + close.across * fineShare,
                       far.down * wideShare + close.down * fineShare, 0};
      double flatness = std::sqrt(normal.x * normal.x + normal.y * normal.y);
      if (flatness > 0.97) {
        normal.x *= 0.97 / flatness;
        normal.y *= 0.97 / flatness;
      }
      normal.z = std::sqrt(1 - normal.x * normal.x - normal.y * normal.y);

      double lit = std::max(0.0, dot(normal, light)) / light.z;  // 1 where the surface lies flat
      double shade = std::clamp(1 - lit, 0.0, 1.0) * 0.6 * relief.depth;
      double bright = std::clamp(lit - 1, 0.0, 1.0) * 0.5 * relief.depth;
      double shine = polish(dot(normal, half)) - flatPolish;
      shine = std::clamp(shine, 0.0, 1.0) * relief.gloss;
      double below = square(square(std::max(0.0, dot(normal, water)))) * 0.13 * relief.depth;
      // In the shade colours grow deeper rather than greyer: cool ones lean to blue, warm ones to red. The
      // light of the water would turn those muddy. Blue, green, red in memory.
      double heat = std::clamp((pixel[2] - pixel[0]) / alpha, 0.0, 1.0);
      const double keep[3] = {1 - shade * 0.16, 1 - shade * (0.34 + 0.2 * heat),
                              1 - shade * (0.42 - 0.32 * heat)};
      below *= 1 - 0.85 * heat;
      const double glow[3] = {1.0, 0.86, 0.6};
      const double warm[3] = {0.86, 0.97, 1.0};
      for (int c = 0; c < 3; ++c) {
        double value = pixel[c] * (1 - shade * (1 - pixel[c] / alpha)) * keep[c];
        value += (alpha - value) * bright * warm[c];
        value += (alpha - value) * below * glow[c];
        value += (alpha - value) * shine;
        pixel[c] = static_cast<unsigned char>(std::clamp(value + 0.5, 0.0, alpha));
      }
    }
  }
  flat.changed();
}

void shineAround(const Surface& picture, double radius, const style::Tone& tone) {
  picture.finish();
  Cover light(picture, radius / 2);
  const double colour[4] = {tone.blue, tone.green, tone.red, 1};
  for (int y = 0; y < picture.height(); ++y) {
    unsigned char* row = picture.row(y);
    for (int x = 0; x < picture.width(); ++x) {
      double near = std::min(1.0, light.value(x, y) * 2.2);  // 1 at the edge of what is drawn
      double share = near * near * tone.alpha * (255 - row[4 * x + 3]);
      for (int c = 0; c < 4; ++c) row[4 * x + c] += static_cast<unsigned char>(share * colour[c]);
    }
  }
  picture.changed();
}
