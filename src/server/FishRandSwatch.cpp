#include "server/FishRandSwatch.h"

#include <iterator>

#include "engine/base/Random.h"
#include "server/NumberLine.h"
#include "server/ReadIniHelper.h"

namespace FishSpace {

std::map<int, std::vector<FishInSwatch>> FishRandSwatch::m_mapVCFishInSwatch;

void FishRandSwatch::Reset(int id, int step) {
  auto found = m_mapVCFishInSwatch.find(id);
  entries_ = found == m_mapVCFishInSwatch.end() ? nullptr : &found->second;
  step_ = step;
  next_ = 0;
}

void FishRandSwatch::update(bool active, std::vector<FishInSwatch>& out) {
  ++step_;
  if (!active || !entries_) return;
  for (; next_ < entries_->size() && (*entries_)[next_].actStep <= step_; ++next_)
    if ((*entries_)[next_].actStep == step_) out.push_back((*entries_)[next_]);
}

void FishRandSwatch::LoadAllRandSwatchData() {
  if (!m_mapVCFishInSwatch.empty()) return;
  ReadIniHelper files;
  files.ReadDirectFile("randSwatch.dat");
  while (files.GetNextFileBuffer()) {
    std::vector<FishInSwatch> entries;
    if (ParseSwatch(files, entries)) m_mapVCFishInSwatch.emplace(files.GetFileID(), std::move(entries));
  }
}

int FishRandSwatch::GetOneRandSwatchID() {
  if (m_mapVCFishInSwatch.empty()) return 0;
  return std::next(m_mapVCFishInSwatch.begin(), engine::Random::below(m_mapVCFishInSwatch.size()))->first;
}

const FishInSwatch* FishRandSwatch::JudgeIfHaveFish(int id, int number) {
  auto found = m_mapVCFishInSwatch.find(id);
  if (found == m_mapVCFishInSwatch.end() || number < 1 || number > static_cast<int>(found->second.size()))
    return nullptr;
  return &found->second[number - 1];
}

bool FishRandSwatch::ParseSwatch(ReadIniHelper& file, std::vector<FishInSwatch>& out) {
  for (std::string line; out.size() < kMaxEntries && file.GetNextLine(line);) {
    if (!line.starts_with('(')) continue;
    NumberLine fields(line);
    FishInSwatch entry;
    entry.number = static_cast<int32_t>(out.size()) + 1;
    entry.fishType = fields.integer();
    entry.actStep = fields.integer();
    entry.track = fields.integer();
    entry.groupTrack = fields.integer();
    for (int32_t& number : entry.numbers) number = fields.integer();
    for (double& decimal : entry.decimals) decimal = fields.decimal();
    out.push_back(entry);
  }
  return !out.empty();
}

}  // namespace FishSpace
