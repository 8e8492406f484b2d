#include "cardgame/table/TableMates.h"

#include <limits>

#include "engine/base/Random.h"
#include "engine/base/Scheduler.h"

using engine::Random;
using engine::Scheduler;

namespace KVCardGame {
namespace {

constexpr int kMates[] = {CardTable::kRight, CardTable::kLeft};
constexpr float kTick = 0.1f;
constexpr float kPatience = 10;  // s that one who is ready waits for the others
constexpr float kForever = std::numeric_limits<float>::infinity();
// Seconds that a player looks at a result, at most; the more patient of the two looks a second longer.
constexpr int kLongestRest = 15;

int other(int seat) {
  return seat == CardTable::kRight ? CardTable::kLeft : CardTable::kRight;
}

float untilComing() {
  return static_cast<float>(Random::below(4)) + 0.5f;
}

float untilReady() {
  return static_cast<float>(Random::below(3)) + 1.5f;
}

int restTime() {
  int seconds = Random::below(30);
  return seconds < 3 ? seconds + 3 : seconds;
}

}  // namespace

bool TableMates::init() {
  for (int seat : kMates) {
    mates_[seat].here = Random::below(2) != 0;
    mates_[seat].female = Random::below(2) != 0;
  }
  Scheduler::every({this, &TableMates::tick}, kTick);
  return true;
}

void TableMates::gather() {
  resting_ = userReady_ = false;
  for (int seat : kMates) {
    Mate& mate = mates_[seat];
    mate.ready = false;
    mate.wait = !mate.here ? untilComing() : mates_[other(seat)].here ? untilReady() : kForever;
    if (mate.here) listener_(News::Came, seat);
  }
  offerStart();
}

void TableMates::userReady() {
  userReady_ = true;
  startWhenReady();
}

void TableMates::rest() {
  int right = restTime();
  int left = restTime();
  auto until = [](int own, int others) {
    return static_cast<float>(own < kLongestRest ? own : own > others ? kLongestRest + 1 : kLongestRest);
  };
  mates_[CardTable::kRight].wait = until(right, left);
  mates_[CardTable::kLeft].wait = until(left, right);
  resting_ = true;
}

void TableMates::stay() {
  for (int seat : kMates) mates_[seat].wait = kForever;
}

void TableMates::tick(float seconds) {
  for (int seat : kMates) {
    Mate& mate = mates_[seat];
    mate.wait -= seconds;
    if (mate.wait <= 0) act(seat);
  }
}

void TableMates::act(int seat) {
  Mate& mate = mates_[seat];
  mate.wait = kForever;
  if (resting_) {
    mate.here = false;
    listener_(News::Left, seat);
  } else if (!mate.here) {
    come(seat);
  } else if (!mate.ready) {
    mate.ready = true;
    mate.wait = kPatience;
    listener_(News::Ready, seat);
    startWhenReady();
  } else {
    leaveSeat(seat);
  }
}

void TableMates::come(int seat) {
  mates_[seat].here = true;
  mates_[seat].female = Random::below(2) != 0;
  listener_(News::Came, seat);
  if (!mates_[other(seat)].here) return;
  for (int mate : kMates) mates_[mate].wait = untilReady();
  offerStart();
}

void TableMates::leaveSeat(int seat) {
  userReady_ = false;
  for (int mate : kMates) mates_[mate].ready = false;
  mates_[seat].here = false;
  mates_[seat].wait = untilComing();
  if (mates_[other(seat)].here) mates_[other(seat)].wait = kForever;
  listener_(News::Left, seat);
}

void TableMates::offerStart() {
  if (mates_[CardTable::kRight].here && mates_[CardTable::kLeft].here && !userReady_) {
    listener_(News::Full, CardTable::kNobody);
  }
}

void TableMates::startWhenReady() {
  if (!userReady_ || !mates_[CardTable::kRight].ready || !mates_[CardTable::kLeft].ready) return;
  stay();
  listener_(News::AllReady, CardTable::kNobody);
}

}  // namespace KVCardGame
