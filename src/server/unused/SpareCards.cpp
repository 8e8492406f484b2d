// Nothing in the game calls this: hands of the ox game made to order, and other multiples than those in
// OxRound.cpp.
#include <algorithm>
#include <numeric>
#include <vector>

#include "engine/base/Random.h"
#include "server/payout/CGameLogic.h"

namespace {

using engine::Random;

constexpr int kHand = 5;
constexpr uint8_t kSuits = 4;
constexpr uint8_t kJack = 11;
constexpr uint8_t kKing = 13;
constexpr uint8_t kFirstJoker = 14;
constexpr uint8_t kLastJoker = 15;

}  // namespace

uint8_t CGameLogic::GetTimes(const uint8_t* cards, uint8_t count) const {
  if (count != kHand) return 0;
  uint8_t type = GetCardType(cards, count);
  return type <= 6 ? 1 : type <= 8 ? 2 : type == 9 ? 4 : 6;
}

bool CGameLogic::IsIntValue(const uint8_t* cards, uint8_t count) const {
  int sum = std::accumulate(cards, cards + count, 0,
                            [this](int sum, uint8_t card) { return sum + GetCardLogicValue(card); });
  return sum % 10 == 0;
}

void CGameLogic::MathCardList(uint8_t* cards, uint8_t count, const uint8_t* valuesA, uint8_t handA,
                              const uint8_t* valuesB, uint8_t handB) const {
  auto fill = [&](const uint8_t* values, int hand) {
    if (!values || (hand + 1) * kHand > count) return;
    for (int i = 0; i < kHand; ++i) {
      std::vector<uint8_t> free;
      for (int suit = 0; suit < kSuits; ++suit) {
        uint8_t card = static_cast<uint8_t>(suit << 4 | values[i]);
        if (check(card) && std::find(cards, cards + count, card) == cards + count) free.push_back(card);
      }
      if (!free.empty()) cards[hand * kHand + i] = free[Random::below(static_cast<int64_t>(free.size()))];
    }
  };
  fill(valuesA, handA);
  fill(valuesB, handB);
}

uint8_t CGameLogic::MakeCard(uint8_t* cards, uint8_t type) const {
  if (type > 12) return 0;
  if (type > 10) {
    for (int i = 0; i < kHand; ++i) cards[i] = static_cast<uint8_t>(kJack + Random::below(3));
    cards[kHand - 1] = type == 12 ? kLastJoker : static_cast<uint8_t>(kFirstJoker + Random::below(2));
    if (type == 12) cards[kHand - 2] = kFirstJoker;
    return type;
  }
  do {
    for (int i = 0; i < kHand; ++i) cards[i] = static_cast<uint8_t>(1 + Random::below(kKing));
  } while (GetCardType(cards, kHand) != type);
  return type;
}

bool CGameLogic::check(uint8_t card) const {
  uint8_t value = card & 0x0F;
  return card >> 4 < kSuits && value >= 1 && value <= kKing;
}
