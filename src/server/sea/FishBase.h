#pragma once

#include <cstdint>
#include <vector>

#include "server/sea/FishConfInfo.h"
#include "server/sea/books/FishTrack.h"

namespace FishSpace {

// One fish in the sea. The server moves it one track point in each 25 ms step; the picture on the screen has
// a record of its own, joined to this one by the pair of main and sub id.
class FishBase {
 public:
  enum Status : int32_t {
    kFree,  // in the pool
    kAlive,
    kDead,      // caught
    kSwumOver,  // its way is over; only the picture's record gets this state and the next two
    kBroken,    // there are no pictures to show
    kDeathOver  // its death has been played
  };
  static constexpr int kOrdinary = -1;  // the kind of a fish that isn't special
  static constexpr int kMaxSkipPoints = 1000;

  FishBase();
  virtual ~FishBase() = default;

  void Reset(int type);
  // Puts the fish on its track. False when the track has no such point or the type is unknown.
  bool SetFishInfo(int mainId, int subId, int type, int trackId, int kind, bool big, int xOffset, int yOffset,
                   int skipPoints, int startPoint);

  // One step along the track; true when the track has ended.
  virtual bool UpdateFish();
  virtual void SetFishDead() { status = kDead; }

  bool checkValid() const { return status == kAlive; }
  // Whether the fish's death has been played, or it has no pictures to show.
  bool freeStatus() const { return status >= 4 && status <= 6; }

  int32_t trackId = 0;
  FishTrack track;
  int32_t mainId = 0;   // the members of a group share it
  int32_t subId = 0;    // counted from 1 within a group; 0 for a single fish
  int32_t offsetX = 0;  // added to every track point
  int32_t offsetY = 0;
  int32_t fishType = 0;
  bool isBig = false;
  int32_t kind = kOrdinary;
  std::vector<CollisionPoint> collisionPoints;
  int32_t life = 0;  // a caught fish pays this many times the cannon's value
  float fishScale = 1;
  int32_t status = kFree;
  int32_t skipPoints = 0;  // track points that a new picture skips, because the fish was made late
  int32_t stepsMoved = 0;
  SingleFishInfo* fishInfo = nullptr;  // owned by the table of fish types
};

}  // namespace FishSpace
