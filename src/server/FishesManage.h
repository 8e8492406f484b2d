#pragma once

#include <cstdint>
#include <vector>

#include "server/ServerTimer.h"

class DataSink;
class FishCallback;

namespace FishSpace {

class FishBase;
class FishGroup;
class FishTollGate;
struct FishInSwatch;
struct ScriptFrame;

// The living sea: the fish, groups and shots of a room, moved on in steps of 25 ms. Records of what has gone
// are kept for reuse.
class FishesManage : public ServerTimer {
 public:
  static constexpr int kStepMs = 25;
  static constexpr int kMaxSkipPoints = 1000;  // a fish that would start further on its track isn't made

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
  void OnTimerEvent(int id, int param) override;

  // What the stage makes due in this step. `skip` is how many points of its track a new fish is ahead.
  virtual void CreateFish(bool script, const std::vector<ScriptFrame>& frames,
                          const std::vector<FishInSwatch>& swatch, int skip) = 0;
  // These give null when the fish can't be placed, or when there is one of that id already.
  FishBase* AddTrackFish(int type, bool big, int kind, int mainId, int64_t subId, int track, int x, int y,
                         int start, int skip);
  FishBase* CreateSingleTrackFish(int type, bool big, int kind, int mainId, int track, int x, int y,
                                  int start, int skip);
  FishGroup* CreatFishGroup(int script, int track, int groupId, int first);

  void EraseFishFromVC(FishBase* fish);
  // A group ends with its last fish, once all of them have come.
  void JudgeIfNeedEraseFishGroup(int groupId, int member);
  virtual void ClearAllElement(bool);
  void releaseAll();

  FishTollGate* getTollGate() const;
  // The living fish, in the order in which they came.
  const std::vector<FishBase*>& getVCFish() const;
  FishBase* GetFishInfo(int main, int sub) const;
  FishBase* FindFish(int main, int sub, bool = false) const { return GetFishInfo(main, sub); }

  // To the room, if there is one.
  virtual void sendData(uint16_t id, const void* data, uint16_t size);
  virtual void sendData(uint16_t id);
  // A tide starts towards that background, or is over.
  virtual void SendTollGateInfoToClient(bool starts, int background);

 protected:
  FishCallback* callback_ = nullptr;
  DataSink* sink_ = nullptr;

 private:
  std::vector<FishBase*> fish_;
};

}  // namespace FishSpace
