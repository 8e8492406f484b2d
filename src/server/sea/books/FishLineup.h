#pragma once

#include <cstdint>
#include <map>
#include <vector>

#include "server/sea/books/FishScript.h"

class ReadIniHelper;

namespace FishSpace {

struct FishInLineup {
  int32_t scriptId = 0;
  int32_t offset = 0;  // steps after the window's start
};

// A window of a line-up: between its first and last step, both included, nothing else comes into the sea.
struct LineupInfo {
  int32_t start = 0;
  int32_t end = 0;
  std::vector<FishInLineup> fish;
};

// The grand formations of a stage: at fixed steps whole scripts start and the sea belongs to them.
class FishLineup {
 public:
  void Reset(int id, int step);

  // One step on. `active` says whether a window is open; what is due is appended.
  void Update(bool& active, std::vector<FishInLineup>& due);
  // The same, but appends the single fish that are due in all running scripts.
  void Update(bool& active, std::vector<ScriptFrame>& out);

  static void LoadAllFishLieupData();
  static int GetOneRandFixedLineupID();
  // Reads the line-up file that is loaded. False when it has no window.
  static bool ParseLineup(ReadIniHelper& file, std::vector<LineupInfo>& out);

  static std::map<int, std::vector<LineupInfo>> m_mapVCFishInLineup;

  // --- Nothing in the game calls these (server/unused/SpareBooks.cpp) ---

  bool CheckInLineup(int step) const;

 private:
  std::vector<FishScript> running_;
  std::vector<FishInLineup> due_;
  int32_t step_ = 0;
  const std::vector<LineupInfo>* windows_ = nullptr;  // owned by the book; null for an unknown line-up
};

}  // namespace FishSpace
