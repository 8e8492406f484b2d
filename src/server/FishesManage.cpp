#include "server/FishesManage.h"

#include "server/DataSink.h"
#include "server/FishCallback.h"
#include "server/GameMessages.h"

namespace FishSpace {

FishesManage::FishesManage() = default;
FishesManage::~FishesManage() = default;

void FishesManage::Init(FishCallback* callback, DataSink* sink) {
  callback_ = callback;
  sink_ = sink;
}

void FishesManage::forget(const FishCallback* callback) {
  if (callback_ == callback) callback_ = nullptr;
}

void FishesManage::forget(const DataSink* sink) {
  if (sink_ == sink) sink_ = nullptr;
}

void FishesManage::Update(int, bool) {
  UpdateTimer(kStepMs);
}

void FishesManage::OnTimerEvent(int, int) {}

FishBase* FishesManage::AddTrackFish(int, bool, int, int, int64_t, int, int, int, int, int) {
  return nullptr;
}

FishBase* FishesManage::CreateSingleTrackFish(int, bool, int, int, int, int, int, int, int) {
  return nullptr;
}

FishGroup* FishesManage::CreatFishGroup(int, int, int, int) {
  return nullptr;
}

void FishesManage::EraseFishFromVC(FishBase*) {}

void FishesManage::JudgeIfNeedEraseFishGroup(int, int) {}

void FishesManage::ClearAllElement(bool) {}

void FishesManage::releaseAll() {}

FishTollGate* FishesManage::getTollGate() const {
  return nullptr;
}

const std::vector<FishBase*>& FishesManage::getVCFish() const {
  return fish_;
}

FishBase* FishesManage::GetFishInfo(int, int) const {
  return nullptr;
}

void FishesManage::sendData(uint16_t id, const void* data, uint16_t size) {
  if (sink_) sink_->onDataEvent(id, data, size);
}

void FishesManage::sendData(uint16_t id) {
  sendData(id, nullptr, 0);
}

void FishesManage::SendTollGateInfoToClient(bool starts, int background) {
  TideRecord record{starts, static_cast<uint8_t>(background)};
  sendData(GameAnswer::Tide, &record, sizeof record);
}

}  // namespace FishSpace
