#include "Director.h"

#include <algorithm>
#include <cmath>

namespace {

constexpr int kBetween = 10;         // steps from one look at the sea to the next
constexpr int kTrackRests = 240;     // steps until another fish may follow on the same track
constexpr int kLooks = 8;            // tracks that a new fish compares, to take the emptiest
constexpr double kFilled = 40 * 18;  // steps until a new sea is full
constexpr int kShots = 4;            // that hit something between two looks
constexpr double kSwell = 40 * 55;   // steps from one high tide of fish to the next

// How many of each group are in the sea at its fullest, the rarest first.
struct Share {
  const char* group;
  int most;
};
constexpr Share kShares[] = {{"giant", 2}, {"large", 4}, {"middle", 9}, {"school", 3}, {"small", 99}};

}  // namespace

int Director::present(const std::string& group) const {
  return std::count_if(guests_.begin(), guests_.end(),
                       [&](const Guest& guest) { return guest.group == group; });
}

bool Director::isPresent(int type) const {
  return std::any_of(guests_.begin(), guests_.end(),
                     [type](const Guest& guest) { return guest.type == type; });
}

int Director::fishInTheSea() const {
  int fish = 0;
  for (const Guest& guest : guests_) fish += guest.count;
  return fish;
}

int Director::lifeOf(int type) const {
  for (const Species& species : sea_.species())
    if (!species.special && species.type == type) return species.life;
  return 1;
}

void Director::shoot() {
  for (int shot = 0; shot < kShots; ++shot) {
    int fish = fishInTheSea();
    if (fish == 0) return;
    int hit = dice_.below(fish);
    auto guest = guests_.begin();
    while (hit >= guest->count) hit -= (guest++)->count;
    if (dice_.below(guest->life) == 0 && --guest->count == 0) guests_.erase(guest);
  }
}

double Director::crowdOn(const Track& track, int step) const {
  constexpr int kLook = 60;  // steps from one look along the track to the next
  int length = static_cast<int>(track.places.size());
  double crowd = 0;
  for (int i = kLook; i < length; i += kLook) {
    for (const Guest& guest : guests_) {
      int there = step + i - guest.came;
      if (there < 0 || guest.hasLeft(step + i)) continue;
      double room = track.swimmer->margin + guest.track->swimmer->margin;
      crowd += std::max(0.0, 1 - lengthOf(track.places[i].at - guest.track->places[there].at) / room);
    }
  }
  return crowd / length;
}

const Track* Director::freeTrack(const Swimmer& swimmer, int step) {
  std::vector<const Track*> free;
  for (const Track& track : sea_.tracks())
    if (track.swimmer == &swimmer && (!lastUse_.count(track.id) || step - lastUse_[track.id] > kTrackRests))
      free.push_back(&track);
  const Track* best = nullptr;
  double least = 0;
  for (int look = 0; look < kLooks && !free.empty(); ++look) {
    const Track* track = free[dice_.below(free.size())];
    double crowd = crowdOn(*track, step);
    if (best && crowd >= least) continue;
    best = track;
    least = crowd;
  }
  if (best) lastUse_[best->id] = step;
  return best;
}

bool Director::invite(const std::string& group, int step) {
  for (const Swimmer& swimmer : sea_.swimmers()) {
    if (swimmer.name != group) continue;
    std::vector<int> types = swimmer.types;
    std::erase_if(types, [this](int type) { return !comes(type); });
    if (group != "small") std::erase_if(types, [this](int type) { return isPresent(type); });
    return !types.empty() && add(swimmer, types[dice_.below(types.size())], step);
  }
  return false;
}

bool Director::add(const Swimmer& swimmer, int type, int step) {
  const Track* track = freeTrack(swimmer, step);
  if (!track) return false;
  guests_.push_back({swimmer.name, type, 1, lifeOf(type), step, track});
  entries_.push_back({type, step, track->id, 0});
  return true;
}

bool Director::comes(int type) const {
  return kinds_.empty() || std::find(kinds_.begin(), kinds_.end(), type) != kinds_.end();
}

bool Director::inviteWanted(int step) {
  int life = lifeOf(wanted_);
  int most = life < 10 ? 9 : life < 30 ? 5 : life < 80 ? 3 : 2;
  auto there = std::count_if(guests_.begin(), guests_.end(),
                             [this](const Guest& guest) { return guest.type == wanted_; });
  if (wanted_ == 0 || there >= most) return false;
  for (const Swimmer& swimmer : sea_.swimmers()) {
    if (std::find(swimmer.types.begin(), swimmer.types.end(), wanted_) != swimmer.types.end())
      return add(swimmer, wanted_, step);
  }
  return false;
}

bool Director::inviteSchool(int step) {
  const School& school = sea_.schools()[dice_.below(sea_.schools().size())];
  if (!comes(school.type)) return false;
  const Track* track = isPresent(-school.id) ? nullptr : freeTrack(*school.swimmer, step);
  if (!track) return false;
  // A school counts as being where its middle is.
  guests_.push_back(
      {"school", -school.id, school.count, lifeOf(school.type), step + school.steps / 2, track});
  entries_.push_back({kGroup, step, school.id, track->id});
  return true;
}

std::vector<SwatchEntry> Director::plan(int steps, double fewest, double most) {
  for (int step = kBetween; step < steps; step += kBetween) {
    std::erase_if(guests_, [step](const Guest& guest) { return guest.hasLeft(step); });
    shoot();
    double wanted = fewest + (most - fewest) * (0.5 + 0.5 * std::cos(2 * kPi * step / kSwell));
    // The sea fills slowly, or else all of its first fish would leave it at once.
    if (fishInTheSea() >= wanted * std::min(1.0, 0.3 + step / kFilled)) continue;
    if (dice_.below(2) == 0 && inviteWanted(step)) continue;
    // The rarer ones are asked now and then, the small ones fill what is left.
    for (const Share& share : kShares) {
      if (present(share.group) >= share.most || (share.most < 99 && dice_.below(3) != 0)) continue;
      if (share.group == std::string("school") ? inviteSchool(step) : invite(share.group, step)) break;
    }
  }
  return entries_;
}
