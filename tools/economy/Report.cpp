#include "Report.h"

#include <algorithm>
#include <cstdio>
#include <string>

#include "engine/base/Text.h"
#include "evening/Evening.h"

using engine::format;

namespace {

// The targets. Rooms are for those who play half an hour a day; by the last day nine of ten have been there.
constexpr int kMinutes = 30;
constexpr std::array<int, Diary::kRooms + 1> kReachedBy = {0, 1, 2, 7, 21, 60};
// Per cent of what shots cost, in a month, and of what those at one kind of fish cost, on any day.
constexpr double kLeastBack = 92;
constexpr double kMostBack = 100;
constexpr double kMostOfAKind = 105;
// For whoever keeps to the suggested cannon.
constexpr double kLongestPoverty = 300;  // s
// What the drills are worth that the game gives away beside its events, in all days together.
constexpr double kMostVouchers = 200000;

bool allGood = true;

void cell(const std::string& text, bool isGood = true) {
  allGood &= isGood;
  std::printf("%9s%c", text.c_str(), isGood ? ' ' : '!');
}

void beginLine(const Group& group) {
  std::printf("%2d min  %-11s", group.minutes, group.habits->name);
}

// The day on which nine of ten had been in the room.
void printDay(const Group& group, int room) {
  constexpr int kNever = Life::kDays + 1;
  std::vector<int> days;
  for (const Diary& one : group.diaries) days.push_back(one.reached[room] ? one.reached[room] : kNever);
  std::sort(days.begin(), days.end());
  int day = days[(days.size() * 9 + 9) / 10 - 1];
  cell(day == kNever ? "never" : format("day %d", day), group.minutes != kMinutes || day <= kReachedBy[room]);
}

void printShots(const Group& group, int month) {
  Diary::Shots all;
  for (const Diary& one : group.diaries) {
    all.cost += one.shots[month].cost;
    all.promised += one.shots[month].promised;
  }
  double back = 100 * all.promised / all.cost;
  cell(format("%.1f %%", back), back >= kLeastBack && back <= kMostBack);
}

void printBestFish(const Group& group) {
  const Diary& best =
      *std::max_element(group.diaries.begin(), group.diaries.end(),
                        [](const Diary& a, const Diary& b) { return a.bestFish < b.bestFish; });
  cell(format("%.1f %%", 100 * best.bestFish), 100 * best.bestFish <= kMostOfAKind);
  bool special = best.bestKind >= StandIn::kSpecial;
  cell(format("%s %d", special ? "special" : "type", best.bestKind % StandIn::kSpecial));
}

void printPoverty(const Group& group) {
  double longest = 0;
  for (const Diary& one : group.diaries) longest = std::max(longest, one.longestPoverty);
  cell(format("%.0f s", longest), group.habits->cannon > 1 || longest <= kLongestPoverty);
}

// Who buys has a golden drill out of his first pack, which isn't free.
void printVouchers(const Group& group) {
  double sum = 0;
  for (const Diary& one : group.diaries) sum += one.vouchers;
  double each = sum / static_cast<double>(group.diaries.size());
  cell(format("%.0f", each), group.habits->buysGems || group.minutes != kMinutes || each <= kMostVouchers);
}

template <class Gold>
void printGold(const Group& group, Gold gold) {
  double sum = 0;
  for (const Diary& one : group.diaries) sum += gold(one);
  std::printf("%14.0f", sum / static_cast<double>(group.diaries.size()));
}

}  // namespace

bool Report::print(const std::vector<Group>& groups) {
  allGood = true;
  std::puts(
      "                    nine of ten had been in room                shots pay back      most by one fish, "
      " longest      free");
  std::puts(
      "                            2         3         4         5   month 1   month 2      on one day     "
      "without gold drills");
  std::printf("target, %d min     ", kMinutes);
  for (int room = 2; room <= Diary::kRooms; ++room) cell(format("day %d", kReachedBy[room]));
  std::string back = format("%.0f-%.0f %%", kLeastBack, kMostBack);
  for (int month = 0; month < Diary::kMonths; ++month) cell(back);
  cell(format("%.0f %%", kMostOfAKind));
  cell("");
  cell(format("%.0f s", kLongestPoverty));
  cell(format("%.0f", kMostVouchers));
  std::puts("");
  for (const Group& group : groups) {
    beginLine(group);
    for (int room = 2; room <= Diary::kRooms; ++room) printDay(group, room);
    for (int month = 0; month < Diary::kMonths; ++month) printShots(group, month);
    printBestFish(group);
    printPoverty(group);
    printVouchers(group);
    std::puts("");
  }
  std::puts(allGood ? "All targets hold.\n" : "What has a \"!\" misses its target.\n");

  std::printf("gold, on average            shots");
  for (const Evening& pastime : Evening::list()) std::printf("%14s", pastime.name);
  std::puts("");
  for (const Group& group : groups) {
    beginLine(group);
    printGold(group, [](const Diary& one) { return one.goldFromShots; });
    for (size_t i = 0; i < Evening::list().size(); ++i)
      printGold(group, [i](const Diary& one) { return one.gold[i]; });
    std::puts("");
  }
  return allGood;
}
