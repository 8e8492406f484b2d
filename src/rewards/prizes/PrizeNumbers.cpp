#include "rewards/prizes/PrizeNumbers.h"

#include "rewards/prizes/SeaPrizeInfo.h"

namespace {

constexpr int no = -1;

// So many prizes in a row, and the number of the first in each way of counting.
struct Row {
  int32_t prize;
  int count;
  int numbers[5];
};
// clang-format off
constexpr Row kRows[] = {
    //                         store exchange sign-in board drill
    {kFreezePrize,          1, {  0,    1,      1,      3,   no}},
    {kLockPrize,            1, {  1,    0,      2,      2,   no}},
    {kCannonBanPrize,       1, {  2,    2,      3,      4,   no}},
    {kFrenzyPrize,          1, { 60,   no,     no,      5,   no}},
    {kGoldPrize,            1, { 99,   99,     no,      1,    1}},
    {kLastGoldPrize,        1, { no,   no,      0,     no,    8}},
    {kFirstBoxBombPrize,    4, {  4,    4,     no,     19,    2}},
    {kFirstVipBagPrize,     5, {  9,   17,     no,     no,   no}},
    {kSkillPackPrize,       1, {  3,    3,     no,      6,    7}},
    {kFirstTicketPackPrize, 3, { 15,   14,     no,     no,   no}},
    {kRaffleTicketPrize,    1, { 28,   12,     no,      8,    6}},
    {kSeaLotteryPrize,      1, { 14,   13,     no,      7,   no}},
    {kFirstDrillPrize,      4, { 19,    8,     no,     23,   no}},
    {kFirstDrillPrize + 1,  2, { no,   no,      4,     no,   no}},
    {kFirstCannonPrize,    14, { no,  107,     no,     no,   no}},
    {kFirstYachtPartPrize,  3, {138,   no,      6,      9,   no}},
    {kFirstRodPrize,        3, {141,   no,     no,     12,   no}},
    {kFirstRodPrize,        2, { no,   no,      9,     no,   no}},
    {kFirstYachtPrize,      3, { no,   no,     no,     15,   no}},
    {kFirstSubmarinePrize,  3, { 57,   no,     no,     27,   no}},
    {kHourGlassPrize,       1, { 23,   no,     11,     18,   no}},
    {kFirstSeasonToolPrize, 32, {no,  200,     no,     no,   no}},
};
// clang-format on

}  // namespace

int32_t prizeOf(PrizeNumbers numbers, int number) {
  for (const Row& row : kRows) {
    int first = row.numbers[static_cast<int>(numbers)];
    if (first != no && number >= first && number < first + row.count) return row.prize + number - first;
  }
  return -1;
}
