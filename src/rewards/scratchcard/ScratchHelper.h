#pragma once

#include "server/CLobbyDataSink.h"

// Counts the player's hits toward the next scratch card.
//
// Not in the game yet: nothing of it is kept or given.
class ScratchHelper : public LobbyServerHelper {
 public:
  static ScratchHelper* share();

  // One class of players is offered a card after so many hits.
  void netClosed();
  void SetShootCounts();
  bool IsShowScratchDlg() const;
  // The gold on the next card.
  int GetScratchPrize();
  void SetPlayTimes();
};
