#include "sidegames/boss/BossPlan.h"

#include <algorithm>
#include <array>
#include <numeric>

#include "engine/base/Random.h"

using engine::Random;

namespace {

constexpr int kFirstBeam = 3;

bool isSkill(int skill) {
  return skill >= 0 && skill < BossPlan::kSkills;
}

// A column in which `run` equal signs lie somewhere, and all others differ from them and from each other.
std::vector<int> prepared(int run) {
  std::array<int, BossPlan::kSkills> skills;
  std::iota(skills.begin(), skills.end(), 0);
  std::vector<int> left(skills.begin(), skills.end());
  auto take = [&left] {
    auto drawn = left.begin() + Random::below(static_cast<int64_t>(left.size()));
    int skill = *drawn;
    left.erase(drawn);
    return skill;
  };
  int equal = take();
  int start = Random::below(BossPlan::kColumn - run + 1);
  std::vector<int> column(BossPlan::kColumn, equal);
  for (int i = 0; i < BossPlan::kColumn; ++i) {
    if (i < start || i >= start + run) column[i] = take();
  }
  return column;
}

// The first run of equal signs; its count is 1 when there is none.
BossGameShootInfo firstRun(const std::vector<int>& column) {
  auto first = std::adjacent_find(column.begin(), column.end());
  if (first == column.end()) return {.count = 1};
  auto behind = std::find_if(first, column.end(), [=](int skill) { return skill != *first; });
  return {*first, static_cast<int>(behind - first), static_cast<int>(first - column.begin())};
}

}  // namespace

BossPlan BossPlan::deal(int run) {
  BossPlan plan;
  std::vector<int> column;
  if (run > 0) plan.signs = column = prepared(run);
  while (true) {
    while (column.size() < kColumn) {
      column.push_back(Random::below(kSkills));
      plan.signs.push_back(column.back());
    }
    BossGameShootInfo match = firstRun(column);
    if (match.count < 2) return plan;
    plan.matches.push_back(match);
    auto first = column.begin() + match.place;
    column.erase(first, first + match.count);
  }
}

int BossPlan::GetRepayRatio(int skill, int count) {
  constexpr std::array<int, kColumn + 1> kShots = {0, 0, 30, 60, 180, 360, 720, 2160, 4320};
  constexpr std::array<int, kColumn + 1> kBeams = {0, 0, 40, 80, 240, 480, 960, 2880, 5760};
  if (!isSkill(skill) || count < 0 || count > kColumn) return 0;
  return skill < kFirstBeam ? kShots[count] : kBeams[count];
}

int BossPlan::damage(int skill, int ordinal) {
  constexpr int kShot = 100;
  constexpr int kBeam = 150;
  // The factor in tenths: each further match of an attack hits harder.
  constexpr std::array<int, 10> kTenths = {10, 11, 12, 15, 20, 25, 30, 40, 50, 100};
  int tenths = kTenths[std::min(ordinal, 10) - 1];
  return (skill < kFirstBeam ? kShot : kBeam) * tenths / 10;
}
