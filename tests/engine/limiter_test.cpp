#include "engine/sound/Limiter.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <cmath>
#include <vector>

using engine::Limiter;

namespace {

constexpr float kGain = 2.5f;
constexpr size_t kLate = 256;  // frames

// A second of a low tone, a tenth of it loud. The loud part begins and ends where the tone is at 0.
double toneAt(size_t frame, int soft, int loud) {
  return (frame > 13194 && frame < 17593 ? loud : soft) * std::sin(0.02 * static_cast<double>(frame));
}

// Sends that second through the limiter in pieces of uneven length.
std::vector<int16_t> play(Limiter& limiter, int soft, int loud) {
  std::vector<int16_t> sound(2 * 44100);
  for (size_t i = 0; i < sound.size(); ++i) {
    sound[i] = static_cast<int16_t>(std::lround(toneAt(i / 2, soft, loud)));
  }
  for (size_t at = 0, frames = 1; at < 44100; at += frames, frames = frames * 2 % 1021) {
    limiter.process(&sound[2 * at], std::min(frames, 44100 - at));
  }
  return sound;
}

}  // namespace

TEST(Limiter, TheLoudestSceneStaysBelowFullScaleAndDoesntCrackle) {
  Limiter limiter(kGain);
  std::vector<int16_t> mix = play(limiter, 4000, 32767);
  int peak = 0;
  int step = 0;
  for (size_t i = 2; i < mix.size(); ++i) {
    peak = std::max(peak, std::abs(mix[i]));
    step = std::max(step, std::abs(mix[i] - mix[i - 2]));
  }
  EXPECT_LE(peak, 32100);
  EXPECT_GE(peak, 28000) << "softer than it need be";
  EXPECT_LE(step, 1000);
}

TEST(Limiter, WhatIsNotTooLoudPassesUnchanged) {
  Limiter limiter(kGain);
  std::vector<int16_t> mix = play(limiter, 4000, 12000);
  for (size_t frame = kLate; frame < 44100; frame += 7) {
    EXPECT_NEAR(mix[2 * frame], kGain * toneAt(frame - kLate, 4000, 12000), 2);
  }
}
