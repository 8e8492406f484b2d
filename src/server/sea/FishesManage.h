#pragma once

#include <cstddef>
#include <cstdint>
#include <memory>
#include <memory_resource>
#include <unordered_map>
#include <vector>

#include "server/sea/Pool.h"
#include "server/sea/ServerTimer.h"

class DataSink;
class FishCallback;

namespace FishSpace {

class FishBase;
class FishGroup;
class FishTollGate;
struct FishInSwatch;
struct ScriptFrame;

// The living sea of a room: its stage, its fish and their groups, moved on in steps of 25 ms, and the way to
// the room that shows it.
class FishesManage : public ServerTimer {
 public:
  static constexpr int kStepMs = 25;

  FishesManage();
  ~FishesManage() override;

  // The room that shows the sea, and the one that gets the answers; either may be null, and the last call
  // wins.
  virtual void Init(FishCallback* callback, DataSink* sink);
  // Whoever goes is forgotten, unless another has taken the place.
  void forget(const FishCallback* callback);
  void forget(const DataSink* sink);

  // One step; `steps` is how many the room still owes after this one. A frozen sea only hears its timers.
  virtual void Update(int steps, bool frozen);
  // The same for the sea alone: no clock runs on.
  void UpdateSea(int steps);
  void OnTimerEvent(int id, int param) override;

  // What the stage makes due in this step. `skip` is how many points of its track a new fish is ahead.
  virtual void CreateFish(bool script, const std::vector<ScriptFrame>& frames,
                          const std::vector<FishInSwatch>& swatch, int skip) = 0;
  // These give null when the fish can't be placed, or when there is one of that id already.
  FishBase* AddTrackFish(int type, bool big, int kind, int mainId, int subId, int track, int x, int y,
                         int start, int skip);
  FishBase* CreateSingleTrackFish(int type, bool big, int kind, int mainId, int track, int x, int y,
                                  int start, int skip);
  FishGroup* CreatFishGroup(int script, int track, int groupId, int first);

  void EraseFishFromVC(FishBase* fish);
  // Empties the sea; the room hears of every fish.
  virtual void ClearAllElement(bool = true);
  // Ends the stage with all its fish; the room hears nothing.
  void releaseAll();

  // Null until the first room is made ready, and after a room was left.
  FishTollGate* getTollGate() const { return stage_.get(); }
  // The living fish, in the order in which they came.
  const std::vector<FishBase*>& getVCFish() const { return fish_.living(); }
  FishBase* GetFishInfo(int main, int sub) const;
  FishBase* FindFish(int main, int sub, bool = false) const { return GetFishInfo(main, sub); }

  // To the room, if there is one.
  virtual void sendData(uint16_t id, const void* data, uint16_t size);
  virtual void sendData(uint16_t id);
  // A tide starts towards that background, or is over.
  virtual void SendTollGateInfoToClient(bool starts, int background);

 protected:
  FishTollGate& stage();

  FishCallback* callback_ = nullptr;
  DataSink* sink_ = nullptr;

 private:
  static uint64_t idOf(int main, int sub) {
    return uint64_t{static_cast<uint32_t>(main)} << 32 | static_cast<uint32_t>(sub);
  }
  void erase(size_t place);
  void JudgeIfNeedEraseFishGroup(int groupId, int member);

  std::unique_ptr<FishTollGate> stage_;
  Pool<FishBase> fish_;
  std::pmr::unsynchronized_pool_resource memory_;  // so that a fish that comes asks for none
  std::pmr::unordered_map<uint64_t, FishBase*> fishById_{&memory_};  // the living ones
  Pool<FishGroup> groups_;
};

}  // namespace FishSpace
