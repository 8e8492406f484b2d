#include "server/ReadConfigThread.h"

#include "server/FishLineup.h"
#include "server/FishRandSwatch.h"
#include "server/FishScript.h"
#include "server/FishTollGate.h"
#include "server/FishTrack.h"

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
