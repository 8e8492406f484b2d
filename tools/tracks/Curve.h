#pragma once

#include <functional>
#include <string>
#include <vector>

#include "TextTable.h"

constexpr double kPi = 3.14159265358979;
constexpr double kStepsPerSecond = 40;  // a track has a point for each

struct Place {
  double x = 0;
  double y = 0;
};

Place operator+(Place a, Place b);
Place operator-(Place a, Place b);
Place operator*(Place a, double factor);
double lengthOf(Place a);

// How some kinds of fish swim along a curve: how fast, and how sharply they turn.
struct Swimmer {
  std::string name;
  std::string table;       // the game's table of tracks: big, small or task
  int firstId = 0;         // a curve's track has this id plus the curve's number
  double speed = 0;        // points a second
  double pulse = 0;        // how much faster and slower it gets on its way, as a share of the speed
  double turn = 0;         // points over which it rounds a corner
  double margin = 0;       // how far outside the screen it begins and ends
  std::vector<int> types;  // the fish types, or kinds of special fish, that may take these tracks
};

// Where a fish is every 25 ms, and the way it looks, in degrees clockwise from up.
struct TrackPlace {
  Place at;
  double angle = 0;
};

// A way through the sea, as resources/tracks/curves.txt describes it.
class Curve {
 public:
  // Reads the steps that follow the line "curve ..."; `lines` then stands on the first line that is no step,
  // and the result says whether there is one.
  bool read(TextTable& lines);

  // The curve as that swimmer takes it, mirrored left to right or turned upside down if asked.
  std::vector<TrackPlace> track(const Swimmer& swimmer, bool mirrored, bool flipped) const;

 private:
  struct Step {
    enum Form { kEdge, kPoint, kCircle, kSpiral, kStarfish, kHeart, kEight, kWave } form = kPoint;
    Place at;           // of a shape: its middle
    Place outwards;     // of an edge: the way out of the screen
    double radius = 0;  // of a wave: its height
    double rounds = 0;  // negative = counterclockwise; of a starfish: its arms; of a wave: its crests
  };

  bool readStep(const TextTable& line);  // false when the line is no step
  static void placeAtEdge(const TextTable& line, Step& step);
  std::vector<Place> corners(double margin) const;
  void addShape(const Step& step, Place before, Place after, std::vector<Place>& corners) const;
  void addClosed(const Step& step, double rounds, Place before, Place after, std::vector<Place>& corners,
                 const std::function<Place(double)>& shape) const;
  void addSpiral(const Step& step, Place before, Place after, std::vector<Place>& corners) const;
  void addWave(const Step& step, Place before, Place after, std::vector<Place>& corners) const;

  std::vector<Step> steps_;
};
