#pragma once

#include <cstdint>

// The rules of the ox card games and of the two dice. A card is a byte: the suit, 0 to 3, in the high half,
// the value, 1 (ace) to 13 (king), in the low half.
class CGameLogic {
 public:
  // The results of GetDiceType().
  static constexpr int kTie = 0;
  static constexpr int kSmall = 1;
  static constexpr int kBig = 2;

  // 0 = no ox; 1 to 9 = ox of that many points; 10 = ox-ox; 11 = five picture cards; 12 = two of them jokers.
  uint8_t GetCardType(const uint8_t* cards, uint8_t count) const;
  // What a card counts: its value, but at most 10.
  uint8_t GetCardLogicValue(uint8_t card) const;
  // Puts the three cards that make the ox first.
  bool GetOxCard(uint8_t* cards, uint8_t count) const;
  // The highest first.
  void SortCardList(uint8_t* cards, uint8_t count) const;
  // Whether hand a beats hand b.
  bool CompareCard(const uint8_t* a, const uint8_t* b, uint8_t count, bool aOx, bool bOx) const;
  // The two hands that win the jackpot: an ox-ox of five values in a row, and five picture cards.
  bool IsOrderOxCard(const uint8_t* cards, uint8_t count) const;
  bool IsColorOxCard(const uint8_t* cards, uint8_t count) const;

  // Deals cards from one pack, none of them twice; without `all` the pack lacks two of the highest.
  void RandCardList(uint8_t* cards, uint8_t count, bool all) const;
  void RandOrderCardList(uint8_t* cards, uint8_t count, bool all) const;
  void RandColorCardList(uint8_t* cards, uint8_t count, bool all) const;
  void RandCardOrder(uint8_t* cards, uint8_t count) const;

  void RandDiceList(uint8_t* dice, uint8_t count) const;
  int GetDiceType(const uint8_t* dice, uint8_t count) const;
  // What a right guess pays back, as a multiple of the stake.
  int GetDiceTimes(int pick, const uint8_t* dice) const;

  // --- Nothing in the game calls these (server/unused/SpareCards.cpp) ---

  // What the hand would pay, as a multiple of the stake. The ox table has multiples of its own (OxRound.cpp).
  uint8_t GetTimes(const uint8_t* cards, uint8_t count) const;
  // Whether the points add up to a multiple of 10.
  bool IsIntValue(const uint8_t* cards, uint8_t count) const;
  // `cards` holds several hands of five. Fills the hands number `handA` and `handB` with cards of the given
  // values, in suits that are still free.
  void MathCardList(uint8_t* cards, uint8_t count, const uint8_t* valuesA, uint8_t handA,
                    const uint8_t* valuesB, uint8_t handB) const;
  // Makes a hand of the given type (see GetCardType).
  uint8_t MakeCard(uint8_t* cards, uint8_t type) const;
  // Whether the byte stands for a card.
  bool check(uint8_t card) const;
};
