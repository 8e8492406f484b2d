#pragma once

#include <array>
#include <cstdint>
#include <span>
#include <vector>

// Nothing in the game calls this. It is for a slot machine on the card board: three rows of five items, from
// 0 to 8; 9 is wild.
namespace ActivityLogic {

using Grid = std::array<std::array<int, 5>, 3>;

// Equal items side by side on a line.
struct Run {
  std::vector<int> positions;  // places in the line; fewer than three win nothing
  int item = 0;
  int mary = 0;  // turns on the bonus ring that its wild items bring, 0 to 3
};
// The run along one of the card board's nine lines.
Run CheckOneLine(int line, const Grid& grid);
// The run in the four reels of the bonus.
Run CheckMaryLine(std::span<const int, 4> items);

// What a whole grid of one item pays, or of one group of items; 0 = nothing. The item is 10 or 11 for a
// group, 255 for none.
struct GridOdds {
  int odds = 0;
  int item = 255;
};
GridOdds GetAllOdds(const Grid& grid);
// The item's group, 1 to 3; 0 = no ordinary item.
int GetItemType(int item);

// What the bonus ring pays when it stops on that square, 0 to 23. `matches` of the four items in its middle
// are alike.
int GetMaryOdd(int matches, int square, std::span<const int, 4> centre);

// Two dice: 4 = seven, 3 and 1 = a small and a large pair, 2 = low, 0 = high; and what each pays.
int GetDiceType(int first, int second);
int GetCompareOdd(int type);

// --- Stakes on a line, for a player with that much gold; 0 = he can't make any ---

struct BetScope {
  int64_t lowest = 0;
  int64_t highest = 0;
};
BetScope GetBetScope(int64_t score);
// The stake on each of the lines. The step, 0 to 9, chooses which share of the gold is staked in all.
int64_t GetBet(int64_t score, int lines, int step);
// A stake on all nine lines, if there is enough gold for them.
int64_t GetAutoBet(int64_t score, int& lines);

}  // namespace ActivityLogic
