#pragma once

// The ledger of the player's orders, with the statistics that are drawn from it.
class IDFAHelper {
 public:
  static IDFAHelper* share();

  // Asked for when the money paid has changed.
  void statisticAveragePay();
};
