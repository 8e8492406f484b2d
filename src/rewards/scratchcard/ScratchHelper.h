#pragma once

#include <cstdint>

#include "core/saved/StateFile.h"

// A card comes to the player.
struct ScratchCardDue {
  static constexpr uint16_t kAnswer = 28;
  int32_t prize = 0;  // gold
};

// Counts the player's hits toward the next scratch card.
class ScratchHelper {
 public:
  static ScratchHelper* share();

  // One class of players is offered a card after so many hits.
  void netClosed();
  // A card comes to the player.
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
