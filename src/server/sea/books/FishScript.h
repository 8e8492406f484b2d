#pragma once

#include <cstdint>
#include <map>
#include <vector>

class ReadIniHelper;

namespace FishSpace {

// One fish of a script.
struct ScriptFrame {
  bool big = false;
  int32_t step = 0;  // when it comes, in 25 ms steps counted from 1
  int32_t trackId = 0;
  int32_t fishType = 0;
  int32_t offsetX = 0;
  int32_t offsetY = 0;
};

struct RandScriptInfo {
  int32_t scriptId = 0;
  int32_t fishType = 0;  // of the script's last fish
};

// A school of fish that come one after the other, each on its track: the cursor of one that is under way, and
// the book of all of them.
class FishScript {
 public:
  static constexpr int kMaxFrames = 32;

  FishScript() = default;
  explicit FishScript(int id) { Reset(id, 0); }
  void Reset(int id, int first);

  // Moves one step on and appends the fish that are due. Returns how many fish the whole script has.
  int GetNextFrame(std::vector<ScriptFrame>& out);
  int scriptId() const { return scriptId_; }

  // The book of scripts.
  static void LoadAllScriptData();
  static int GetFrameCount(int id);

  // Reads the script file that is loaded. False when it has no fish.
  static bool ParseScript(ReadIniHelper& file, int& mark, std::vector<ScriptFrame>& out);

  static std::map<int, std::vector<ScriptFrame>> m_mapVcScriptFrame;
  static std::vector<RandScriptInfo> m_vecRandScriptID;
  static std::vector<RandScriptInfo> m_vecRandScriptID2;

  // --- Nothing in the game calls these (server/unused/SpareBooks.cpp) ---

  int GetNowFrameIndex() const { return clock_; }
  // The step at which the last fish has swum its whole track.
  int GetLastFrame() const { return GetLastFrameNum(scriptId_); }
  bool IfScriptOver() const;
  std::vector<ScriptFrame> GetAllFrameBeforeIndex(int step) const;
  static void ClearAllScriptData();  // no script may be under way
  static bool GetScriptInfoByID(int id, std::vector<ScriptFrame>& out);
  static void SetOneScript(int id, std::vector<ScriptFrame> frames);
  static void AddOneScriptToMap(int id, std::vector<ScriptFrame> frames);
  static bool IsScriptID(int id);
  static int GetLastFrameNum(int id);
  static int GetRandFishScript();
  static int GetFishTypeByScriptID(int id);
  static int GetRandGroupFishScript(int type, int& track, const std::vector<int>& exclude);

 private:
  int32_t clock_ = 0;
  int32_t scriptId_ = 0;
  const std::vector<ScriptFrame>* frames_ = nullptr;  // owned by the book; null for an unknown script
};

}  // namespace FishSpace
