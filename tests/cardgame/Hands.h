#pragma once

#include <map>
#include <sstream>
#include <string>

#include "cardgame/rules/CardGameLogic.h"

// "3 3 10 J A 2 x X": cards as a player would call them out, x and X for the jokers. Equal ones get different
// suits.
inline KVCardGame::CARDLIST cards(const std::string& names) {
  static const std::map<std::string, int> kNumbers = {{"A", 0}, {"J", 10}, {"Q", 11}, {"K", 12}};
  KVCardGame::CARDLIST list;
  std::map<std::string, int> suits;
  std::istringstream words(names);
  for (std::string name; words >> name;) {
    if (name == "x" || name == "X") {
      list.push_back(name == "x" ? KVCardGame::kSmallJoker : KVCardGame::kBigJoker);
      continue;
    }
    auto known = kNumbers.find(name);
    list.push_back(suits[name]++ * 13 + (known != kNumbers.end() ? known->second : std::stoi(name) - 1));
  }
  return list;
}

// The same text for a list of cards; the suits are left out.
inline std::string names(const KVCardGame::CARDLIST& list) {
  static const char* const kNames[] = {"?", "A", "2",  "3", "4", "5", "6", "7",
                                       "8", "9", "10", "J", "Q", "K", "x", "X"};
  std::string text;
  for (int id : list) {
    if (!text.empty()) text += ' ';
    text += kNames[static_cast<int>(KVCardGame::CardGameLogic::sharedCardGameLogic()->getCardNum(id))];
  }
  return text;
}
