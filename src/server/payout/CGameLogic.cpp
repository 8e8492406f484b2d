#include "server/payout/CGameLogic.h"

#include <algorithm>
#include <array>
#include <numeric>
#include <vector>

#include "engine/base/Random.h"

namespace {

using engine::Random;

constexpr int kHand = 5;
constexpr uint8_t kValueMask = 0x0F;
constexpr uint8_t kJack = 11;
constexpr uint8_t kKing = 13;
constexpr int kPackWithoutHighest = 50;

constexpr std::array<uint8_t, 52> m_cbCardListData = {
    0x01, 0x02, 0x03, 0x04, 0x05, 0x06, 0x07, 0x08, 0x09, 0x0A, 0x0B, 0x0C, 0x0D,  //
    0x11, 0x12, 0x13, 0x14, 0x15, 0x16, 0x17, 0x18, 0x19, 0x1A, 0x1B, 0x1C, 0x1D,  //
    0x21, 0x22, 0x23, 0x24, 0x25, 0x26, 0x27, 0x28, 0x29, 0x2A, 0x2B, 0x2C, 0x2D,  //
    0x31, 0x32, 0x33, 0x34, 0x35, 0x36, 0x37, 0x38, 0x39, 0x3A, 0x3B, 0x3C, 0x3D,
};
// The two straights that are an ox-ox, each value in its four suits.
constexpr std::array<uint8_t, 20> m_cbOrderCardListData_0 = {
    0x02, 0x12, 0x22, 0x32, 0x03, 0x13, 0x23, 0x33, 0x04, 0x14,
    0x24, 0x34, 0x05, 0x15, 0x25, 0x35, 0x06, 0x16, 0x26, 0x36,
};
constexpr std::array<uint8_t, 20> m_cbOrderCardListData_1 = {
    0x04, 0x14, 0x24, 0x34, 0x05, 0x15, 0x25, 0x35, 0x06, 0x16,
    0x26, 0x36, 0x07, 0x17, 0x27, 0x37, 0x08, 0x18, 0x28, 0x38,
};
constexpr std::array<uint8_t, 12> m_cbColorCardListData = {
    0x0B, 0x0C, 0x0D, 0x1B, 0x1C, 0x1D, 0x2B, 0x2C, 0x2D, 0x3B, 0x3C, 0x3D,
};
constexpr std::array<uint8_t, 6> m_cbDiceListData = {1, 2, 3, 4, 5, 6};

uint8_t valueOf(uint8_t card) {
  return card & kValueMask;
}

// By value, then by suit.
bool isHigher(uint8_t a, uint8_t b) {
  return valueOf(a) != valueOf(b) ? valueOf(a) > valueOf(b) : a > b;
}

// Deals cards from the first `left` of a pack, none of them twice.
template <size_t N>
void deal(std::array<uint8_t, N> pack, size_t left, uint8_t* cards, uint8_t count) {
  for (int i = 0; i < count && left > 0; ++i, --left) {
    uint8_t& drawn = pack[Random::below(left)];
    cards[i] = drawn;
    drawn = pack[left - 1];
  }
}

// The first two cards without which the others add up to a multiple of 10.
bool findPoints(const CGameLogic& rules, const uint8_t* cards, int count, int& first, int& second) {
  int sum = 0;
  for (int i = 0; i < count; ++i) sum += rules.GetCardLogicValue(cards[i]);
  for (first = 0; first < count - 1; ++first) {
    for (second = first + 1; second < count; ++second) {
      int rest = sum - rules.GetCardLogicValue(cards[first]) - rules.GetCardLogicValue(cards[second]);
      if (rest % 10 == 0) return true;
    }
  }
  return false;
}

}  // namespace

uint8_t CGameLogic::GetCardType(const uint8_t* cards, uint8_t count) const {
  auto pictures = std::count_if(cards, cards + count, [](uint8_t card) { return valueOf(card) >= kJack; });
  auto jokers = std::count_if(cards, cards + count, [](uint8_t card) { return valueOf(card) > kKing; });
  if (pictures == kHand) return jokers == 2 ? 12 : 11;
  int first, second;
  if (!findPoints(*this, cards, count, first, second)) return 0;
  int points = GetCardLogicValue(cards[first]) + GetCardLogicValue(cards[second]);
  return static_cast<uint8_t>(points <= 10 ? points : points - 10);
}

