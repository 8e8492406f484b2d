#pragma once

// Hands of the landlord game that play themselves, and what happened in them.
struct CardHands {
  enum class Player {
    Computer,
    Random,  // any legal play, or a pass
  };

  // All three seats bid as computer players do.
  void play(int hands, Player landlord, Player farmers);

  // Per 100 hands.
  double landlordWins() const { return 100.0 * landlordWins_ / played_; }
  // Per 100 bombs: those on a single card up to 10 while the other side holds more than four cards.
  double wastedBombs() const { return bombs_ > 0 ? 100.0 * wastedBombs_ / bombs_ : 0; }

  int played_ = 0;
  int landlordWins_ = 0;
  int bombs_ = 0;
  int wastedBombs_ = 0;
  int plays_ = 0;
  // These are faults: plays against the rules or with cards that the seat doesn't hold, and hands without an
  // end.
  int illegalPlays_ = 0;
  int stalledHands_ = 0;
};
