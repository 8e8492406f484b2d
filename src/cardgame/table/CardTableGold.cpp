// What is played for at the card table, and who is paid.

#include <algorithm>

#include "cardgame/rules/CardGameLogic.h"
#include "cardgame/table/CardTable.h"

namespace KVCardGame {
namespace {

constexpr CardTable::Room kRooms[] = {
    {200, 20, CardGameLogic::kRoomGold[0]},
    {2000, 200, CardGameLogic::kRoomGold[1]},
    {10000, 1000, CardGameLogic::kRoomGold[2]},
};
// What leaving costs before a landlord is known, as a multiple of the room's base.
constexpr int kLeavingBids = 3;

}  // namespace

CardTable::CardTable(int room, int64_t gold)
    : room_(kRooms[room >= 1 && room <= 3 ? room - 1 : 0]), gold_(std::max<int64_t>(gold, 0)) {
  newHand();
}

int64_t CardTable::stake(int seat) const {
  return room_.base * multiple_ * (seat == landlord_ ? 2 : 1);
}

int64_t CardTable::owed() const {
  if (state_ != State::HandOver) return 0;
  int64_t result = hasWon(kUser) ? stake(kUser) : -stake(kUser);
  return std::max(result - room_.fee, -gold_);
}

int64_t CardTable::settle() {
  int64_t change = owed();
  gold_ += change;
  if (state_ == State::HandOver) state_ = State::Settled;
  return change;
}

int64_t CardTable::leaveCost() const {
  switch (state_) {
    case State::Dealing:
    case State::Bidding:
      return kLeavingBids * room_.base + room_.fee;
    case State::LandlordKnown:
    case State::Playing:
      return stake(kUser) + room_.fee;
    case State::HandOver:
      return hasWon(kUser) ? 0 : stake(kUser) + room_.fee;
    default:
      return 0;
  }
}

int64_t CardTable::leave() {
  if (state_ == State::HandOver) return settle();
  int64_t change = -std::min(leaveCost(), gold_);
  gold_ += change;
  state_ = State::Settled;
  return change;
}

void CardTable::purchased(int64_t amount, int64_t score) {
  gold_ = std::clamp<int64_t>(gold_ + amount, 0, std::max<int64_t>(score, 0));
}

}  // namespace KVCardGame
