#pragma once

#include <cstddef>
#include <cstdint>

// What the game and its TCP service say to each other about gift codes and gift cards.

#pragma pack(push, 1)
// What a code brings. An answer may end before the medals.
struct GiftCodeAnswer {
  uint8_t refused = 0;
  // For the player; without one, the game says in his language that the code is wrong.
  char message[128] = {};
  int32_t gold = 0;
  int32_t gems = 0;
  int32_t medalScore = 0;
  int32_t unused = 0;
  int32_t paidMoney = 0;
};
static_assert(offsetof(GiftCodeAnswer, gold) == 129 && sizeof(GiftCodeAnswer) == 149);

// Asks for gift cards. The answer is their number, and a code for each.
struct GiftCardsRequest {
  int64_t gold = 0;  // on each card
  int64_t gems = 0;
  int32_t count = 0;
};
static_assert(sizeof(GiftCardsRequest) == 20);
#pragma pack(pop)

constexpr uint16_t kGiftCardsAnswer = 3;
constexpr size_t kGiftCodeSize = 32;  // a code with zero bytes after it
constexpr int kMostGiftCards = 100;