uint8_t CGameLogic::GetCardLogicValue(uint8_t card) const {
  return std::min<uint8_t>(valueOf(card), 10);
}

bool CGameLogic::GetOxCard(uint8_t* cards, uint8_t count) const {
  int first, second;
  if (!findPoints(*this, cards, count, first, second)) return false;
  std::rotate(cards + second, cards + second + 1, cards + count);
  std::rotate(cards + first, cards + first + 1, cards + count);
  std::swap(cards[count - 1], cards[count - 2]);
  return true;
}

void CGameLogic::SortCardList(uint8_t* cards, uint8_t count) const {
  std::sort(cards, cards + count, isHigher);
}

bool CGameLogic::CompareCard(const uint8_t* a, const uint8_t* b, uint8_t count, bool aOx, bool bOx) const {
  if (aOx != bOx) return aOx;
  if (aOx) {
    uint8_t typeA = GetCardType(a, count);
    uint8_t typeB = GetCardType(b, count);
    if (typeA != typeB) return typeA > typeB;
  }
  // With isHigher() as the order, the least card is the highest.
  return count > 0 &&
         isHigher(*std::min_element(a, a + count, isHigher), *std::min_element(b, b + count, isHigher));
}

bool CGameLogic::IsOrderOxCard(const uint8_t* cards, uint8_t count) const {
  if (GetCardType(cards, count) != 10) return false;
  std::vector<uint8_t> sorted(cards, cards + count);
  SortCardList(sorted.data(), count);
  return std::adjacent_find(sorted.begin(), sorted.end(), [](uint8_t higher, uint8_t lower) {
           return valueOf(higher) != valueOf(lower) + 1;
         }) == sorted.end();
}

bool CGameLogic::IsColorOxCard(const uint8_t* cards, uint8_t count) const {
  return std::all_of(cards, cards + count,
                     [](uint8_t card) { return valueOf(card) >= kJack && valueOf(card) <= kKing; });
}

void CGameLogic::RandCardList(uint8_t* cards, uint8_t count, bool all) const {
  deal(m_cbCardListData, all ? m_cbCardListData.size() : kPackWithoutHighest, cards, count);
}

void CGameLogic::RandOrderCardList(uint8_t* cards, uint8_t count, bool) const {
  if (count != kHand) return;
  const auto& list = Random::below(2) == 0 ? m_cbOrderCardListData_0 : m_cbOrderCardListData_1;
  for (int i = 0; i < kHand; ++i) cards[i] = list[i * 4 + Random::below(4)];
  RandCardOrder(cards, count);
}

void CGameLogic::RandColorCardList(uint8_t* cards, uint8_t count, bool) const {
  deal(m_cbColorCardListData, m_cbColorCardListData.size(), cards, count);
}

void CGameLogic::RandCardOrder(uint8_t* cards, uint8_t count) const {
  std::vector<uint8_t> left(cards, cards + count);
  for (int i = 0; i < count; ++i) {
    auto drawn = left.begin() + Random::below(static_cast<int64_t>(left.size()));
    cards[i] = *drawn;
    left.erase(drawn);
  }
}

void CGameLogic::RandDiceList(uint8_t* dice, uint8_t count) const {
  for (int i = 0; i < count; ++i) dice[i] = m_cbDiceListData[Random::below(m_cbDiceListData.size())];
}

int CGameLogic::GetDiceType(const uint8_t* dice, uint8_t count) const {
  constexpr int kMiddle = 7;
  int sum = std::accumulate(dice, dice + count, 0);
  return sum < kMiddle ? kSmall : sum == kMiddle ? kTie : kBig;
}

int CGameLogic::GetDiceTimes(int pick, const uint8_t* dice) const {
  if (pick == kTie) return 6;
  return dice[0] == dice[1] ? 4 : 2;
}
