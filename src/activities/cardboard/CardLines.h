#pragma once

#include <array>
#include <vector>

// The faces on the card board, three rows of five. 9 is the wild card, and 0 a card that doesn't count.
using CardFaces = std::array<int, 15>;
// The row in which each line lies, column by column.
inline constexpr int kCardLines[][5] = {{1, 1, 1, 1, 1}, {0, 0, 0, 0, 0}, {2, 2, 2, 2, 2},
                                        {0, 1, 2, 1, 0}, {2, 1, 0, 1, 2}, {0, 0, 1, 0, 0},
                                        {2, 2, 1, 2, 2}, {1, 2, 2, 2, 1}, {1, 0, 0, 0, 1}};

// The cards of the longest row of equal faces, from the left or the right edge along one of nine lines. Empty
// when there are fewer than three.
std::vector<int> longestLine(const CardFaces& faces);
