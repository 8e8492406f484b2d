#pragma once

#include <cstdint>
#include <map>
#include <string>
#include <vector>

#include "Curve.h"
#include "Species.h"

// A curve gives four tracks: as it stands, upside down, and both of them mirrored. The game tells by an id's
// last three digits, below 500 or not, whether the fish swims right or left.
constexpr int kFlipped = 100;
constexpr int kMirrored = 500;
constexpr int kGroup = 100;            // the fish type that stands for a school in a swatch
constexpr int kFirstFormation = 1000;  // scripts up to here are schools

// One fish of a school or a formation.
struct Member {
  bool big = false;
  int type = 0;
  int step = 0;  // 25 ms each, from 1
  int track = 0;
  int x = 0;
  int y = 0;
};

// A curve, worked out for one swimmer.
struct Track {
  int id = 0;
  const Swimmer* swimmer = nullptr;
  std::vector<TrackPlace> places;
};

struct School {
  int id = 0;
  const Swimmer* swimmer = nullptr;
  int type = 0;
  int count = 0;
  int steps = 0;  // from its first fish to its last
};

// While a window of a line-up is open nothing else comes into the sea.
struct Window {
  int start = 0;  // steps
  int end = 0;
  struct Entry {
    int script = 0;
    int offset = 0;
  };
  std::vector<Entry> entries;
};

struct SwatchEntry {
  int type = 0;
  int step = 0;
  int track = 0;
  int groupTrack = 0;
};

// A stage of the dice board: one line of resources/tracks/stages.txt.
struct Stage {
  int number = 0;
  char like = '1';  // the digit of the room whose fish tables it uses
  int special = 0;  // the kind of special fish that its task asks for; 0 = an ordinary one
};
constexpr int kFirstStageSwatch = 100;  // + the stage's number

// Pictures of formations by name: rows from top to bottom, a fish for each "x".
using Figures = std::map<std::string, std::vector<std::string>>;

// All that swims: read from the texts in resources/tracks/, with every fish, school and formation worked out.
class Sea {
 public:
  explicit Sea(std::vector<Species> species) : species_(std::move(species)) {}

  void readCurves(const std::string& path);
  void readSchools(const std::string& path);
  void readLineups(const std::string& path);
  void readSwatches(const std::string& path);
  void readStages(const std::string& path);

  const std::vector<Species>& species() const { return species_; }
  const std::vector<Stage>& stages() const { return stages_; }
  const std::vector<Swimmer>& swimmers() const { return swimmers_; }
  const std::vector<Track>& tracks() const { return tracks_; }
  const std::vector<School>& schools() const { return schools_; }
  // The members of all schools and formations, by script id.
  const std::map<int, std::vector<Member>>& scripts() const { return scripts_; }
  const std::map<int, std::vector<Window>>& lineups() const { return lineups_; }
  const std::map<int, std::vector<SwatchEntry>>& swatches() const { return swatches_; }

 private:
  const Species& speciesOf(const TextTable& line, size_t word) const;
  const Swimmer& swimmerOf(const TextTable& line, size_t word) const;
  const Track& trackOf(const TextTable& line, size_t swimmerWord) const;
  void addStream(const TextTable& line, const Figures& figures, Window& window);

  std::vector<Species> species_;
  std::vector<Stage> stages_;
  std::vector<Swimmer> swimmers_;
  std::vector<Track> tracks_;
  std::vector<School> schools_;
  std::map<int, std::vector<Member>> scripts_;
  std::map<int, std::vector<Window>> lineups_;
  std::map<int, std::vector<SwatchEntry>> swatches_;
  int lastFormation_ = kFirstFormation;  // script id
};
