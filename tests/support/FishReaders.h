#pragma once

#include <string>

#include "server/FishConfInfo.h"
#include "server/FishLineup.h"
#include "server/FishRandSwatch.h"
#include "server/FishScript.h"
#include "server/FishTask.h"
#include "server/FishTollGate.h"
#include "server/FishTrack.h"
#include "server/ReadIniHelper.h"

// Hands the same bytes to every reader of fish data, whatever they are, and plays a little with what comes
// out.
inline void readAsFishData(const std::string& bytes) {
  using namespace FishSpace;
  ReadIniHelper file;
  auto again = [&]() -> ReadIniHelper& {
    file.SetData(bytes);
    return file;
  };

  VectorTrackInfo track;
  if (FishTrack::ParseTrack(again(), 0, track)) FishTrack::m_mapVecBigTrackPoint[1] = track;
  int mark = 0;
  std::vector<ScriptFrame> frames;
  if (FishScript::ParseScript(again(), mark, frames)) FishScript::SetOneScript(1, frames);
  std::vector<LineupInfo> windows;
  if (FishLineup::ParseLineup(again(), windows)) FishLineup::m_mapVCFishInLineup[1] = windows;
  std::vector<FishInSwatch> entries;
  if (FishRandSwatch::ParseSwatch(again(), entries)) FishRandSwatch::m_mapVCFishInSwatch[1] = entries;
  FishTollGate::m_mapTollGate.clear();
  FishTollGate::ParseTollGates(again());
  FishTask::share()->ParseConfig(again());

  FishScript::GetLastFrameNum(1);
  FishLineup lineup;
  FishRandSwatch swatch;
  lineup.Reset(1, 0);
  swatch.Reset(1, 0);
  std::vector<ScriptFrame> dueFrames;
  std::vector<FishInSwatch> dueEntries;
  for (int step = 0; step < 50; ++step) {
    bool active = false;
    lineup.Update(active, dueFrames);
    swatch.update(!active, dueEntries);
    FishTask::share()->Update();
  }
}
