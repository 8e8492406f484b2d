#include "server/sea/books/FishScript.h"

#include <algorithm>
#include <limits>

#include "core/texts/TextTools.h"
#include "engine/base/Random.h"
#include "server/sea/books/FishBook.h"
#include "server/sea/books/FishTrack.h"
#include "server/sea/books/NumberLine.h"

namespace FishSpace {

std::map<int, std::vector<ScriptFrame>> FishScript::m_mapVcScriptFrame;
std::vector<RandScriptInfo> FishScript::m_vecRandScriptID;
std::vector<RandScriptInfo> FishScript::m_vecRandScriptID2;

namespace {

const std::vector<ScriptFrame>* findScript(int id) {
  return findEntry(FishScript::m_mapVcScriptFrame, id);
}

}  // namespace

void FishScript::Reset(int id, int first) {
  clock_ = first;
  scriptId_ = id;
  frames_ = findScript(id);
}

int FishScript::GetNextFrame(std::vector<ScriptFrame>& out) {
  if (!frames_) return 0;
  ++clock_;
  for (const ScriptFrame& frame : *frames_)
    if (frame.step == clock_) out.push_back(frame);
  return static_cast<int>(frames_->size());
}

bool FishScript::IfScriptOver() const {
  return !frames_ || GetLastFrame() >= clock_;
}

std::vector<ScriptFrame> FishScript::GetAllFrameBeforeIndex(int step) const {
  std::vector<ScriptFrame> frames;
  if (frames_) frames = *frames_;
  std::erase_if(frames, [step](const ScriptFrame& frame) { return frame.step > step; });
  return frames;
}

void FishScript::LoadAllScriptData() {
  if (!m_mapVcScriptFrame.empty()) return;
  ReadIniHelper files;
  files.ReadDirectFile("script.dat");
  while (files.GetNextFileBuffer()) {
    int mark = 0;
    std::vector<ScriptFrame> frames;
    if (!ParseScript(files, mark, frames)) continue;
    int id = files.GetFileID();
    RandScriptInfo info{id, frames.back().fishType};
    if (!m_mapVcScriptFrame.emplace(id, std::move(frames)).second) continue;
    if (mark == 1) m_vecRandScriptID.push_back(info);
    if (mark == 2) m_vecRandScriptID2.push_back(info);
  }
}

bool FishScript::ParseScript(ReadIniHelper& file, int& mark, std::vector<ScriptFrame>& out) {
  std::string line;
  if (!file.GetNextLine(line)) return false;
  mark = numberAt(line);
  while (out.size() < kMaxFrames && file.GetNextLine(line)) {
    if (!line.starts_with('(')) continue;
    NumberLine fields(line);
    ScriptFrame frame;
    frame.big = fields.integer() != 0;
    frame.fishType = fields.integer();
    frame.step = fields.integer();
    frame.trackId = fields.integer();
    frame.offsetX = fields.integer();
    frame.offsetY = fields.integer();
    out.push_back(frame);
  }
  return !out.empty();
}

void FishScript::ClearAllScriptData() {
  m_mapVcScriptFrame.clear();
  m_vecRandScriptID.clear();
  m_vecRandScriptID2.clear();
}

bool FishScript::GetScriptInfoByID(int id, std::vector<ScriptFrame>& out) {
  const std::vector<ScriptFrame>* frames = findScript(id);
  if (frames) out = *frames;
  return frames;
}

int FishScript::GetFrameCount(int id) {
  const std::vector<ScriptFrame>* frames = findScript(id);
  return frames ? static_cast<int>(frames->size()) : 0;
}

void FishScript::SetOneScript(int id, std::vector<ScriptFrame> frames) {
  if (frames.size() > kMaxFrames) frames.resize(kMaxFrames);
  m_mapVcScriptFrame[id] = std::move(frames);
}

void FishScript::AddOneScriptToMap(int id, std::vector<ScriptFrame> frames) {
  if (!IsScriptID(id)) SetOneScript(id, std::move(frames));
}

bool FishScript::IsScriptID(int id) {
  return findScript(id);
}

int FishScript::GetLastFrameNum(int id) {
  int64_t last = 0;
  if (const std::vector<ScriptFrame>* frames = findScript(id))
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

}  // namespace FishSpace
