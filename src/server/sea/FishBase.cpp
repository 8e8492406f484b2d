#include "server/sea/FishBase.h"

namespace FishSpace {

FishBase::FishBase() {
  constexpr size_t kMostCircles = 8;  // reserved: reusing the record must not allocate
  collisionPoints.reserve(kMostCircles);
  Reset(0);
}

void FishBase::Reset(int type) {
  fishType = type;
  trackId = mainId = subId = 0;
  status = kFree;
  offsetX = offsetY = 0;
  skipPoints = stepsMoved = 0;
  kind = kOrdinary;
  fishInfo = nullptr;
  collisionPoints.clear();
  track.Reset(0, false, -1);
}

bool FishBase::SetFishInfo(int mainId, int subId, int type, int trackId, int kind, bool big, int xOffset,
                           int yOffset, int skipPoints, int startPoint) {
  this->mainId = mainId;
  this->subId = subId;
  fishType = type;
  this->trackId = trackId;
  this->kind = kind;
  isBig = big;
  offsetX = xOffset;
  offsetY = yOffset;
  this->skipPoints = skipPoints;
  status = kAlive;
  if (kind == kOrdinary)
    track.Reset(trackId, big, startPoint);
  else
    track.Reset(trackId, FishTrack::kMonster, big, startPoint);
  if (trackId != 0 && !track.GetNextTrackPoint(true)) return false;
  stepsMoved = 0;
  return FishConfInfo::SetFishBaseInfo(this);
}

bool FishBase::UpdateFish() {
  if (!track.GetNextTrackPoint(false)) return true;
  ++stepsMoved;
  return false;
}

}  // namespace FishSpace
