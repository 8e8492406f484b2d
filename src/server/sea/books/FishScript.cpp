#include "server/sea/books/FishScript.h"

#include "core/texts/TextTools.h"
#include "server/sea/books/FishBook.h"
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

int FishScript::GetFrameCount(int id) {
  const std::vector<ScriptFrame>* frames = findScript(id);
  return frames ? static_cast<int>(frames->size()) : 0;
}

}  // namespace FishSpace
