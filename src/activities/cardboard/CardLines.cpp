#include "activities/cardboard/CardLines.h"

#include <algorithm>

namespace {

constexpr int kColumns = 5;
constexpr int kAny = 9;
// What three, four and five of each face are worth. This decides which end of a line counts.
constexpr int kOdds[10][3] = {{2, 5, 20},    {3, 10, 40},   {5, 15, 60},     {7, 20, 100}, {10, 30, 160},
                              {15, 40, 200}, {20, 80, 400}, {50, 200, 1000}, {0, 0, 2000}, {8, 5, 3}};

struct Run {
  std::vector<int> cards;
  int face = 0;
  int odds() const { return cards.size() < 3 ? 0 : kOdds[face][cards.size() - 3]; }
};

Run runFrom(const CardFaces& faces, const int (&line)[kColumns], bool fromRight) {
  Run run;
  for (int i = 0; i < kColumns; ++i) {
    int column = fromRight ? kColumns - 1 - i : i;
    int card = line[column] * kColumns + column;
    int face = faces[card];
    bool goesOn = i == 0 || face == kAny || run.face == kAny || face == run.face;
    if (face == 0 || !goesOn) break;
    if (i == 0 || run.face == kAny) run.face = face;
    run.cards.push_back(card);
  }
  return run;
}

}  // namespace

std::vector<int> longestLine(const CardFaces& faces) {
  std::vector<int> longest;
  for (const auto& line : kCardLines) {
    Run left = runFrom(faces, line, false);
    Run right = runFrom(faces, line, true);
    bool leftWins = right.cards.size() < 3 || (left.cards.size() >= 3 && left.odds() > right.odds());
    const Run& run = leftWins ? left : right;
    if (run.cards.size() >= 3 && run.cards.size() > longest.size()) longest = run.cards;
  }
  std::sort(longest.begin(), longest.end());
  return longest;
}
