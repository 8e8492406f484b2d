#pragma once

// Counts the player's hits toward the next scratch card.
//
// Not in the game yet: nothing of it is kept or given.
class ScratchHelper {
 public:
  static ScratchHelper* share();

  void SetShootCounts();
  bool IsShowScratchDlg() const;
  // The gold on the next card.
  int GetScratchPrize();
  void SetPlayTimes();
};
