#pragma once

#include <cstdint>
#include <vector>

#include "server/sea/books/FishScript.h"

namespace FishSpace {

class FishesManage;

// A school that is coming into the sea: the fish of one script, which share a main id.
class FishGroup {
 public:
  FishGroup(FishesManage* owner, int groupId, int scriptId, int track, int first);
  void Reset(int groupId, int scriptId, int track, int first);

  // One step on: puts the members that are due into the sea. `skip` is how many more steps the room has to
  // catch up with. With `mask` >= 1 only members whose bit is set come; members due before step `fastForward`
  // are moved on to where they would be by then. False when a member could not be made.
  bool Update(int skip, int mask, int fastForward);

  int groupId() const { return groupId_; }
  // Whether all members have come.
  bool isFinished() const { return finished_; }
  // The server calls this when a member has left the sea.
  void memberErased(int subId) { setAlive(subId, false); }
  bool hasLivingMember() const;

  // --- Nothing in the game calls these (server/unused/SpareBooks.cpp) ---

  void CreateFishForClient(int count, int value);

 private:
  void setAlive(int member, bool alive);

  bool alive_[FishScript::kMaxFrames] = {};
  int32_t groupId_ = 0;
  int32_t track_ = 0;  // 0 = each member has its own
  FishesManage* owner_;
  int32_t memberCounter_ = 0;
  int32_t memberCount_ = 0;
  bool finished_ = false;
  FishScript script_;
  std::vector<ScriptFrame> due_;
};

}  // namespace FishSpace
