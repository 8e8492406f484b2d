#pragma once

#include <array>
#include <vector>

// The card board as it lies there: three rows of five. A face from 1 to 8, 9 for the one that stands for any,
// and 0 for a card that doesn't count.
using CardFaces = std::array<int, 15>;
// In which row each line runs, column by column.
inline constexpr int kCardLines[][5] = {{1, 1, 1, 1, 1}, {0, 0, 0, 0, 0}, {2, 2, 2, 2, 2},
                                        {0, 1, 2, 1, 0}, {2, 1, 0, 1, 2}, {0, 0, 1, 0, 0},
                                        {2, 2, 1, 2, 2}, {1, 2, 2, 2, 1}, {1, 0, 0, 0, 1}};

// The cards of the longest row of equal faces, from the left or the right edge along one of nine lines. Fewer
// than three are none.
std::vector<int> longestLine(const CardFaces& faces);
