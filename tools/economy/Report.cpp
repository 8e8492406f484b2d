#include "Report.h"

#include <algorithm>
#include <cstdio>
#include <string>

#include "engine/base/Text.h"
#include "evening/Evening.h"

using engine::format;

namespace {

// The targets. By these days nine of ten players who play half an hour a day have been in each room.
constexpr int kMinutes = 30;
constexpr std::array<int, Diary::kRooms + 1> kReachedBy = {0, 1, 2, 7, 21, 60};
// But nobody should rush through the rooms: before these days at most half of the players have been there.
constexpr std::array<int, Diary::kRooms + 1> kNotBefore = {0, 0, 0, 0, 3, 10};
constexpr int kFirstSlowRoom = 4;
// Days in a row, of the first thirty, on which nothing is new.
constexpr int kLongestRoutine = 2;
// An evening's gold, as a multiple of the most that a player had ever had.
constexpr double kGreatestLeap = 10;
// What shots pay back, in per cent of their cost: all shots of a month, and those at one kind of fish on any
// day.
constexpr double kLeastBack = 92;
constexpr double kMostBack = 100;
constexpr double kMostOfAKind = 105;
// For whoever keeps to the suggested cannon.
constexpr double kLongestPoverty = 300;  // s
// What all free drills together may be worth in gold, without those from events.
constexpr double kMostVouchers = 300000;

bool allGood = true;

void cell(const std::string& text, bool isGood = true) {
  allGood &= isGood;
  std::printf("%9s%c", text.c_str(), isGood ? ' ' : '!');
}

void beginLine(const Group& group) {
  std::printf("%2d min  %-11s", group.minutes, group.habits->name);
}

constexpr int kNever = Life::kDays + 1;

// The first day by which that many players of the group had been in the room.
int dayOf(const Group& group, int room, size_t players) {
  std::vector<int> days;
  for (const Diary& one : group.diaries) days.push_back(one.reached[room] ? one.reached[room] : kNever);
  std::sort(days.begin(), days.end());
  return days[players - 1];
}

std::string dayText(int day) {
  return day == kNever ? "never" : format("day %d", day);
}

void printRooms(const Group& group) {
  size_t players = group.diaries.size();
  for (int room = 2; room <= Diary::kRooms; ++room) {
    int day = dayOf(group, room, (players * 9 + 9) / 10);
    cell(dayText(day), group.minutes != kMinutes || day <= kReachedBy[room]);
  }
  for (int room = kFirstSlowRoom; room <= Diary::kRooms; ++room) {
    int day = dayOf(group, room, players / 2 + 1);
    cell(dayText(day), group.minutes != kMinutes || day >= kNotBefore[room]);
  }
}

// The highest value that any player of the group has.
template <class Value>
double most(const Group& group, Value Diary::* value) {
  double most = 0;
  for (const Diary& one : group.diaries) most = std::max<double>(most, one.*value);
  return most;
}

double average(const Group& group, double Diary::* value) {
  double sum = 0;
  for (const Diary& one : group.diaries) sum += one.*value;
  return sum / static_cast<double>(group.diaries.size());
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
  // A paying player gets exactly the limit for a while; rounding in the sum of his shots mustn't exceed it.
  constexpr double kRounding = 1e-6;
  cell(format("%.1f %%", 100 * best.bestFish), 100 * best.bestFish <= kMostOfAKind + kRounding);
  bool special = best.bestKind >= StandIn::kSpecial;
  cell(format("%s %d", special ? "special" : "type", best.bestKind % StandIn::kSpecial));
}

void printPoverty(const Group& group) {
  double longest = most(group, &Diary::longestPoverty);
  cell(format("%.0f s", longest), group.habits->cannon > 1 || longest <= kLongestPoverty);
}

void printNews(const Group& group) {
  double routine = most(group, &Diary::longestRoutine);
  cell(format("%.0f days", routine), group.minutes != kMinutes || routine <= kLongestRoutine);
}

void printLeap(const Group& group) {
  double leap = most(group, &Diary::greatestLeap);
  cell(format("%.1f x", leap), leap <= kGreatestLeap);
}

// The limit isn't for buyers: they have paid for the golden drill in their first pack.
void printVouchers(const Group& group) {
  double each = average(group, &Diary::vouchers);
  cell(format("%.0f", each), group.habits->buysGems || group.minutes != kMinutes || each <= kMostVouchers);
  cell(format("%.0f", average(group, &Diary::filmVouchers)));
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
      "                    nine of ten had been in room            more than half in    longest without  "
      "most gold "
      "after an evening,");
  std::puts(
      "                            2         3         4         5         4         5   news      gold     "
      "of the "
      "most before");
  std::printf("target, %d min     ", kMinutes);
  for (int room = 2; room <= Diary::kRooms; ++room) cell(format("day %d", kReachedBy[room]));
  for (int room = kFirstSlowRoom; room <= Diary::kRooms; ++room) cell(format("day %d", kNotBefore[room]));
  cell(format("%d days", kLongestRoutine));
  cell(format("%.0f s", kLongestPoverty));
  cell(format("%.0f x", kGreatestLeap));
  std::puts("");
  for (const Group& group : groups) {
    beginLine(group);
    printRooms(group);
    printNews(group);
    printPoverty(group);
    printLeap(group);
    std::puts("");
  }

  std::puts("\n                    shots pay back                most by one fish, free      drills");
  std::puts("                    month 1   month 2   month 3         on one day     drills    for films");
  std::printf("target, %d min     ", kMinutes);
  std::string back = format("%.0f-%.0f %%", kLeastBack, kMostBack);
  for (int month = 0; month < Diary::kMonths; ++month) cell(back);
  cell(format("%.0f %%", kMostOfAKind));
  cell("");
  cell(format("%.0f", kMostVouchers));
  std::puts("");
  for (const Group& group : groups) {
    beginLine(group);
    for (int month = 0; month < Diary::kMonths; ++month) printShots(group, month);
    printBestFish(group);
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
