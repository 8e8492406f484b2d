#include "server/sea/books/FishRandSwatch.h"

#include "server/sea/books/FishBook.h"
#include "server/sea/books/NumberLine.h"

namespace FishSpace {

std::map<int, std::vector<FishInSwatch>> FishRandSwatch::m_mapVCFishInSwatch;

void FishRandSwatch::Reset(int id, int step) {
  entries_ = findEntry(m_mapVCFishInSwatch, id);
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
  if (m_mapVCFishInSwatch.empty()) loadBook("randSwatch.dat", m_mapVCFishInSwatch, ParseSwatch);
}

int FishRandSwatch::GetOneRandSwatchID(int stage) {
  int own = kFirstOfStages + stage;
  if (m_mapVCFishInSwatch.contains(own)) return own;
  auto end = m_mapVCFishInSwatch.lower_bound(kFirstOfStages);
  auto forAll = std::distance(m_mapVCFishInSwatch.begin(), end);
  return forAll == 0 ? 0 : std::next(m_mapVCFishInSwatch.begin(), engine::Random::below(forAll))->first;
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
