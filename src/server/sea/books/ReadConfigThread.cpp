#include "server/sea/books/ReadConfigThread.h"

#include <chrono>

#include "engine/base/Clock.h"
#include "server/sea/FishTollGate.h"
#include "server/sea/books/FishLineup.h"
#include "server/sea/books/FishRandSwatch.h"
#include "server/sea/books/FishScript.h"
#include "server/sea/books/FishTrack.h"

namespace {

void readInBackground() {
  FishSpace::FishTrack::LoadAllTrackData();
  FishSpace::FishScript::LoadAllScriptData();
  FishSpace::FishLineup::LoadAllFishLieupData();
  FishSpace::FishRandSwatch::LoadAllRandSwatchData();
}

}  // namespace

ReadConfigThread* ReadConfigThread::share() {
  static ReadConfigThread only;
  return &only;
}

ReadConfigThread::ReadConfigThread() : reading_(std::async(std::launch::async, readInBackground)) {}

bool ReadConfigThread::isLoaded() {
  bool reads = reading_.valid() && reading_.wait_for(std::chrono::seconds(0)) != std::future_status::ready;
  if (reads && !engine::Clock::isScripted()) return false;
  wait();
  return true;
}

void ReadConfigThread::wait() {
  if (!reading_.valid()) return;
  reading_.get();
  // Not in the background: it seeds the random numbers.
  FishSpace::FishTollGate::LoadAllTollGateData();
}
