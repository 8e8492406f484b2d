// Nothing in the game calls this: more ways to look things up in the books of fish data.
#include <algorithm>
#include <limits>

#include "engine/base/Random.h"
#include "server/sea/books/FishBook.h"
#include "server/sea/books/FishGroup.h"
#include "server/sea/books/FishLineup.h"
#include "server/sea/books/FishRandSwatch.h"
#include "server/sea/books/FishScript.h"
#include "server/sea/books/FishTrack.h"

namespace FishSpace {

namespace {

// The id of a random track that `exclude` doesn't have; -1 when there is none.
int randomWithout(const FishTrack::Table& table, const std::vector<int>& exclude) {
  std::vector<int> ids;
  for (const auto& [id, track] : table)
    if (std::find(exclude.begin(), exclude.end(), id) == exclude.end()) ids.push_back(id);
  return ids.empty() ? -1 : ids[engine::Random::below(ids.size())];
}

}  // namespace

bool FishScript::IfScriptOver() const {
  return !frames_ || GetLastFrame() >= clock_;
}

std::vector<ScriptFrame> FishScript::GetAllFrameBeforeIndex(int step) const {
  std::vector<ScriptFrame> frames;
  if (frames_) frames = *frames_;
  std::erase_if(frames, [step](const ScriptFrame& frame) { return frame.step > step; });
  return frames;
}

void FishScript::ClearAllScriptData() {
  m_mapVcScriptFrame.clear();
  m_vecRandScriptID.clear();
  m_vecRandScriptID2.clear();
}

bool FishScript::GetScriptInfoByID(int id, std::vector<ScriptFrame>& out) {
  const std::vector<ScriptFrame>* frames = findEntry(m_mapVcScriptFrame, id);
  if (frames) out = *frames;
  return frames;
}

void FishScript::SetOneScript(int id, std::vector<ScriptFrame> frames) {
  if (frames.size() > kMaxFrames) frames.resize(kMaxFrames);
  m_mapVcScriptFrame[id] = std::move(frames);
}

void FishScript::AddOneScriptToMap(int id, std::vector<ScriptFrame> frames) {
  if (!IsScriptID(id)) SetOneScript(id, std::move(frames));
}

bool FishScript::IsScriptID(int id) {
  return m_mapVcScriptFrame.contains(id);
}

int FishScript::GetLastFrameNum(int id) {
  int64_t last = 0;
  if (const std::vector<ScriptFrame>* frames = findEntry(m_mapVcScriptFrame, id))
    for (const ScriptFrame& frame : *frames)
      if (const VectorTrackInfo* track = FishTrack::FindTrack(frame.trackId, frame.big))
        last = std::max(last, frame.step + static_cast<int64_t>(track->points.size()));
  return static_cast<int>(std::min<int64_t>(last, std::numeric_limits<int>::max()));
}

int FishScript::GetRandFishScript() {
  if (m_vecRandScriptID2.empty()) return -1;
  return m_vecRandScriptID2[engine::Random::below(m_vecRandScriptID2.size())].scriptId;
}

int FishScript::GetFishTypeByScriptID(int id) {
  for (const RandScriptInfo& info : m_vecRandScriptID)
    if (info.scriptId == id) return info.fishType;
  return -1;
}

int FishScript::GetRandGroupFishScript(int type, int& track, const std::vector<int>& exclude) {
  track = FishTrack::GetRandGroupFishTrackID(exclude);
  std::vector<int> ids;
  for (const RandScriptInfo& info : m_vecRandScriptID)
    if (info.fishType == type) ids.push_back(info.scriptId);
  return ids.empty() ? -1 : ids[engine::Random::below(ids.size())];
}

const VectorTrackInfo* FishTrack::FindTrack(int id, bool big) {
  for (TrackType type : {kGrampus, kMonster, kSpecial, big ? kBig : kSmall})
    if (const VectorTrackInfo* track = findEntry(tableOf(type), id)) return track;
  return nullptr;
}

bool FishTrack::GetTrackInfoByID(int id, bool big, VectorTrackInfo& out) {
  const VectorTrackInfo* track = FindTrack(id, big);
  if (track) out = *track;
  return track;
}

void FishTrack::GetAllTrackIDByFishType(int type, int table, std::vector<int>& out) {
  constexpr TrackType kNumbering[] = {kNotFound, kSmall, kBig, kSpecial, kMonster, kGrampus};
  out.clear();
  if (table >= 1 && table <= 5) GetTrackIDByFishType(type, kNumbering[table], out);
}

int FishTrack::GetRandGroupFishTrackID(const std::vector<int>& exclude) {
  return randomWithout(tableOf(kSmall), exclude);
}

int FishTrack::GetRandMonsterTrackID(const std::vector<int>& exclude) {
  return randomWithout(tableOf(kMonster), exclude);
}

int FishTrack::GetRandGrampusTrackID() {
  return randomWithout(tableOf(kGrampus), {});
}

int FishTrack::GetNowTackNum() {
  return static_cast<int>(m_mapVecBigTrackPoint.size());
}

void FishGroup::CreateFishForClient(int count, int value) {
  script_.Reset(script_.scriptId(), 0);
  for (int i = 0; i < count; ++i) Update(value, count, 0);
}

bool FishLineup::CheckInLineup(int step) const {
  if (windows_)
    for (const LineupInfo& window : *windows_)
      if (step >= window.start && step <= window.end) return true;
  return false;
}

const FishInSwatch* FishRandSwatch::JudgeIfHaveFish(int id, int number) {
  const std::vector<FishInSwatch>* entries = findEntry(m_mapVCFishInSwatch, id);
  if (!entries || number < 1 || number > static_cast<int>(entries->size())) return nullptr;
  return &(*entries)[number - 1];
}

}  // namespace FishSpace
