#pragma once

#include <cstdint>

#include "core/saved/StateFile.h"

// The player is offered a scratch card.
struct ScratchCardDue {
  static constexpr uint16_t kAnswer = 28;
  int32_t prize = 0;  // gold
};

// Counts the player's hits toward the next scratch card.
class ScratchHelper {
 public:
  static ScratchHelper* share();

  // One class of players is offered a card after a number of hits.
  void netClosed();
  void offer();
  void SetShootCounts();
  bool IsShowScratchDlg() const;
  // The gold on the next card.
  int GetScratchPrize();
  void SetPlayTimes();

 private:
  ScratchHelper();

  int32_t m_iPlayTimes = 0;    // cards so far
  int32_t m_iShootCounts = 0;  // hits so far
  StateFile file_;
};
