#pragma once

#include <cstdint>

// Between the player's gold and a mini-game's table. A round's stake leaves his gold together with a note of
// what the round will pay him; the table pays it later, in as many parts as its counting takes, and each part
// lowers the note.
class Till {
 public:
  void stake(int64_t gold, int64_t owed);
  // What is still to be paid has changed: a win was doubled, or gambled away.
  void owe(int64_t gold);
  // At most what is owed; answers what was paid.
  int64_t pay(int64_t part);
  int64_t payAll() { return pay(owed_); }
  int64_t owed() const { return owed_; }

 private:
  int64_t owed_ = 0;
};
