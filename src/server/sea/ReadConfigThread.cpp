#include "server/sea/ReadConfigThread.h"

#include "server/sea/FishLineup.h"
#include "server/sea/FishRandSwatch.h"
#include "server/sea/FishScript.h"
#include "server/sea/FishTollGate.h"
#include "server/sea/FishTrack.h"

ReadConfigThread* ReadConfigThread::g_pReadConfigThread = nullptr;

ReadConfigThread* ReadConfigThread::share() {
  if (!g_pReadConfigThread) g_pReadConfigThread = new ReadConfigThread;
  return g_pReadConfigThread;
}

ReadConfigThread::ReadConfigThread() {
  FishSpace::FishTrack::LoadAllTrackData();
  FishSpace::FishScript::LoadAllScriptData();
  FishSpace::FishLineup::LoadAllFishLieupData();
  FishSpace::FishTollGate::LoadAllTollGateData();
  FishSpace::FishRandSwatch::LoadAllRandSwatchData();
  loaded_ = true;
}
