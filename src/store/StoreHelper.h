#pragma once

// What the store has on offer today.
//
// Not in the game yet: there is nothing new to look at.
class StoreHelper {
 public:
  static StoreHelper* share();

  // Whether a tab has something that the player hasn't seen.
  bool getIsShowStoreHint(int tab) const;
};
