#include "server/sea/FishTask.h"

#include <algorithm>
#include <limits>

#include "core/CGlobalUnits.h"
#include "core/config/ReadIniHelper.h"
#include "engine/base/Random.h"
#include "engine/base/Text.h"
#include "engine/files/KeyValueStore.h"
#include "server/Features.h"
#include "server/FishesManageServer.h"
#include "server/ServerConfig.h"
#include "server/sea/FishBase.h"
#include "server/sea/FishTollGate.h"
#include "server/specialrooms/MatchHelper.h"

namespace FishSpace {

FishTask* FishTask::g_pFishTask = nullptr;

namespace {

constexpr int kStepMs = FishesManage::kStepMs;
constexpr int kTrackIsFree = 100;   // steps until a track may be used again
constexpr int kNoticeAhead = 4000;  // ms between the notice and the boss

// Whether the fish of that kind are chosen among the types that its section lists.
bool isDrawnFromList(int kind) {
  return kind == FishTask::kBigThree || kind == FishTask::kBigFour || kind == FishTask::kSameBomb;
}

// Appends the special fish that a stage's file describes.
void readFishInfos(const ReadIniHelper& file, std::vector<SingleFishInfo>& out) {
  for (int kind = 0; kind < FishConfInfo::kMaxTypes; ++kind) {
    SingleFishInfo info;
    if (FishConfInfo::ReadFishInfo(file, kind, info)) out.push_back(std::move(info));
  }
}

// When the fish of that kind come, and which types they are drawn from.
FishTaskInfo readTask(const ReadIniHelper& file, int kind) {
  constexpr size_t kMaxFishKinds = 20;
  constexpr int kLongestTime = 24 * 60 * 60;
  std::string section = std::to_string(kind);
  FishTaskInfo task;
  task.kind = kind;
  task.time = std::min(file.GetValueInt("TIME", section), kLongestTime);
  task.rate = file.GetValueInt("RATE", section);
  task.fishKinds = file.readSplitBYTE("FISHKIND", section);
  if (task.fishKinds.size() > kMaxFishKinds) task.fishKinds.resize(kMaxFishKinds);
  return task;
}

// Moves a timer one step on. True when its period ends, or ends within `msAhead`.
bool passes(int32_t& timer, int seconds, int msAhead) {
  int64_t period = int64_t{seconds} * 1000;
  timer += kStepMs;
  if (timer < period - msAhead) return false;
  timer -= period;
  return true;
}

// A boss needs time to be caught: none comes when the tide would soon take it away.
bool isTooLateFor(int kind, const FishTollGate* stage) {
  constexpr int kLeastTime = 40;  // s
  if (kind != FishTask::kBoss && kind != FishTask::kBigBoss) return false;
  return stage && stage->state() != FishTollGate::kIdle && stage->GetTollGateLeftTime() < kLeastTime;
}

bool happens(int percent) {
  return engine::Random::below(100) < percent;
}

bool comesWithAnEvent(int kind) {
  return kind == FishTask::kFirecracker || kind == FishTask::kFootball;
}

// Whether a special fish of that kind may come in this room at all.
bool mayCome(int kind) {
  if (kind == 10) return false;
  if (MatchHelper::share()->getRoom() >= 1)
    return !comesWithAnEvent(kind) && kind != FishTask::kGift && !FishTask::carriesPrize(kind);
  if (kind == FishTask::kFirecracker) return Features::share().mayFirecrackerFishCome();
  if (kind == FishTask::kFootball) return Features::share().mayFootballFishCome();
  if (kind == FishTask::kGift)
    return ServerConfig::share()->GetChannelCfg().bAdvertising_NEW && Features::share().mayGiftFishCome();
  return ServerConfig::share()->isShowExchange() || !FishesManageServer::isRScore(kind);
}

std::string killCounterKey(int kind) {
  return engine::format("isFirstKill_%d", kind);
}

int clamped(int64_t score) {
  return static_cast<int>(std::min<int64_t>(score, std::numeric_limits<int>::max()));
}

int64_t livesOf(const std::vector<FishBase*>& fish) {
  int64_t lives = 0;
  for (const FishBase* one : fish) lives += one->life;
  return lives;
}

}  // namespace

FishTask* FishTask::share() {
  if (!g_pFishTask) g_pFishTask = new FishTask;
  return g_pFishTask;
}

FishTask::FishTask() {
  loadFinishTaskCount();
}

void FishTask::loadFinishTaskCount() {
  for (int kind = 0; kind < kKinds; ++kind)
    killCounters_[kind] = engine::KeyValueStore::number(killCounterKey(kind));
}

void FishTask::readConfig(int stage) {
  ReadIniHelper file;
  file.ReadFileData(engine::format("toll%d_task.ini", stage));
  ParseConfig(file);
}

void FishTask::ParseConfig(const ReadIniHelper& file) {
  fishInfos_.clear();
  readFishInfos(file, fishInfos_);
  tasks_.clear();
  for (const SingleFishInfo& info : fishInfos_) tasks_.push_back(readTask(file, info.type));
}

void FishTask::AnalyCfg(std::vector<SingleFishInfo>& out, int stage) {
  ReadIniHelper file;
  file.ReadFileData(engine::format("toll%d_task.ini", stage));
  readFishInfos(file, out);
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

void FishTask::Update() {
  updateDelayTrack();
  for (FishTaskInfo& task : tasks_) {
    if (task.time < 1) continue;
    bool isAnnounced = task.kind == kBoss && bossPending_;
    if (!isAnnounced && isTooLateFor(task.kind, server_ ? server_->getTollGate() : nullptr)) continue;
    if (task.kind == kBoss && passes(task.noticeTimer, task.time, kNoticeAhead) && happens(task.rate)) {
      bossPending_ = true;
      SendTaskBossNotice();
    }
    if (!passes(task.periodTimer, task.time, 0)) continue;
    if (comesWithAnEvent(task.kind) && !mayCome(task.kind)) continue;  // no event: no random number is drawn
    if (task.kind == kBoss && bossPending_) {
      bossPending_ = false;
      createTaskFish(kBoss);
    } else if (happens(task.rate)) {
      if (task.kind == kChain)
        setOpen(kChain, true);
      else
        createTaskFish(task.kind);
    }
  }
  ageChain();
}

void FishTask::updateDelayTrack() {
  for (auto& [track, steps] : tracksInUse_) ++steps;
  std::erase_if(tracksInUse_, [](const auto& track) { return track.second >= kTrackIsFree; });
}

void FishTask::ageChain() {
  constexpr int kChainLasts = 8000;  // ms
  if (!isOpen(kChain)) return;
  chainTimer_ += kStepMs;
  if (chainTimer_ > kChainLasts) endChain();
}

void FishTask::endChain() {
  setOpen(kChain, false);
  chainTimer_ = 0;
}

void FishTask::createTaskFish(int kind) {
  if (!server_) return;
  int track = FishTrack::GetRandTrackID(kind, FishTrack::kMonster, tracksInUse_);
  if (track < 0) return;
  tracksInUse_[track] = 0;
  if (kind == kSameBomb)
    CreateSameBomb(kind, track);
  else if (kind == kBigFour)
    CreateBigFourFish(kind, track);
  else if (kind == kBigThree)
    CreateBigThreeFish(kind, track);
  else if (mayCome(kind))
    addFish(kind, kind, track, 0, 0);
}

void FishTask::CreateBigThreeFish(int kind, int track) {
  addFormation(kind, track, {{0, -90}, {0, 0}, {0, 90}}, three_);
}

void FishTask::CreateBigFourFish(int kind, int track) {
  addFormation(kind, track, {{0, 0}, {0, 100}, {100, 100}, {100, 0}}, four_);
}

void FishTask::CreateSameBomb(int kind, int track) {
  if (int type = RandTaskFish(kind)) addFish(type, kind, track, 0, 0);
}

void FishTask::addFormation(int kind, int track, std::initializer_list<Offset> places,
                            std::vector<FishBase*>& list) {
  int type = RandTaskFish(kind);
  if (type == 0) return;
  for (const Offset& place : places)
    if (FishBase* fish = addFish(type, kind, track, place.x, place.y)) list.push_back(fish);
}

FishBase* FishTask::addFish(int type, int kind, int track, int x, int y) {
  if (!server_) return nullptr;
  FishBase* fish =
      server_->CreateSingleTrackFish(type, true, kind, server_->AddNowTollGateFishMaxID(), track, x, y, 0, 0);
  if (fish) server_->CreateFish(fish, 0);
  return fish;
}

int FishTask::RandTaskFish(int kind) const {
  if (!isDrawnFromList(kind)) return 0;
  for (const FishTaskInfo& task : tasks_)
    if (task.kind == kind && !task.fishKinds.empty())
      return task.fishKinds[engine::Random::below(task.fishKinds.size())];
  return 0;
}

void FishTask::AtvTaskFish(FishBase* fish) {
  if (!isOpen(kChain) || fish->kind != FishBase::kOrdinary) return;
  const FishTaskInfo* task = getFishTaskInfo(kChain);
  if (!task ||
      std::find(task->fishKinds.begin(), task->fishKinds.end(), fish->fishType) == task->fishKinds.end())
    return;
  fish->kind = kChain;
  chain_.push_back(fish);
}

int FishTask::fishDead(uint16_t /*chair*/, int /*extra*/, int kind, uint16_t multiple,
                       std::vector<FishBase*>& out) {
  countKill(kind);
  int64_t lives = 0;
  if (std::vector<FishBase*>* companions = companionsOf(kind)) {
    out = *companions;
    lives = livesOf(out);
    if (kind == kChain)
      endChain();
    else
      companions->clear();
  } else if (const SingleFishInfo* info = getFishInfo(kind)) {
    lives = info->lifeMin;
  }
  return clamped(lives * multiple);
}

void FishTask::countKill(int kind) {
  if (kind < 0 || kind >= kKinds) return;
  engine::KeyValueStore::setNumber(killCounterKey(kind), ++killCounters_[kind]);
}

std::vector<FishBase*>* FishTask::companionsOf(int kind) {
  return kind == kChain ? &chain_ : kind == kBigThree ? &three_ : kind == kBigFour ? &four_ : nullptr;
}

int FishTask::GetTaskScore(int kind) {
  const std::vector<FishBase*>* companions = companionsOf(kind);
  return companions ? clamped(livesOf(*companions)) : 0;
}

void FishTask::EraseVCFish() {
  for (std::vector<FishBase*>* list : {&chain_, &three_, &four_})
    std::erase_if(*list, [](const FishBase* fish) { return !fish->checkValid(); });
}

void FishTask::forgetFish(FishBase* fish) {
  for (std::vector<FishBase*>* list : {&chain_, &three_, &four_}) std::erase(*list, fish);
}

void FishTask::SendTaskBossNotice() {
  const SingleFishInfo* boss = getFishInfo(kBoss);
  if (!server_ || !boss) return;
  constexpr uint8_t kBossComes = 4;
  TaskNoticeRecord record;
  record.kind = kBoss;
  boss->framePrefix.copy(record.picture, sizeof record.picture - 1);
  record.flag = kBossComes;
  record.life = boss->lifeMin;
  record.stillNeeded = Features::share().fishStillNeeded(g_GlobalUnits.room);
  server_->sendData(GameAnswer::TaskNotice, &record, sizeof record);
}

void FishTask::OnTimerTaskEvent(int id, int /*param*/) {
  constexpr int kFirstTimer = 100;
  if (id >= kFirstTimer && id < kFirstTimer + kSeats) double_[id - kFirstTimer] = false;
}

uint8_t FishTask::DoubleAtv(uint16_t chair) const {
  return chair < kSeats && double_[chair];
}

bool FishTask::isOpen(int kind) const {
  return kind >= 0 && kind < kKinds && open_[kind];
}

void FishTask::setOpen(int kind, bool open) {
  if (kind >= 0 && kind < kKinds) open_[kind] = open;
}

void FishTask::ResetFishTask() {
  std::fill(std::begin(open_), std::end(open_), false);
  std::fill(std::begin(double_), std::end(double_), false);  // the timers that would end them are gone
  bossPending_ = false;
  chainTimer_ = 0;
  tracksInUse_.clear();
  chain_.clear();
  three_.clear();
  four_.clear();
}

}  // namespace FishSpace
