#pragma once

#include <cstdint>

namespace engine {
class Node;
}

// HOW A GAME IS MADE. The slot machine is a whole one, in slots/:
//   - its rules, SlotsGameLogic, take the stake, draw, and pay into a Till;
//   - its page, SlotsGameLayer, is a CasinoPage: it shows what the rules have drawn, and counts the win out;
//   - a line in Games.cpp says how much gold one needs to enter, and which page opens;
//   - SmallGame.json has its button, with a picture and a name, and "ChannelConfig_New.ini" opens it:
//     iSmallGame7 for game 8.
// `open MiniGame 8` shows it at once. A few lines in tools/odds/main.cpp let build/odds play its rules, and
// its number in tests/GameView/SmallGame/pages_test.cpp lets a monkey try its page. Number 7 is free.

// A mini-game as its list knows it. Ids are 1 to 9.
struct MiniGame {
  int64_t leastGold = 0;
  engine::Node* (*open)() = nullptr;  // makes its page; null = there is no such game
};

const MiniGame& miniGame(int id);

// The words by which scripts open the list and its games.
void registerMiniGameWords();
