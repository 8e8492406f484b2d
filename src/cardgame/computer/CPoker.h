#pragma once

#include <array>
#include <cstdint>
#include <vector>

namespace KVCardGame {

// A card as the computer players know it. They tell cards by their numbers: 2 to 13, 14 for the ace, 16 and
// 17 for the jokers.
struct CCard {
  static constexpr int kAce = 14;
  static constexpr int kSmallJoker = 16;
  static constexpr int kBigJoker = 17;

  int kind = 0;  // 0 to 3 the suits, 4 and 5 the jokers
  int number = 0;
  bool isPlayed = false;

  bool IsSetCard() const { return number != 0; }
  void UnSetCard() { number = 0; }
};

class CPoker;

// Nothing in the game calls this: shuffles by number. All of them are the plain shuffle.
class CPokerShuffleFunctionManage {
 public:
  using ShuffleFunction = void (*)(CPoker&);
  static constexpr int kSlots = 65536;

  CPokerShuffleFunctionManage();
  ShuffleFunction operator[](uint16_t slot) const { return slots_[slot]; }

 private:
  std::vector<ShuffleFunction> slots_;
};

// The deck of the computer players. The first 17 cards are seat 0's, the next 17 seat 1's, then come seat
// 2's, and the last three go to the landlord.
class CPoker {
 public:
  static constexpr int kHand = 17;
  static constexpr int kBottom = 3;
  static constexpr int kSize = 3 * kHand + kBottom;

  CPoker();

  void Shuffle();

  CCard& operator[](int place) { return cards_[place]; }
  const CCard& operator[](int place) const { return cards_[place]; }

  // --- Nothing in the game calls these (cardgame/unused/PreparedDeals.cpp) ---

  // A shuffle by its number.
  void Shuffle(uint16_t slot) { shuffles()[slot](*this); }
  void ShuffleTwoBomb() { Shuffle(1000); }
  // All cards as bytes, the kind above the number; an ace is a 1, and a joker its number alone.
  std::array<uint8_t, kSize> GetCardArray() const;
  // Every seat has a bomb, seat 0 two.
  void Shuffle01001TwoBomb();
  // A strong hand for seat 0: a random one, or one with these cards and combinations. False when they don't
  // fit into one hand; the deck is still whole.
  struct StrongHand {
    int jokers = 0;  // 1 the small one, 2 the big one, 3 both
    int twos = 0;
    int fours = 0;
    int triples = 0;
    int straights = 0;
    int pairRuns = 0;
    int tripleRuns = 0;
    int pairs = 0;
  };
  void ShuffleWin();
  bool ShufflePlayer0(const StrongHand& wanted);

 private:
  static const CPokerShuffleFunctionManage& shuffles();
  // Every card once, in order.
  void sort();

  std::array<CCard, kSize> cards_;
};

}  // namespace KVCardGame
