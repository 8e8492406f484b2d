#include "server/sea/books/FishGroup.h"

#include <algorithm>

#include "server/sea/FishBase.h"
#include "server/sea/FishesManage.h"

namespace FishSpace {

namespace {

// Whether a mask asks for that member, counted from 1.
bool isInMask(int member, int mask) {
  return (int64_t{mask} >> std::min(member - 1, 32)) & 1;
}

}  // namespace

FishGroup::FishGroup(FishesManage* owner, int groupId, int scriptId, int track, int first) : owner_(owner) {
  due_.reserve(FishScript::kMaxFrames);
  Reset(groupId, scriptId, track, first);
}

void FishGroup::Reset(int groupId, int scriptId, int track, int first) {
  std::fill(std::begin(alive_), std::end(alive_), false);
  groupId_ = groupId;
  track_ = track;
  memberCounter_ = 0;
  memberCount_ = FishScript::GetFrameCount(scriptId);
  finished_ = false;
  script_.Reset(scriptId, first);
}

bool FishGroup::Update(int skip, int mask, int fastForward) {
  if (finished_) return true;
  due_.clear();
  script_.GetNextFrame(due_);
  for (const ScriptFrame& frame : due_) {
    int member = ++memberCounter_;
    if (mask >= 1 && !isInMask(member, mask)) continue;
    FishBase* fish =
        owner_->AddTrackFish(frame.fishType, frame.big, FishBase::kOrdinary, groupId_, member,
                             track_ ? track_ : frame.trackId, frame.offsetX, frame.offsetY, 0, skip);
    if (!fish) return false;
    setAlive(member, true);
    for (int step = frame.step; step < fastForward; ++step) {
      if (!fish->UpdateFish() && fish->checkValid()) continue;
      owner_->EraseFishFromVC(fish);
      break;
    }
  }
  // A script of 32 fish never counts as finished: its group stays until the sea is emptied.
  finished_ = memberCounter_ == memberCount_ && memberCount_ < FishScript::kMaxFrames;
  return true;
}

void FishGroup::setAlive(int member, bool alive) {
  if (member >= 1 && member <= FishScript::kMaxFrames) alive_[member - 1] = alive;
}

bool FishGroup::hasLivingMember() const {
  return std::find(std::begin(alive_), std::end(alive_), true) != std::end(alive_);
}

}  // namespace FishSpace
