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

  // Sets the room that shows the fish (`callback`) and gets the messages (`sink`). Either may be null; a
  // later call replaces both.
  virtual void Init(FishCallback* callback, DataSink* sink);
  // Forgets that callback or sink, unless another has taken its place.
  void forget(const FishCallback* callback);
  void forget(const DataSink* sink);

  // One step; `steps` is how many more the room has to catch up with. In a frozen sea only the timers run.
  virtual void Update(int steps, bool frozen);
  // The same for the sea alone: no timers run.
  void UpdateSea(int steps);
  void OnTimerEvent(int id, int param) override;

  // Creates the fish that are due in this step. Their pictures skip the first `skip` points of the track.
  virtual void CreateFish(bool script, const std::vector<ScriptFrame>& frames,
                          const std::vector<FishInSwatch>& swatch, int skip) = 0;
  // These return null when the fish can't be placed, or when there is one of that id already.
  FishBase* AddTrackFish(int type, bool big, int kind, int mainId, int subId, int track, int x, int y,
                         int start, int skip);
  FishBase* CreateSingleTrackFish(int type, bool big, int kind, int mainId, int track, int x, int y,
                                  int start, int skip);
  FishGroup* CreatFishGroup(int script, int track, int groupId, int first);

  void EraseFishFromVC(FishBase* fish);
  // Empties the sea, and notifies the room of every fish that goes.
  virtual void ClearAllElement(bool = true);
  // Ends the stage with all its fish, without notifying the room.
  void releaseAll();

  // Null until the first room is prepared, and after a room was left.
  FishTollGate* getTollGate() const { return stage_.get(); }
  // The living fish, in the order in which they came.
  const std::vector<FishBase*>& getVCFish() const { return fish_.living(); }
  FishBase* GetFishInfo(int main, int sub) const;
  FishBase* FindFish(int main, int sub, bool = false) const { return GetFishInfo(main, sub); }

  // Sends a message to the room, if there is one.
  virtual void sendData(uint16_t id, const void* data, uint16_t size);
  virtual void sendData(uint16_t id);
  // Announces a tide with its background, or starts the announced one.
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
  std::pmr::unsynchronized_pool_resource memory_;  // reused, so that a new fish doesn't allocate
  std::pmr::unordered_map<uint64_t, FishBase*> fishById_{&memory_};  // the living ones
  Pool<FishGroup> groups_;
};

}  // namespace FishSpace
