#include "Mixer.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <cmath>

namespace {

// The loudest sample, and the greatest step from one frame to the next.
struct Look {
  float peak = 0;
  float step = 0;
};

Look lookAt(const Sound& sound) {
  Look look;
  for (size_t i = 2; i < sound.size(); ++i) {
    look.peak = std::max(look.peak, std::abs(sound[i]));
    look.step = std::max(look.step, std::abs(sound[i] - sound[i - 2]));
  }
  return look;
}

}  // namespace

TEST(Mixer, ALoopBeginsAnewWithoutASeam) {
  // Two notes that ring far beyond the end.
  Sound loop = mix({{"steel", 440, 440, 0.1, 0.3, 0.3}, {"bell", 880, 880, 0.8, 0.2, 0.3, -0.5}}, 1, 0.3);
  ASSERT_EQ(loop.size(), 2u * kRate);
  Look inside = lookAt(loop);
  for (size_t side = 0; side < 2; ++side) {
    EXPECT_LE(std::abs(loop[side] - loop[loop.size() - 2 + side]), inside.step) << "it clicks";
    EXPECT_GT(std::abs(loop[side]) + std::abs(loop[100 + side]), 0.001f) << "the end doesn't ring on";
  }
}

TEST(Mixer, NothingIsCutOffHoweverManyPlay) {
  std::vector<Note> crowd;
  for (int i = 0; i < 40; ++i) crowd.push_back({"horn", 200.0 + 10 * i, 200.0 + 10 * i, 0, 0.2, 1});
  EXPECT_LE(lookAt(mix(crowd, 0, 0.1)).peak, 0.81f);
  EXPECT_LE(lookAt(levelled(mix(crowd, 0.5, 0.3))).peak, 0.81f);
  EXPECT_LT(lookAt(mix({{"horn", 440, 440, 0, 0.2, 0.05}}, 0, 0.1)).peak, 0.2f) << "a soft effect stays soft";
}
