#pragma once

#include <cstdint>

// Moves gold between the player and a mini-game's table. When a round's stake is taken, the till notes what
// the round will pay him; the table pays it later, in as many parts as it likes. Should the game end in
// between, the next start pays what is left.
class Till {
 public:
  // The key under which the table's debt is saved.
  constexpr explicit Till(const char* table) : table_(table) {}

  void stake(int64_t gold, int64_t owed) const;
  // Changes what is still to be paid, after a win was doubled or gambled away.
  void owe(int64_t gold) const;
  int64_t owed() const;
  // Pays `part`, or what is owed if that is less, and returns what was paid.
  int64_t pay(int64_t part) const;
  int64_t payAll() const { return pay(owed()); }

 private:
  const char* table_;
};
