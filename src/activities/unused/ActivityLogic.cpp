#include "activities/unused/ActivityLogic.h"

#include <algorithm>
#include <iterator>

#include "activities/cardboard/CardLines.h"

namespace {

constexpr int kAny = 9;
constexpr int kShortest = 3;
constexpr int64_t kHighestBet = 100'000;

// The turns on the bonus ring, by the number of wild items at one end of the line.
int maryCount(std::span<const int> items) {
  auto isWild = [](int item) { return item == kAny; };
  auto left = std::find_if_not(items.begin(), items.end(), isWild) - items.begin();
  auto right = std::find_if_not(items.rbegin(), items.rend(), isWild) - items.rbegin();
  return static_cast<int>(std::max<std::ptrdiff_t>(left >= kShortest ? left : right, 2) - 2);
}

// Goes once through the line from the left. A run that is interrupted begins anew, with the wild items just
// before.
ActivityLogic::Run runIn(std::span<const int> items) {
  int size = static_cast<int>(items.size());
  int start = 0;
  int end = 1;
  int item = items[0];
  for (; end < size; ++end) {
    int next = items[end];
    if (next == kAny || item == kAny || next == item) {
      if (item == kAny) item = next;
      continue;
    }
    if (end >= kShortest && end - start < kShortest) return {};
    if (end >= kShortest && start == 0) break;
    start = end;
    while (start > 0 && items[start - 1] == kAny) --start;
    item = next;
  }
  ActivityLogic::Run run;
  if (end - start < kShortest) return run;
  for (int position = start; position < end; ++position) run.positions.push_back(position);
  run.item = item;
  run.mary = maryCount(items);
  return run;
}

}  // namespace

ActivityLogic::Run ActivityLogic::CheckOneLine(int line, const Grid& grid) {
  if (line < 0 || line >= std::ssize(kCardLines)) return {};
  std::array<int, 5> items{};
  for (size_t column = 0; column < items.size(); ++column)
    items[column] = grid[kCardLines[line][column]][column];
  return runIn(items);
}

ActivityLogic::Run ActivityLogic::CheckMaryLine(std::span<const int, 4> items) {
  return runIn(items);
}

int ActivityLogic::GetItemType(int item) {
  return item >= 0 && item < kAny ? item / 3 + 1 : 0;
}

ActivityLogic::GridOdds ActivityLogic::GetAllOdds(const Grid& grid) {
  constexpr int kOdds[] = {50, 100, 150, 250, 400, 500, 1000, 2000, 5000};
  constexpr GridOdds kGroups[] = {{0, 255}, {15, 10}, {50, 11}, {0, 255}};
  std::vector<int> items;
  for (const auto& row : grid)
    std::copy_if(row.begin(), row.end(), std::back_inserter(items), [](int item) { return item != kAny; });
  if (items.empty()) return {kOdds[kAny - 1], kAny - 1};
  int first = items[0];
  int group = GetItemType(first);
  auto all = [&](auto isAlike) { return std::all_of(items.begin(), items.end(), isAlike); };
  if (group != 0 && all([=](int item) { return item == first; })) return {kOdds[first], first};
  return all([=](int item) { return GetItemType(item) == group; }) ? kGroups[group] : GridOdds{};
}

int ActivityLogic::GetMaryOdd(int matches, int square, std::span<const int, 4> centre) {
  constexpr int kRing[] = {8, 5, 3, 0, 2, 4, 8, 6, 0, 1, 3, 5, 8, 2, 0, 7, 1, 3, 8, 6, 2, 0, 1, 4};
  constexpr int kOdds[] = {2, 5, 10, 20, 50, 70, 100, 200, 0};
  constexpr int kMatches[] = {0, 0, 0, 20, 500};
  if (square < 0 || square >= std::ssize(kRing)) return 0;
  int item = kRing[square];
  int alike = static_cast<int>(std::count(centre.begin(), centre.end(), item));
  return alike * kOdds[item] + kMatches[std::clamp(matches, 0, 4)];
}

int ActivityLogic::GetDiceType(int first, int second) {
  constexpr int kSeven = 7;
  int sum = first + second;
  if (sum == kSeven) return 4;
  if (first == second) return first < 4 ? 3 : 1;
  return sum < kSeven ? 2 : 0;
}

int ActivityLogic::GetCompareOdd(int type) {
  constexpr int kOdds[] = {2, 4, 2, 4, 6};
  return type >= 0 && type < std::ssize(kOdds) ? kOdds[type] : 0;
}

ActivityLogic::BetScope ActivityLogic::GetBetScope(int64_t score) {
  if (score < 1) return {};
  BetScope scope;
  scope.lowest = std::clamp<int64_t>(score / 100, 1, kHighestBet);
  scope.highest = score <= 9 ? score : std::min<int64_t>(score / 100 * 90 + score % 100 * 90 / 100, 900'000);
  return scope;
}

int64_t ActivityLogic::GetBet(int64_t score, int lines, int step) {
  constexpr int kShares[] = {1, 10, 20, 30, 40, 50, 60, 70, 80, 90};  // per cent
  if (score < 1 || lines < 1 || lines > std::ssize(kCardLines) || step < 0) return 0;
  step %= static_cast<int>(std::size(kShares));
  int share = step == 9 && score < 10 ? 100 : kShares[step];
  int64_t all = score / 100 * share + score % 100 * share / 100;
  int64_t bet = std::clamp<int64_t>(step == 0 ? (all + lines - 1) / lines : all / lines, 1, kHighestBet);
  return score >= bet * lines ? bet : 0;
}

int64_t ActivityLogic::GetAutoBet(int64_t score, int& lines) {
  if (score > 9) lines = static_cast<int>(std::size(kCardLines));
  if (score < 1 || lines < 1) return 0;
  int64_t all = score / 100 * 36 + score % 100 * 36 / 100;
  int64_t bet = std::clamp<int64_t>(all / lines, 1, kHighestBet);
  return score >= bet * lines ? bet : 0;
}
