#pragma once

#include <cstdint>

namespace engine {
class Node;
}

// A mini-game as its list knows it. Ids are 1 to 9.
struct MiniGame {
  int64_t leastGold = 0;
  engine::Node* (*open)() = nullptr;  // makes its page; null = there is no such game
};

const MiniGame& miniGame(int id);

// The words by which scripts open the list and its games.
void registerMiniGameWords();
