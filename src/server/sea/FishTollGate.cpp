#include "server/sea/FishTollGate.h"

#include <algorithm>

#include "engine/base/Clock.h"
#include "engine/base/Random.h"
#include "server/sea/FishesManage.h"
#include "server/sea/books/FishBook.h"

namespace FishSpace {

std::map<int, TollGateInfo> FishTollGate::m_mapTollGate;

namespace {

constexpr int kStepsPerSecond = 1000 / FishesManage::kStepMs;
constexpr int kTideComes = 40;               // steps after the stage's time ran out: the tide is announced
constexpr int kTideIsOver = 240;             // the tide sweeps the sea, and the next stage begins
constexpr int kBossStage = 5;                // its sea has swatches only, no line-ups
constexpr int kLongestStage = 24 * 60 * 60;  // seconds

}  // namespace

void FishTollGate::Reset() {
  swatchId_ = lineupId_ = stage_ = step_ = length_ = 0;
  state_ = kIdle;
  fishCounter_ = kLastReservedId;
}

void FishTollGate::SetNowTollGateInfo(int stage, int swatchId, int lineupId, int fishCounter, int first) {
  swatchId_ = swatchId == 0 ? FishRandSwatch::GetOneRandSwatchID(stage) : swatchId;
  lineupId_ = lineupId == 0 ? FishLineup::GetOneRandFixedLineupID() : lineupId;
  stage_ = stage;
  state_ = kRunning;
  step_ = first;
  fishCounter_ = fishCounter;
  swatch_.Reset(swatchId_, first);
  lineup_.Reset(lineupId_, first);
  changeOverBegun_ = false;
  if (const TollGateInfo* info = findEntry(m_mapTollGate, stage)) length_ = info->duration * kStepsPerSecond;
}

void FishTollGate::Update(int owedSteps) {
  if (state_ == kIdle) return;
  if (step_++ >= length_) {
    state_ = kChangeOver;
    if (!changeOverBegun_) changeOverCounter_ = -1;
    changeOverBegun_ = true;
  }
  if (state_ == kRunning)
    createDueFish(owedSteps);
  else
    changeOver();
}

void FishTollGate::createDueFish(int owedSteps) {
  dueFrames_.clear();
  dueEntries_.clear();
  bool inLineup = false;
  lineup_.Update(inLineup, dueFrames_);
  if (stage_ == kBossStage) inLineup = false;
  swatch_.update(!inLineup, dueEntries_);
  owner_->CreateFish(inLineup, dueFrames_, dueEntries_, owedSteps);
}

void FishTollGate::changeOver() {
  ++changeOverCounter_;
  if (changeOverCounter_ == kTideComes) owner_->SendTollGateInfoToClient(true, RandBGID(stage_));
  if (changeOverCounter_ != kTideIsOver) return;
  owner_->SendTollGateInfoToClient(false, 0);
  SetNowTollGateInfo(stage_, 0, 0, fishCounter_, 0);
}

int FishTollGate::RandBGID(int stage) {
  std::vector<int32_t> others = GetTollGateBackID(stage);
  std::erase(others, backgroundId_);
  if (!others.empty()) backgroundId_ = others[engine::Random::below(others.size())];
  return backgroundId_;
}

int FishTollGate::GetTollGateLeftTime() const {
  return (length_ - step_) / kStepsPerSecond;
}

void FishTollGate::LoadAllTollGateData() {
  if (!m_mapTollGate.empty()) return;
  engine::Random::reseed(engine::Clock::now().seconds);
  ReadIniHelper file;
  if (file.ReadFileData("toll.conf")) ParseTollGates(file);
}

void FishTollGate::ParseTollGates(const ReadIniHelper& file) {
  constexpr int kMaxStages = 256;
  for (int stage = 0; stage < kMaxStages; ++stage) {
    std::string section = std::to_string(stage);
    TollGateInfo info;
    info.duration = std::min(file.GetValueInt("TOLL_GATE_CON_TIME", section), kLongestStage);
    if (info.duration <= 0) continue;
    info.backgrounds = file.readSplitInt("TOLL_GATE_BACKGROUND", section);
    if (info.backgrounds.size() > kMaxBackgrounds) info.backgrounds.resize(kMaxBackgrounds);
    m_mapTollGate.emplace(stage, std::move(info));
  }
}

std::vector<int32_t> FishTollGate::GetTollGateBackID(int stage) {
  const TollGateInfo* info = findEntry(m_mapTollGate, stage);
  return info ? info->backgrounds : std::vector<int32_t>();
}

}  // namespace FishSpace
