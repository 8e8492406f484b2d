#pragma once

#include <span>

// Nothing in the game calls this. It is for the event with phones as prizes: what the places on its two
// boards bring.
struct YarvelPlace {
  int first;  // place
  int last;
  int goods;  // a prize to order, as ExchangeHelper knows it; 0 = gold
  int gold;

  static std::span<const YarvelPlace> of(int board);
  // Null when that place brings nothing.
  static const YarvelPlace* of(int board, int place);
};
