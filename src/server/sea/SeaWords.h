#pragma once

// The words by which scripts bring a special fish into the sea, and catch it.
class SeaWords {
 public:
  static void registerWords();
};
