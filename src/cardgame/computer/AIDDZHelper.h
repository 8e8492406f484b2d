#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "cardgame/computer/CPlayerCard.h"
#include "cardgame/rules/Cards.h"

namespace KVCardGame {

// Connects the card table with its computer players: it deals, asks them for bids and plays, and tells them
// what happens. Seat 0 is the user's.
//
// Here a card is a byte: the number in the low five bits, the kind above them, as in `CCard`. A joker may
// come as its number alone and an ace as a 1.
class AIDDZHelper {
 public:
  using Bytes = std::vector<uint8_t>;

  static AIDDZHelper* sharedAIDDZHelper();

  // Shuffles the deck and deals a new hand.
  void DefaultShuffle();
  // Deals this deck as it is. Returns false when it doesn't have every card once.
  bool SetSuffleCard(const Bytes& deck);
  Bytes GetDealCards(int seat) const;
  Bytes GetBaseCards() const;

  void SetPlayerPointDemand(int seat, int bid);
  // A computer player's bid; at least 1 when nobody has bid before.
  int GetAIPointDemand(int seat);
  void SetLandOwnerPos(int landlord);

  // Tells the computer players what the user has played. Passes need not be told.
  void SetPlayerSendCards(const Bytes& cards, int seat, CARDSTYLE style);
  // What a computer player plays; nothing for a pass.
  Bytes GetAISendCards(int seat);

  // What the seat still holds.
  Bytes GetAICardsLeft(int seat) const;

  static CARDLIST changeCharToIndex(const Bytes& cards);
  static Bytes changeIndexToChar(const CARDLIST& ids);
  static uint8_t MakeAICardToChar(const CCard& card);
  static CCard MakeCharToAICard(uint8_t byte);

  // --- Nothing in the game calls these (cardgame/unused/SpareSeats.cpp) ---

  int GetAICardsLeftNum(int seat) const;
  // A deck of zeros, which is refused: always false.
  bool SetDealCard() { return SetSuffleCard(Bytes(CPoker::kSize)); }
  // Draws a card of the deck to decide who bids first. Returns the card, its place, and the seat that bids.
  uint8_t GetFirstDemandCard(int& place, int& seat) const;
  // The value of hexadecimal digits.
  static int64_t changeToTen(const std::string& digits);

 private:
  void deal();
  void MakeSendCardsToAIPlayerCard(const Bytes& cards, CARDSTYLE style);
  Bytes MakeAIPlayerCardToSendCards(const CPlayerCard& seat) const;
  void markPlayed(int seat, const Bytes& cards);

  CPoker deck_;
  Seats seats_;
  std::array<int, 3> bids_{};  // -1 for a seat that hasn't bid yet
  int lastPlaySeat_ = -1;
  // The last play, as the seats see it and as it lies on the table.
  CCardType table_;
  CARDLIST lastPlay_;
};

}  // namespace KVCardGame
