#include "server/sea/books/FishTrack.h"

#include <algorithm>

#include "core/texts/TextTools.h"
#include "engine/base/Random.h"
#include "server/sea/books/FishBook.h"
#include "server/sea/books/NumberLine.h"

namespace FishSpace {

FishTrack::Table FishTrack::m_mapVecBigTrackPoint;
FishTrack::Table FishTrack::m_mapVcSmallTrackPoint;
FishTrack::Table FishTrack::m_mapVcSpeTrackPoint;
FishTrack::Table FishTrack::m_mapVcMonsterTrackPoint;
FishTrack::Table FishTrack::m_mapVcGrampusTrackPoint;

namespace {

int randomOf(const std::vector<int>& ids) {
  return ids.empty() ? -1 : ids[engine::Random::below(ids.size())];
}

void loadTable(const char* listName, int missingN, FishTrack::Table& table) {
  loadBook(listName, table, [missingN](ReadIniHelper& file, VectorTrackInfo& track) {
    return FishTrack::ParseTrack(file, missingN, track);
  });
}

}  // namespace

const FishTrack::Table& FishTrack::tableOf(TrackType type) {
  switch (type) {
    case kSmall:
      return m_mapVcSmallTrackPoint;
    case kSpecial:
      return m_mapVcSpeTrackPoint;
    case kMonster:
      return m_mapVcMonsterTrackPoint;
    case kGrampus:
      return m_mapVcGrampusTrackPoint;
    default:
      return m_mapVecBigTrackPoint;
  }
}

void FishTrack::Reset(int trackId, bool big, int start) {
  cursor_ = start;
  trackId_ = trackId;
  for (TrackType type : {big ? kBig : kSmall, kSpecial, kMonster, kGrampus}) {
    type_ = type;
    track_ = findEntry(tableOf(type), trackId);
    if (track_) return;
  }
  type_ = kNotFound;
}

void FishTrack::Reset(int trackId, TrackType type, bool big, int start) {
  const VectorTrackInfo* track = type == kNotFound ? nullptr : findEntry(tableOf(type), trackId);
  if (!track) return Reset(trackId, big, start);
  cursor_ = start;
  trackId_ = trackId;
  type_ = type;
  track_ = track;
}

const TrackPoint* FishTrack::GetNextTrackPoint(bool first) {
  if (!first || cursor_ == -1) ++cursor_;
  return cursor_ >= 0 && cursor_ < GetTrackPointSize() ? &track_->points[cursor_] : nullptr;
}

void FishTrack::LoadAllTrackData() {
  constexpr int kMissingInBig = -2;
  loadTable("trackbig.dat", kMissingInBig, m_mapVecBigTrackPoint);
  loadTable("tracksmall.dat", 0, m_mapVcSmallTrackPoint);
  loadTable("tracktask.dat", 0, m_mapVcMonsterTrackPoint);
}

bool FishTrack::ParseTrack(ReadIniHelper& file, int missingN, VectorTrackInfo& out) {
  std::string line;
  if (!file.GetNextLine(line)) return false;
  RecordText types(line, ",\r");
  for (std::string type; types.strtokStr(type);) out.fishTypes.push_back(numberAt(type));
  while (file.GetNextLine(line)) {
    if (!line.starts_with('(')) continue;
    NumberLine fields(line);
    TrackPoint point;
    point.x = fields.integer();
    point.y = fields.integer();
    point.angle = fields.decimal();
    point.n = fields.integer(missingN);
    out.points.push_back(point);
  }
  return !out.points.empty();
}

void FishTrack::GetTrackIDByFishType(int type, TrackType table, std::vector<int>& out) {
  out.clear();
  for (const auto& [id, track] : tableOf(table))
    if (std::find(track.fishTypes.begin(), track.fishTypes.end(), type) != track.fishTypes.end())
      out.push_back(id);
}

int FishTrack::GetRandTrackID(int type, TrackType table) {
  std::vector<int> ids;
  GetTrackIDByFishType(type, table, ids);
  return randomOf(ids);
}

int FishTrack::GetRandTrackID(int type, const std::vector<int>& exclude) {
  std::vector<int> ids;
  GetTrackIDByFishType(type, kBig, ids);
  std::erase_if(ids, [&](int id) { return std::find(exclude.begin(), exclude.end(), id) != exclude.end(); });
  return randomOf(ids);
}

int FishTrack::GetRandTrackID(int type, TrackType table, const std::map<int, int>& inUse) {
  std::vector<int> ids;
  GetTrackIDByFishType(type, table, ids);
  std::erase_if(ids, [&](int id) { return inUse.contains(id); });
  return randomOf(ids);
}

}  // namespace FishSpace
