#pragma once

#include <algorithm>
#include <cmath>
#include <numbers>

// Easing functions: they take a progress from 0 to 1 and return the eased one. They ease in, slow at the
// beginning, except root() and bounceOut(), which ease out; out<> makes a function ease out, and inOut<>
// both. The second argument is the rate or the period, where there is one.
namespace engine::curves {

using Curve = float (*)(float t, float bend);

constexpr float kPi = std::numbers::pi_v<float>;

template <Curve In>
float out(float t, float bend) {
  return 1 - In(1 - t, bend);
}

template <Curve In>
float inOut(float t, float bend) {
  return t < 0.5f ? In(2 * t, bend) / 2 : 1 - In(2 - 2 * t, bend) / 2;
}

// The progress may be below 0 when it comes from another easing function.
inline float power(float t, float rate) {
  return std::pow(std::max(t, 0.0f), rate);
}

inline float root(float t, float rate) {
  return power(t, 1 / rate);
}

inline float sine(float t, float) {
  return 1 - std::cos(t * kPi / 2);
}

inline float exponential(float t, float) {
  return t <= 0 ? 0 : std::pow(2.0f, 10 * (t - 1));
}

inline float back(float t, float) {
  constexpr float kOvershoot = 1.70158f;  // by a tenth of the way
  return t * t * ((kOvershoot + 1) * t - kOvershoot);
}

inline float elastic(float t, float period) {
  if (t <= 0) return 0;
  return -std::pow(2.0f, 10 * (t - 1)) * std::sin((t - 1 - period / 4) * 2 * kPi / period);
}

// Falls, and bounces to rest.
inline float bounceOut(float t, float) {
  constexpr float kSteepness = 7.5625f;
  constexpr float kWidth = 2.75f;
  struct Arc {
    float end, middle, floor;
  };
  constexpr Arc kArcs[] = {{1, 0, 0}, {2, 1.5f, 0.75f}, {2.5f, 2.25f, 0.9375f}, {kWidth, 2.625f, 0.984375f}};
  for (const Arc& arc : kArcs) {
    if (t * kWidth >= arc.end) continue;
    float x = t - arc.middle / kWidth;
    return kSteepness * x * x + arc.floor;
  }
  return 1;
}

}  // namespace engine::curves
