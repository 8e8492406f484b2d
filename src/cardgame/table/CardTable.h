#pragma once

#include <array>
#include <cstdint>

#include "cardgame/rules/Cards.h"

namespace KVCardGame {

// What happens at the card table, without its pictures: the user and two computer players are dealt cards,
// bid to be the landlord, play the hand, and the user wins or pays. All gold of the table is reckoned here.
//
// The screen calls one step after another and takes its time between them. A hand goes:
//
//   newHand(), deal(), startBidding();
//   bid() or computerBid() for the seat whose turn it is, while bidding() goes on;
//   after a redeal it begins anew, else: chooseLandlord(), giveBottomCards(), startPlay();
//   play(), pass() or computerPlay() for the seat whose turn it is, until the state is HandOver;
//   settle().
class CardTable {
 public:
  enum Seat { kNobody = -1, kUser, kRight, kLeft, kSeats };
  enum class State { Waiting, Dealing, Bidding, LandlordKnown, Playing, HandOver, Settled };
  enum class Bidding { GoesOn, Redeal, Decided };
  // A spring doubles the stake: the landlord has gone out before a farmer played, or a farmer has gone out
  // when the landlord had made only one play.
  enum class Spring { None, Landlord, Farmers };
  struct Room {
    int64_t base;     // what a farmer wins or loses with a multiple of 1
    int64_t fee;      // for each hand, also a won one
    int64_t minimum;  // the gold that one needs to go on
  };

  // Rooms 1 to 3; any other number means the first.
  CardTable(int room, int64_t gold);

  void newHand();
  void deal();
  // Deals this deck: 17 cards for each seat, and the bottom three. False when it isn't a whole deck.
  bool deal(const CARDLIST& deck);
  void startBidding();
  // A seat bids 0 to 3, or what its computer player chooses. Both return the bid that counts: one that
  // doesn't exceed the highest is a pass. Here and below, nothing happens when it isn't the seat's turn.
  int bid(int seat, int points);
  int computerBid();
  Bidding bidding() const;
  void chooseLandlord();
  void giveBottomCards();
  void startPlay();
  // False when it can't be done now.
  bool play(int seat, const CARDLIST& cards);
  bool pass(int seat);
  // What a computer player plays, as it lies on the table; nothing for a pass.
  CARDLIST computerPlay();

  State state() const { return state_; }
  // Whose turn it is to bid or to play.
  int turn() const { return turn_; }
  int landlord() const { return landlord_; }
  int highestBid() const;
  // Cards, the highest first.
  const CARDLIST& hand(int seat) const { return hands_[seat]; }
  const CARDLIST& bottom() const { return bottom_; }
  // Who made the last play, and that play as it lies on the table.
  int lastPlayer() const { return lastPlayer_; }
  const CARDLIST& lastPlay() const { return lastPlay_; }
  CARDSTYLE lastStyle() const { return lastStyle_; }
  // Whether the seat whose turn it is may play what it likes; it can't pass then.
  bool leads() const { return lastPlayer_ == kNobody || lastPlayer_ == turn_; }
  // Whether the seat whose turn it is has so little to think about that it should play at once.
  bool isQuickTurn() const;
  // How many cards of each grade the user has not seen yet, from the big joker down to the 3.
  const std::array<int, 15>& cardCounter() const { return unseen_; }

  // Whether a seat can play the cards now.
  bool canPlay(int seat, const CARDLIST& cards) const;
  // All that the hint button offers the user, and what is played for him when the clock runs out: nothing for
  // a pass.
  CARDGROUPS hints() const;
  CARDLIST automaticPlay() const;

  // A finished hand.
  bool hasWon(int seat) const;
  Spring spring() const { return spring_; }

  // The user's gold.
  const Room& room() const { return room_; }
  int64_t gold() const { return gold_; }
  bool canGoOn() const { return gold_ >= room_.minimum; }
  int64_t multiple() const { return multiple_; }
  // What a seat wins or loses with the hand as it stands, without the fee.
  int64_t stake(int seat) const;
  // What a finished hand still has to bring the user, or to take: known with the last card, long before the
  // screen shows it. So a win can be noted as a debt, and a loss be taken, before anybody can end the game.
  int64_t owed() const;
  // Settles the finished hand, once, and returns by how much the user's gold has changed.
  int64_t settle();
  // What leaving costs now; it grows with the stake.
  int64_t leaveCost() const;
  // Pays for leaving, or settles a finished hand, and returns by how much the gold has changed.
  int64_t leave();
  // The store has sold gold; `score` is all that the user has now.
  void purchased(int64_t amount, int64_t score);

 private:
  void takeCards();
  void makePlay(const CARDLIST& cards);
  void endHand();
  void see(const CARDLIST& cards);

  Room room_;
  int64_t gold_;
  State state_ = State::Waiting;
  int turn_ = kNobody;
  int landlord_ = kNobody;
  std::array<int, kSeats> bids_{};
  std::array<CARDLIST, kSeats> hands_;
  std::array<int, kSeats> plays_{};
  CARDLIST bottom_;
  int lastPlayer_ = kNobody;
  CARDLIST lastPlay_;
  CARDSTYLE lastStyle_ = CARDSTYLE::None;
  std::array<int, 15> unseen_{};
  Spring spring_ = Spring::None;
  int64_t multiple_ = 1;
};

}  // namespace KVCardGame
