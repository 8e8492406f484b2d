#pragma once

#include <map>
#include <utility>
#include <vector>

#include "Dice.h"
#include "Sea.h"

// Plans a swatch: it keeps the sea filled while four cannons fire at it, lets it swell and ebb, and sees to
// it that there is always something small to hit, something worth waiting for, and never two of the same
// giant.
class Director {
 public:
  // With `kinds`, only fish of these types come. `wanted` is a type of which some are always there; 0 = none.
  Director(const Sea& sea, int seed, std::vector<int> kinds = {}, int wanted = 0)
      : sea_(sea), dice_(seed), kinds_(std::move(kinds)), wanted_(wanted) {}

  // Plans that many steps, with about `fewest` to `most` fish in the sea.
  std::vector<SwatchEntry> plan(int steps, double fewest, double most);

 private:
  struct Guest {
    std::string group;  // school, or the name of its swimmer
    int type = 0;       // of a school: its id, negative
    int count = 1;
    int life = 0;  // shots that a fish takes, on average
    int came = 0;  // step
    const Track* track = nullptr;

    bool hasLeft(int step) const { return step - came >= static_cast<int>(track->places.size()); }
  };

  // Lets the cannons take what they would have caught since the last look.
  void shoot();
  int fishInTheSea() const;
  int lifeOf(int type) const;
  int present(const std::string& group) const;
  bool isPresent(int type) const;
  // How near the others a fish would swim on that track, from now on: 0 = never near anybody.
  double crowdOn(const Track& track, int step) const;
  const Track* freeTrack(const Swimmer& swimmer, int step);
  bool invite(const std::string& group, int step);
  bool inviteSchool(int step);
  // One more of the wanted fish, as long as there aren't many.
  bool inviteWanted(int step);
  bool comes(int type) const;
  bool add(const Swimmer& swimmer, int type, int step);

  const Sea& sea_;
  Dice dice_;
  std::vector<int> kinds_;
  int wanted_ = 0;
  std::vector<Guest> guests_;
  std::map<int, int> lastUse_;  // track id -> step
  std::vector<SwatchEntry> entries_;
};
