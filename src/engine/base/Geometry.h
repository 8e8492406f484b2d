#pragma once

#include <cstdint>

namespace engine {

// Lengths are points of the 1136 x 640 design, y counts up.
struct Vec2 {
  float x = 0;
  float y = 0;

  Vec2 operator+(Vec2 other) const { return {x + other.x, y + other.y}; }
  Vec2 operator-(Vec2 other) const { return {x - other.x, y - other.y}; }
  Vec2 operator*(float factor) const { return {x * factor, y * factor}; }
  Vec2 operator/(float divisor) const { return {x / divisor, y / divisor}; }
  Vec2 operator-() const { return {-x, -y}; }
  Vec2& operator+=(Vec2 other) { return *this = *this + other; }
  Vec2& operator-=(Vec2 other) { return *this = *this - other; }
  bool operator==(const Vec2&) const = default;
};

float length(Vec2 v);
float distance(Vec2 a, Vec2 b);

struct Size {
  float width = 0;
  float height = 0;
  bool operator==(const Size&) const = default;
};

struct Rect {
  float x = 0;
  float y = 0;
  float width = 0;
  float height = 0;

  Rect() = default;
  Rect(float x, float y, float width, float height) : x(x), y(y), width(width), height(height) {}
  Rect(Vec2 corner, Size size) : x(corner.x), y(corner.y), width(size.width), height(size.height) {}

  float right() const { return x + width; }
  float top() const { return y + height; }
  Vec2 middle() const { return {x + width / 2, y + height / 2}; }
  bool contains(Vec2 point) const;
  bool intersects(const Rect& other) const;
  bool operator==(const Rect&) const = default;
};

struct Color {
  uint8_t red = 255;
  uint8_t green = 255;
  uint8_t blue = 255;
  bool operator==(const Color&) const = default;
};

// Where the points of one space lie in another: x' = a x + c y + x0, y' = b x + d y + y0.
struct Affine {
  float a = 1, b = 0, c = 0, d = 1, x0 = 0, y0 = 0;

  Vec2 apply(Vec2 p) const { return {a * p.x + c * p.y + x0, b * p.x + d * p.y + y0}; }
  // First `inner`, then this.
  Affine after(const Affine& inner) const;
  // All zeros when there is no inverse, as with a scale of 0.
  Affine inverse() const;
};

// Scales, then turns by degrees clockwise; the origin stays.
Affine turned(float degrees, Vec2 scale);

// The smallest upright box around a box seen through a transform.
Rect apply(const Affine& affine, const Rect& box);

// The visible part of the design: all of it, since it is stretched over the whole window.
constexpr float kDesignWidth = 1136;
constexpr float kDesignHeight = 640;

}  // namespace engine
