#include "server/sea/books/FishLineup.h"

#include "server/sea/books/FishBook.h"
#include "server/sea/books/NumberLine.h"

namespace FishSpace {

std::map<int, std::vector<LineupInfo>> FishLineup::m_mapVCFishInLineup;

void FishLineup::Reset(int id, int step) {
  windows_ = findEntry(m_mapVCFishInLineup, id);
  step_ = step;
  running_.clear();
}

void FishLineup::Update(bool& active, std::vector<FishInLineup>& due) {
  ++step_;
  active = false;
  if (!windows_) return;
  for (const LineupInfo& window : *windows_) {
    if (step_ < window.start || step_ > window.end) continue;
    active = true;
    for (const FishInLineup& fish : window.fish)
      if (fish.offset == step_ - window.start) due.push_back(fish);
  }
}

void FishLineup::Update(bool& active, std::vector<ScriptFrame>& out) {
  due_.clear();
  Update(active, due_);
  if (!active) {
    running_.clear();
    return;
  }
  for (const FishInLineup& fish : due_) running_.emplace_back(fish.scriptId);
  for (FishScript& script : running_) script.GetNextFrame(out);
}

void FishLineup::LoadAllFishLieupData() {
  if (m_mapVCFishInLineup.empty()) loadBook("LineUp.dat", m_mapVCFishInLineup, ParseLineup);
}

int FishLineup::GetOneRandFixedLineupID() {
  return randomEntry(m_mapVCFishInLineup);
}

bool FishLineup::ParseLineup(ReadIniHelper& file, std::vector<LineupInfo>& out) {
  bool open = false;  // whether entries belong to the last window
  for (std::string line; file.GetNextLine(line);) {
    if (line.starts_with('{')) {
      NumberLine steps(line, '-');
      LineupInfo window;
      window.start = steps.integer();
      window.end = steps.integer();
      open = window.start >= 1 && window.end >= window.start;
      if (open) out.push_back(window);
    } else if (line.starts_with('(') && open) {
      NumberLine fields(line);
      int32_t scriptId = fields.integer();
      out.back().fish.push_back({scriptId, fields.integer()});
    }
  }
  return !out.empty();
}

}  // namespace FishSpace
