#pragma once

#include <cstdint>
#include <map>
#include <vector>

class ReadIniHelper;

namespace FishSpace {

// Where a fish is in one 25 ms step of its track, in points of the 1136 x 640 design.
struct TrackPoint {
  int32_t x = 0;
  int32_t y = 0;
  double angle = 0;  // the way the fish swims, degrees clockwise from up
  int32_t n = 0;     // kept as the file has it
};

// A track: the way through the sea, and the fish types that may take it.
struct VectorTrackInfo {
  std::vector<int> fishTypes;
  std::vector<TrackPoint> points;
};

// A fish's place on its track, and the book of all tracks, which is loaded once and never changes.
class FishTrack {
 public:
  enum TrackType : int32_t { kNotFound, kBig, kSmall, kSpecial, kMonster, kGrampus };
  using Table = std::map<int, VectorTrackInfo>;

  FishTrack() = default;
  FishTrack(int trackId, bool big) { Reset(trackId, big, -1); }

  // Looks the track up, first among the big or the small ones. `start` is the point to stand on, -1 = before
  // the first.
  void Reset(int trackId, bool big, int start);
  // Looks in that table first.
  void Reset(int trackId, TrackType type, bool big, int start);

  // Moves one point on, or, with `first`, only onto the track if it isn't there yet. Null at the end.
  const TrackPoint* GetNextTrackPoint(bool first);
  int GetTrackPointSize() const { return track_ ? static_cast<int>(track_->points.size()) : 0; }
  int cursor() const { return cursor_; }
  int trackId() const { return trackId_; }
  TrackType type() const { return type_; }

  // The book of tracks.
  static void LoadAllTrackData();
  // The tracks for a fish type, in ascending order.
  static void GetTrackIDByFishType(int type, TrackType table, std::vector<int>& out);
  // A random track; -1 when there is none.
  static int GetRandTrackID(int type, TrackType table);
  static int GetRandTrackID(int type, const std::vector<int>& exclude);
  static int GetRandTrackID(int type, TrackType table, const std::map<int, int>& inUse);

  // Reads the track file that is loaded. False when it has no points.
  static bool ParseTrack(ReadIniHelper& file, int missingN, VectorTrackInfo& out);

  static Table m_mapVecBigTrackPoint;
  static Table m_mapVcSmallTrackPoint;
  static Table m_mapVcSpeTrackPoint;
  static Table m_mapVcMonsterTrackPoint;
  static Table m_mapVcGrampusTrackPoint;

  // --- Nothing in the game calls these (server/unused/SpareBooks.cpp) ---

  // The track of that id, or null; and a copy of it.
  static const VectorTrackInfo* FindTrack(int id, bool big);
  static bool GetTrackInfoByID(int id, bool big, VectorTrackInfo& out);
  // As GetTrackIDByFishType(), with table numbers of its own: 1 small, 2 big, 3 special, 4 monster, 5
  // grampus.
  static void GetAllTrackIDByFishType(int type, int table, std::vector<int>& out);
  static int GetRandGroupFishTrackID(const std::vector<int>& exclude);
  static int GetRandMonsterTrackID(const std::vector<int>& exclude);
  static int GetRandGrampusTrackID();
  static int GetNowTackNum();

 private:
  static const Table& tableOf(TrackType type);

  int32_t cursor_ = -1;
  int32_t trackId_ = 0;
  TrackType type_ = kNotFound;
  const VectorTrackInfo* track_ = nullptr;
};

}  // namespace FishSpace
