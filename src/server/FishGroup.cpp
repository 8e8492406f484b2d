#include "server/FishGroup.h"

#include <algorithm>

namespace FishSpace {

FishGroup::FishGroup(FishesManage* owner, int groupId, int scriptId, int track, int first) : owner_(owner) {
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

bool FishGroup::Update(int /*skip*/, int /*mask*/, int /*fastForward*/) {
  return true;
}

void FishGroup::CreateFishForClient(int count, int value) {
  script_.Reset(script_.scriptId(), 0);
  for (int i = 0; i < count; ++i) Update(value, count, 0);
}

void FishGroup::memberErased(int subId) {
  if (subId >= 1 && subId <= FishScript::kMaxFrames) alive_[subId - 1] = false;
}

bool FishGroup::hasLivingMember() const {
  return std::find(std::begin(alive_), std::end(alive_), true) != std::end(alive_);
}

}  // namespace FishSpace
