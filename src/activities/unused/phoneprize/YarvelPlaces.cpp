#include "activities/unused/phoneprize/YarvelPlaces.h"

#include "activities/unused/phoneprize/ActivityYarvelHelper.h"

std::span<const YarvelPlace> YarvelPlace::of(int board) {
  static constexpr YarvelPlace kDay[] = {
      {1, 1, 29, 0}, {2, 2, 30, 0}, {3, 3, 31, 0}, {4, 10, 0, 50'000}, {11, 50, 0, 20'000}};
  static constexpr YarvelPlace kYear[] = {
      {1, 1, 22, 0}, {2, 2, 23, 0}, {3, 3, 24, 0},      {4, 4, 25, 0},      {5, 5, 26, 0},
      {6, 6, 27, 0}, {7, 7, 28, 0}, {8, 8, 0, 500'000}, {9, 9, 0, 300'000}, {10, 10, 0, 150'000}};
  if (board == ActivityYarvelHelper::kYear) return kYear;
  return kDay;
}

const YarvelPlace* YarvelPlace::of(int board, int place) {
  for (const YarvelPlace& prize : of(board)) {
    if (place >= prize.first && place <= prize.last) return &prize;
  }
  return nullptr;
}
