#include "server/sea/FishesManage.h"

#include <algorithm>

#include "server/messages/DataSink.h"
#include "server/messages/FishCallback.h"
#include "server/messages/GameMessages.h"
#include "server/sea/FishBase.h"
#include "server/sea/FishTask.h"
#include "server/sea/FishTollGate.h"
#include "server/sea/books/FishGroup.h"

namespace FishSpace {

FishesManage::FishesManage() {
  constexpr size_t kFullSea = 200;
  constexpr size_t kMostGroups = 50;
  fish_.prepare(kFullSea);
  groups_.prepare(kMostGroups, this, 0, 0, 0, 0);
}
FishesManage::~FishesManage() = default;

void FishesManage::Init(FishCallback* callback, DataSink* sink) {
  callback_ = callback;
  sink_ = sink;
}

void FishesManage::forget(const FishCallback* callback) {
  if (callback_ == callback) callback_ = nullptr;
}

void FishesManage::forget(const DataSink* sink) {
  if (sink_ == sink) sink_ = nullptr;
}

void FishesManage::Update(int steps, bool frozen) {
  UpdateTimer(kStepMs);
  if (!frozen) UpdateSea(steps);
}

void FishesManage::UpdateSea(int steps) {
  // The room is notified of each fish that goes, and may clear the sea in answer: both lists can shrink
  // meanwhile.
  for (size_t i = 0; i < fish_.living().size();) {
    FishBase* fish = fish_.living()[i];
    bool ended = fish->UpdateFish();
    if (ended || !fish->checkValid()) {
      erase(i);
    } else {
      ++i;
    }
  }
  for (size_t i = 0; i < groups_.living().size();) {
    FishGroup* group = groups_.living()[i];
    if (group->Update(steps, -1, 0)) {
      ++i;
    } else {
      groups_.retire(group);
    }
  }
  if (stage_) stage_->Update(steps);
}

void FishesManage::OnTimerEvent(int, int) {}

FishBase* FishesManage::AddTrackFish(int type, bool big, int kind, int mainId, int subId, int track, int x,
                                     int y, int start, int skip) {
  if (skip > FishBase::kMaxSkipPoints || GetFishInfo(mainId, subId)) return nullptr;
  FishBase* fish = fish_.take();
  if (!fish->SetFishInfo(mainId, subId, type, track, kind, big, x, y, skip, start)) {
    fish->Reset(type);
    fish_.giveBack(fish);
    return nullptr;
  }
  fish_.join(fish);
  fishById_[idOf(mainId, subId)] = fish;
  if (subId > 0 && callback_) callback_->createFish(fish, false);
  return fish;
}

FishBase* FishesManage::CreateSingleTrackFish(int type, bool big, int kind, int mainId, int track, int x,
                                              int y, int start, int skip) {
  return AddTrackFish(type, big, kind, mainId, 0, track, x, y, start, skip);
}

FishGroup* FishesManage::CreatFishGroup(int script, int track, int groupId, int first) {
  for (const FishGroup* group : groups_.living()) {
    if (group->groupId() == groupId) return nullptr;
  }
  FishGroup* group = groups_.take(this, groupId, script, track, first);
  group->Reset(groupId, script, track, first);
  groups_.join(group);
  return group;
}

void FishesManage::EraseFishFromVC(FishBase* fish) {
  const std::vector<FishBase*>& living = fish_.living();
  auto place = std::find(living.begin(), living.end(), GetFishInfo(fish->mainId, fish->subId));
  if (place != living.end()) erase(static_cast<size_t>(place - living.begin()));
}

void FishesManage::erase(size_t place) {
  FishBase* fish = fish_.leave(place);
  fishById_.erase(idOf(fish->mainId, fish->subId));
  FishTask::share()->forgetFish(fish);
  if (fish->subId > 0) JudgeIfNeedEraseFishGroup(fish->mainId, fish->subId);
  if (callback_) callback_->freeFish(fish);
  fish->status = FishBase::kFree;
  fish_.giveBack(fish);
}

// A group ends with its last living fish, once all of them have come.
void FishesManage::JudgeIfNeedEraseFishGroup(int groupId, int member) {
  for (FishGroup* group : groups_.living()) {
    if (group->groupId() != groupId) continue;
    group->memberErased(member);
    if (group->isFinished() && !group->hasLivingMember()) groups_.retire(group);
    return;
  }
}

void FishesManage::ClearAllElement(bool) {
  while (!fish_.living().empty()) erase(0);
  while (!groups_.living().empty()) groups_.retire(groups_.living().front());
}

void FishesManage::releaseAll() {
  // The player may leave the room while his own catch is still judged: the records stay allocated.
  for (FishBase* fish : fish_.living()) {
    FishTask::share()->forgetFish(fish);
    fish->status = FishBase::kFree;
  }
  fish_.retireAll();
  fishById_.clear();
  groups_.retireAll();
  stage_.reset();
}

FishTollGate& FishesManage::stage() {
  if (!stage_) stage_ = std::make_unique<FishTollGate>(this);
  return *stage_;
}

FishBase* FishesManage::GetFishInfo(int main, int sub) const {
  auto found = fishById_.find(idOf(main, sub));
  return found == fishById_.end() ? nullptr : found->second;
}

void FishesManage::sendData(uint16_t id, const void* data, uint16_t size) {
  if (sink_) sink_->onDataEvent(id, data, size);
}

void FishesManage::sendData(uint16_t id) {
  sendData(id, nullptr, 0);
}

void FishesManage::SendTollGateInfoToClient(bool starts, int background) {
  TideRecord record{starts, static_cast<uint8_t>(background)};
  sendData(GameAnswer::Tide, &record, sizeof record);
}

}  // namespace FishSpace
