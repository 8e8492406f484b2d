#pragma once

#include "ui/Dialog.h"

// Asks whether the player really wants to leave the room, and shows what waits for him here: the next timed
// bag, and the purse that he is filling for tomorrow.
class ExitGameLayer : public Dialog {
 public:
  static ExitGameLayer* create() { return engine::make<ExitGameLayer>(); }
  static void registerWords();
  ExitGameLayer();

  void SetRewardTime(int seconds) { seconds_ = seconds; }  // until the next timed bag

 private:
  void fill() override { UpdateUIInfo(); }
  void UpdateUIInfo();
  void updateGetRewardTime(float);
  void showTime();
  void leaveRoom();
  void showOffer();

  int seconds_ = 0;
};
