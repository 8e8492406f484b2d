#pragma once

#include "server/CLobbyDataSink.h"
#include "ui/SoonDialog.h"

// The six red bags that a red-bag fish leaves: one of them is the player's.
class TimeBagReward : public SoonDialog, public CLobbyDataSink {
 public:
  static TimeBagReward* create() { return engine::make<TimeBagReward>(); }
  TimeBagReward() : SoonDialog(false) {}
  void SetRoom(int) {}

 private:
  void closed() override;
};
