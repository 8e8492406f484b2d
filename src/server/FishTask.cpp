#include "server/FishTask.h"

#include <algorithm>

#include "engine/base/Random.h"
#include "engine/base/Text.h"
#include "engine/files/KeyValueStore.h"
#include "server/FishBase.h"
#include "server/ReadIniHelper.h"

namespace FishSpace {

FishTask* FishTask::g_pFishTask = nullptr;

namespace {

// Whether the fish of that kind are chosen among the types that its section lists.
bool isDrawnFromList(int kind) {
  return kind == FishTask::kBigThree || kind == FishTask::kBigFour || kind == FishTask::kSameBomb;
}

int64_t livesOf(const std::vector<FishBase*>& fish) {
  int64_t lives = 0;
  for (const FishBase* one : fish) lives += one->life;
  return lives;
}

}  // namespace

FishTask* FishTask::share() {
  if (!g_pFishTask) {
    g_pFishTask = new FishTask;
    g_pFishTask->loadFinishTaskCount();
  }
  return g_pFishTask;
}

FishTask::FishTask() = default;

void FishTask::loadFinishTaskCount() {}

void FishTask::readConfig(int stage) {
  ReadIniHelper file;
  file.ReadFileData(engine::format("toll%d_task.ini", stage));
  ParseConfig(file);
}

void FishTask::AnalyCfg(std::vector<SingleFishInfo>& out, int stage) {
  ReadIniHelper file;
  if (!file.ReadFileData(engine::format("toll%d_task.ini", stage))) return;
  for (int kind = 0; kind < FishConfInfo::kMaxTypes; ++kind) {
    SingleFishInfo info;
    if (FishConfInfo::ReadFishInfo(file, kind, info)) out.push_back(std::move(info));
  }
}

void FishTask::ParseConfig(const ReadIniHelper& file) {
  constexpr size_t kMaxFishKinds = 20;
  fishInfos_.clear();
  tasks_.clear();
  for (int kind = 0; kind < FishConfInfo::kMaxTypes; ++kind) {
    SingleFishInfo info;
    if (!FishConfInfo::ReadFishInfo(file, kind, info)) continue;
    std::string section = std::to_string(kind);
    FishTaskInfo task;
    task.kind = kind;
    task.time = file.GetValueInt("TIME", section);
    task.rate = file.GetValueInt("RATE", section);
    task.fishKinds = file.readSplitBYTE("FISHKIND", section);
    if (task.fishKinds.size() > kMaxFishKinds) task.fishKinds.resize(kMaxFishKinds);
    fishInfos_.push_back(std::move(info));
    tasks_.push_back(std::move(task));
  }
}

SingleFishInfo* FishTask::getFishInfo(int kind) {
  for (SingleFishInfo& info : fishInfos_)
    if (info.type == kind) return &info;
  return nullptr;
}

FishTaskInfo* FishTask::getFishTaskInfo(int kind) {
  for (FishTaskInfo& task : tasks_)
    if (task.kind == kind) return &task;
  return nullptr;
}

void FishTask::Update() {}
void FishTask::createTaskFish(int /*kind*/) {}
void FishTask::CreateBigThreeFish(int /*kind*/, int /*track*/) {}
void FishTask::CreateBigFourFish(int /*kind*/, int /*track*/) {}
void FishTask::CreateSameBomb(int /*kind*/, int /*track*/) {}

int FishTask::RandTaskFish(int kind) const {
  if (!isDrawnFromList(kind)) return 0;
  for (const FishTaskInfo& task : tasks_)
    if (task.kind == kind && !task.fishKinds.empty())
      return task.fishKinds[engine::Random::below(task.fishKinds.size())];
  return 0;
}

void FishTask::AtvTaskFish(FishBase* /*fish*/) {}

int FishTask::fishDead(uint16_t /*chair*/, int /*extra*/, int /*kind*/, uint16_t /*multiple*/,
                       std::vector<FishBase*>& /*out*/) {
  return 0;
}

int FishTask::GetTaskScore(int kind) const {
  if (kind == kChain) return livesOf(chain_);
  if (kind == kBigThree) return livesOf(three_);
  if (kind == kBigFour) return livesOf(four_);
  return 0;
}

void FishTask::EraseVCFish() {}

void FishTask::forgetFish(FishBase* fish) {
  for (std::vector<FishBase*>* list : {&chain_, &three_, &four_}) std::erase(*list, fish);
}

void FishTask::SendTaskBossNotice() {}
void FishTask::SendTaskFish(uint8_t /*kind*/, int /*a*/, int /*b*/) {}

void FishTask::OnTimerTaskEvent(int id, int /*param*/) {
  constexpr int kFirstTimer = 100;
  if (id >= kFirstTimer && id < kFirstTimer + 4) double_[id - kFirstTimer] = false;
}

uint8_t FishTask::DoubleAtv(uint16_t chair) const {
  return chair < 4 && double_[chair];
}

void FishTask::setDoubleAtv(uint16_t chair, bool on) {
  if (chair < 4) double_[chair] = on;
}

bool FishTask::isOpen(int kind) const {
  return kind >= 0 && kind < kKinds && open_[kind];
}

void FishTask::setOpen(int kind, bool open) {
  if (kind >= 0 && kind < kKinds) open_[kind] = open;
}

bool FishTask::isFirstKill(int kind) const {
  return kind >= 0 && kind < kKinds && killCounters_[kind] == 0;
}

void FishTask::ResetFishTask() {
  std::fill(std::begin(open_), std::end(open_), false);
  chain_.clear();
  three_.clear();
  four_.clear();
}

}  // namespace FishSpace
