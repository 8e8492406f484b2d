#pragma once

#include <vector>

#include "server/Talk.h"

// Hears the game server's answers of one kind, as a dialog does: `Hearer<ReliefAnswer> relief;`
template <class Answer>
struct Hearer : CLobbyDataSink {
  Hearer() { hear(&Hearer::keep); }
  std::vector<Answer> heard;
  const Answer& last() const { return heard.back(); }

 private:
  void keep(const Answer& answer) { heard.push_back(answer); }
};
