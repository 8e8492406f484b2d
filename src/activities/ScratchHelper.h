#pragma once

// Counts the player's hits toward the next scratch card.
class ScratchHelper {
 public:
  static ScratchHelper* share();

  void SetShootCounts();
  bool IsShowScratchDlg() const;
  // The gold on the next card.
  int GetScratchPrize();
  void SetPlayTimes();
};
