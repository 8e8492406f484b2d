#pragma once

#include <cstdint>
#include <map>
#include <vector>

#include "server/sea/books/FishLineup.h"
#include "server/sea/books/FishRandSwatch.h"

class ReadIniHelper;

namespace FishSpace {

class FishesManage;

// What "toll.conf" says of one stage.
struct TollGateInfo {
  std::vector<int32_t> backgrounds;  // ids of background pictures, at most 10
  int32_t duration = 0;              // seconds
};

// The clock of a room. A stage lasts its time with one line-up and one swatch; then the tide brings a new
// background, and the next stage begins.
class FishTollGate {
 public:
  enum State : int32_t { kIdle, kRunning, kChangeOver };
  static constexpr int kMaxBackgrounds = 10;
  static constexpr int kLastReservedId = 255;  // main ids up to here are not given to the stage's fish

  explicit FishTollGate(FishesManage* owner) : owner_(owner) {}
  void Reset();
  // Starts a stage. A swatch or line-up id of 0 means a random one; `first` is the step to begin with.
  void SetNowTollGateInfo(int stage, int swatchId, int lineupId, int fishCounter, int first);

  // One 25 ms step. `owedSteps` is how many more the room has to catch up with.
  void Update(int owedSteps);
  // The main id of the next single fish or group.
  int AddNowTollGateFishMaxID() { return ++fishCounter_; }
  // Draws the next background, another one than now if the stage has several.
  int RandBGID(int stage);

  int GetTollGateLeftTime() const;  // whole seconds
  int GetNowTollGateBackID() const { return backgroundId_; }
  int stage() const { return stage_; }
  State state() const { return state_; }
  int step() const { return step_; }
  int swatchId() const { return swatchId_; }
  int lineupId() const { return lineupId_; }
  int fishCounter() const { return fishCounter_; }

  static void LoadAllTollGateData();
  static void ParseTollGates(const ReadIniHelper& file);
  // The backgrounds of a stage; none for an unknown one.
  static std::vector<int32_t> GetTollGateBackID(int stage);

  static std::map<int, TollGateInfo> m_mapTollGate;

 private:
  void createDueFish(int owedSteps);
  void changeOver();

  FishesManage* owner_;
  FishRandSwatch swatch_;
  FishLineup lineup_;
  int32_t stage_ = 0;
  State state_ = kIdle;
  int32_t step_ = 0;
  int32_t length_ = 0;  // steps
  int32_t fishCounter_ = kLastReservedId;
  int32_t changeOverCounter_ = 0;
  int32_t swatchId_ = 0;
  int32_t lineupId_ = 0;
  int32_t backgroundId_ = 0;
  bool changeOverBegun_ = false;
  std::vector<ScriptFrame> dueFrames_;
  std::vector<FishInSwatch> dueEntries_;
};

}  // namespace FishSpace
