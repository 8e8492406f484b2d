#pragma once

// The ledger of the player's orders, with the statistics that are drawn from it.
//
// Not in the game yet: nothing of it is kept or given.
class IDFAHelper {
 public:
  static IDFAHelper* share();

  // Asked for when the money paid has changed.
  void statisticAveragePay();
};
