#pragma once

#include <cstdint>
#include <map>
#include <vector>

class ReadIniHelper;

namespace FishSpace {

// One entry of a swatch: a fish, or a group of them.
struct FishInSwatch {
  static constexpr int kGroup = 100;  // the fish type that stands for a group

  int32_t number = 0;  // counted from 1
  int32_t fishType = 0;
  int32_t actStep = 0;
  int32_t track = 0;       // for a group: its script
  int32_t groupTrack = 0;  // the track of all its members; 0 = each has its own
  int32_t numbers[3] = {};
  double decimals[2] = {};
};

// The ordinary fish of a stage: a long list of single fish and groups, each with the 25 ms step at which it
// comes.
class FishRandSwatch {
 public:
  static constexpr int kMaxEntries = 99999;

  void Reset(int id, int step);

  // One step on. What falls due while `active` is false never comes.
  void update(bool active, std::vector<FishInSwatch>& out);

  static void LoadAllRandSwatchData();
  // Each stage of the dice board has a swatch of its own; rooms draw one of the others.
  static constexpr int kFirstOfStages = 100;  // + the stage's number
  static int GetOneRandSwatchID(int stage = 0);
  // Reads the swatch file that is loaded. False when it has no entry.
  static bool ParseSwatch(ReadIniHelper& file, std::vector<FishInSwatch>& out);

  static std::map<int, std::vector<FishInSwatch>> m_mapVCFishInSwatch;

  // --- Nothing in the game calls these (server/unused/SpareBooks.cpp) ---

  static const FishInSwatch* JudgeIfHaveFish(int id, int number);
  static bool sortFishByActFrame(const FishInSwatch& a, const FishInSwatch& b) {
    return a.actStep < b.actStep;
  }

 private:
  int32_t step_ = 0;
  const std::vector<FishInSwatch>* entries_ = nullptr;  // owned by the book; null for an unknown swatch
  uint32_t next_ = 0;
};

}  // namespace FishSpace
