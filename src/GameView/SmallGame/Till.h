#pragma once

#include <cstdint>

// Between the player's gold and a mini-game's table. A round's stake leaves his gold together with a note of
// what the round will pay him; the table pays it later, in as many parts as it likes. Should the game end in
// between, the next start pays what is left.
class Till {
 public:
  // The word under which the table's debt is noted.
  constexpr explicit Till(const char* table) : table_(table) {}

  void stake(int64_t gold, int64_t owed) const;
  // What is still to be paid has changed: a win was doubled, or gambled away.
  void owe(int64_t gold) const;
  int64_t owed() const;
  // At most what is owed; answers what was paid.
  int64_t pay(int64_t part) const;
  int64_t payAll() const { return pay(owed()); }

 private:
  const char* table_;
};
