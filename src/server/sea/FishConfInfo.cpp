#include "server/sea/FishConfInfo.h"

#include <algorithm>

#include "core/config/ReadIniHelper.h"
#include "core/texts/TextTools.h"
#include "engine/base/Random.h"
#include "engine/base/Text.h"
#include "server/sea/FishBase.h"
#include "server/sea/FishTask.h"

namespace FishSpace {

std::vector<SingleFishInfo> FishConfInfo::m_vcOneBigFishInfo;
std::vector<SingleFishInfo> FishConfInfo::m_vcOneSmallFishInfo;
int FishConfInfo::m_iToll = 0;
bool FishConfInfo::m_bInit = false;

namespace {

// "x,y,r|x,y,r": the circles of a fish's shape.
std::vector<CollisionPoint> readCircles(const std::string& text) {
  constexpr size_t kShortest = 5;  // "0,0,9"
  std::vector<CollisionPoint> circles;
  if (text.size() < kShortest) return circles;
  RecordText groups(text, "|");
  for (std::string group; groups.strtokStr(group);) {
    RecordText parts(group, ",");
    std::string x, y, r;
    if (parts.strtokStr(x) && parts.strtokStr(y) && parts.strtokStr(r))
      circles.push_back({numberAt(x), numberAt(y), numberAt(r)});
  }
  return circles;
}

SingleFishInfo* findType(std::vector<SingleFishInfo>& infos, int type) {
  for (SingleFishInfo& info : infos)
    if (info.type == type) return &info;
  return nullptr;
}

// Whether a fish of that kind is one of the stage's own types; the others are in the table of special fish.
bool hasStageType(int kind) {
  return kind == FishBase::kOrdinary || kind == FishTask::kChain || kind == FishTask::kBigThree ||
         kind == FishTask::kBigFour || kind == FishTask::kSameBomb;
}

// A life from the type's range.
int drawLife(const SingleFishInfo& info) {
  return info.lifeMin + engine::Random::below(int64_t{info.lifeMax} - info.lifeMin + 1);
}

}  // namespace

void FishConfInfo::InitConfInfo(int stage) {
  if (m_bInit && m_iToll == stage) return;
  reset();
  m_iToll = stage;
  AnalyCfg(m_vcOneSmallFishInfo, m_vcOneBigFishInfo, stage);
  m_bInit = true;
}

void FishConfInfo::reset() {
  m_vcOneBigFishInfo.clear();
  m_vcOneSmallFishInfo.clear();
  m_bInit = false;
}

SingleFishInfo* FishConfInfo::GetFishInfo(int type) {
  SingleFishInfo* info = findType(m_vcOneBigFishInfo, type);
  return info ? info : findType(m_vcOneSmallFishInfo, type);
}

bool FishConfInfo::JudgeIfBigFish(int type) {
  return findType(m_vcOneBigFishInfo, type) || !findType(m_vcOneSmallFishInfo, type);
}

int FishConfInfo::GetLifeByType(int type) {
  const SingleFishInfo* info = GetFishInfo(type);
  return info ? drawLife(*info) : 0;
}

void FishConfInfo::GetFrameNames(std::vector<std::string>& out) {
  for (const SingleFishInfo& info : m_vcOneSmallFishInfo) out.push_back(info.plistName);
  for (const SingleFishInfo& info : m_vcOneBigFishInfo) out.push_back(info.plistName);
}

bool FishConfInfo::SetFishBaseInfo(FishBase* fish) {
  fish->fishInfo =
      hasStageType(fish->kind) ? GetFishInfo(fish->fishType) : FishTask::share()->getFishInfo(fish->kind);
  if (!fish->fishInfo) return false;
  fish->life = drawLife(*fish->fishInfo);
  fish->collisionPoints = fish->fishInfo->collisionPoints;
  fish->fishScale = static_cast<float>(fish->fishInfo->scale) / 10;
  return true;
}

void FishConfInfo::AnalyCfg(std::vector<SingleFishInfo>& small, std::vector<SingleFishInfo>& big, int stage) {
  ReadIniHelper file;
  if (!file.ReadFileData(engine::format("toll%d_fish.conf", stage))) return;
  for (int type = 0; type < kMaxTypes; ++type) {
    SingleFishInfo info;
    if (!ReadFishInfo(file, type, info)) continue;
    bool isBig = file.GetValueInt("IF_BIG_FISH", std::to_string(type)) == 1;
    (isBig ? big : small).push_back(std::move(info));
  }
}

bool FishConfInfo::ReadFishInfo(const ReadIniHelper& file, int section, SingleFishInfo& out) {
  std::string name = std::to_string(section);
  out.plistName = file.GetValueStr("PLIST_NAME", name);
  if (out.plistName.empty()) return false;
  out.type = section;
  out.collisionPoints = readCircles(file.GetValueStr("POINT_INFO", name));
  std::vector<int32_t> life = file.readSplitInt("LIFE_GOLD_VALUE", name);
  out.lifeMin = life.empty() ? 0 : std::max(0, life.front());
  out.lifeMax = life.size() < 2 ? out.lifeMin : life[1];
  out.animName = file.GetValueStr("ANIM_NAME", name);
  RecordText icon(file.GetValueStr("FRAME_PREFIX", name), ",");
  icon.strtokStr(out.framePrefix);
  out.spinRate = icon.strtokToInt();
  out.bit32 = file.GetValueInt("BIT32", name);
  out.rotation = file.GetValueInt("ROTATION", name);
  out.minFree = file.GetValueInt("MIN_FREE", name);
  out.maxFree = file.GetValueInt("MAX_FREE", name);
  int scale = file.GetValueInt("SCALE", name);
  out.scale = scale == 0 ? 10 : scale;
  return true;
}

}  // namespace FishSpace
