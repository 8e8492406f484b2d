#pragma once

#include <cstdint>
#include <string>
#include <vector>

class ReadIniHelper;

namespace FishSpace {

class FishBase;

// One circle of the shape that bullets hit, in points from the fish's middle, for a fish that swims up.
struct CollisionPoint {
  int32_t x = 0;
  int32_t y = 0;
  int32_t r = 0;
};

// What all fish of one type share.
struct SingleFishInfo {
  int32_t type = 0;
  std::vector<CollisionPoint> collisionPoints;
  int32_t lifeMin = 0;  // a fish's life, the multiple it pays, is drawn from this range
  int32_t lifeMax = 0;
  std::string plistName;    // the sheet with its pictures
  std::string animName;     // empty: a single picture
  std::string framePrefix;  // what the names of its pictures begin with
  int32_t rotation = 0;
  int32_t spinRate = 0;  // degrees a second, for fish without an animation
  int32_t bit32 = 0;
  int32_t minFree = 0;  // sprites of the type kept for reuse
  int32_t maxFree = 0;
  int32_t scale = 10;  // tenths
};

// The fish types of the stage that is being played, as its "toll%d_fish.conf" has them.
class FishConfInfo {
 public:
  static constexpr int kMaxTypes = 100;

  // Loads a stage's types; the file is read once for the same stage. No fish may be alive.
  static void InitConfInfo(int stage);
  static void reset();

  static SingleFishInfo* GetFishInfo(int type);
  // Gives a fish what its type has: life, shape and size. False for an unknown type.
  static bool SetFishBaseInfo(FishBase* fish);

  // Appends the types of any stage without loading it.
  static void AnalyCfg(std::vector<SingleFishInfo>& small, std::vector<SingleFishInfo>& big, int stage);
  // Reads one section of a fish or task file. False when it describes no fish.
  static bool ReadFishInfo(const ReadIniHelper& file, int section, SingleFishInfo& out);

  static std::vector<SingleFishInfo> m_vcOneBigFishInfo;
  static std::vector<SingleFishInfo> m_vcOneSmallFishInfo;

  // --- Nothing in the game calls these ---

  static bool JudgeIfBigFish(int type);
  // A life as a new fish of the type would draw it; 0 for an unknown type.
  static int GetLifeByType(int type);
  // The sheets of all types, small ones first.
  static void GetFrameNames(std::vector<std::string>& out);

 private:
  static int m_iToll;
  static bool m_bInit;
};

}  // namespace FishSpace
