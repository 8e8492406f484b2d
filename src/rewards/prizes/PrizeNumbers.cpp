#include "rewards/prizes/PrizeNumbers.h"

#include "rewards/prizes/SeaPrizeInfo.h"

namespace {

// A prize, or `count` prizes in a row, and the number that each feature has for the first one; -1 = none.
struct Row {
  int32_t prize;
  int count;
  int numbers[5];
};
// clang-format off
constexpr Row kRows[] = {
    //                          store exchange sign-in board drill
    {kFreezePrize,           1, {  0,     1,     1,     3,    -1}},
    {kLockPrize,             1, {  1,     0,     2,     2,    -1}},
    {kCannonBanPrize,        1, {  2,     2,     3,     4,    -1}},
    {kFrenzyPrize,           1, { 60,    -1,    -1,     5,    -1}},
    {kGoldPrize,             1, { 99,    99,    -1,     1,     1}},
    {kLastGoldPrize,         1, { -1,    -1,     0,    -1,     8}},
    {kFirstBoxBombPrize,     4, {  4,     4,    -1,    19,     2}},
    {kFirstVipBagPrize,      5, {  9,    17,    -1,    -1,    -1}},
    {kSkillPackPrize,        1, {  3,     3,    -1,     6,     7}},
    {kFirstTicketPackPrize,  3, { 15,    14,    -1,    -1,    -1}},
    {kRaffleTicketPrize,     1, { 28,    12,    -1,     8,     6}},
    {kSeaLotteryPrize,       1, { 14,    13,    -1,     7,    -1}},
    {kFirstDrillPrize,       1, { 19,     8,    -1,    23,    -1}},
    {kFirstDrillPrize + 1,   2, { 20,     9,     4,    24,    -1}},
    {kFirstDrillPrize + 3,   1, { 22,    11,    -1,    26,    -1}},
    {kFirstCannonPrize,     14, { -1,   107,    -1,    -1,    -1}},
    {kFirstYachtPartPrize,   3, {138,    -1,     6,     9,    -1}},
    {kFirstRodPrize,         2, {141,    -1,     9,    12,    -1}},
    {kFirstRodPrize + 2,     1, {143,    -1,    -1,    14,    -1}},
    {kFirstYachtPrize,       3, { -1,    -1,    -1,    15,    -1}},
    {kFirstSubmarinePrize,   3, { 57,    -1,    -1,    27,    -1}},
    {kHourGlassPrize,        1, { 23,    -1,    11,    18,    -1}},
    {kFirstSeasonToolPrize, 32, { -1,   200,    -1,    -1,    -1}},
};
// clang-format on

}  // namespace

int32_t prizeOf(PrizeNumbers numbers, int number) {
  for (const Row& row : kRows) {
    int first = row.numbers[static_cast<int>(numbers)];
    if (first >= 0 && number >= first && number < first + row.count) return row.prize + number - first;
  }
  return -1;
}
