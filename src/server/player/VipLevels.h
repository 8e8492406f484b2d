#pragma once

#include <array>

// The VIP levels: each begins once a certain sum has been paid in all.
namespace VipLevels {

constexpr int kHighest = 10;
// What a unit of money is worth.
constexpr int kGemsForMoney = 10;
constexpr int kGoldForMoney = 10000;
constexpr std::array<int, kHighest + 1> kMoney = {0, 1, 30, 198, 298, 598, 1098, 1998, 3298, 5898, 10800};

constexpr int levelOf(int money) {
  int level = kHighest;
  while (level > 0 && money < kMoney[level]) --level;
  return level;
}

// 0 when there is no such level.
constexpr int moneyOf(int level) {
  return level >= 0 && level <= kHighest ? kMoney[level] : 0;
}

// The player's own VIP level.
int own();

}  // namespace VipLevels
