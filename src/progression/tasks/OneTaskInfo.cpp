#include "progression/tasks/OneTaskInfo.h"

#include <vector>

#include "engine/base/Random.h"
#include "server/sea/FishConfInfo.h"

namespace {

using FishSpace::SingleFishInfo;

// One of the kinds whose multiple lies in a range.
int32_t draw(const std::vector<SingleFishInfo>& kinds, int least, int below) {
  std::vector<int32_t> fit;
  for (const SingleFishInfo& kind : kinds) {
    if (kind.lifeMin >= least && kind.lifeMin < below) fit.push_back(kind.type);
  }
  return fit.empty() ? -1 : fit[engine::Random::below(static_cast<int64_t>(fit.size()))];
}

}  // namespace

std::array<int32_t, 3> drawTaskFish(int stage) {
  constexpr int kSmall = 10;
  constexpr int kGreat = 100;
  constexpr int kNoLimit = 1 << 30;
  std::vector<SingleFishInfo> small;
  std::vector<SingleFishInfo> big;
  FishSpace::FishConfInfo::AnalyCfg(small, big, stage);
  int32_t first = draw(small, 0, kSmall);
  int32_t second = draw(big, kSmall, kGreat);
  return {first, second, draw(big, kGreat, kNoLimit)};
}
