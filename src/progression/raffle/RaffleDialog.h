#pragma once

#include <cstdint>

#include "progression/raffle/RaffleHelper.h"
#include "server/Talk.h"
#include "ui/Dialog.h"

// The raffle wheel: five tickets and half of the player's gold are at stake. A hand and the wheel turn in
// opposite directions and stop on what the game server has drawn.
class RaffleDialog : public Dialog, public CLobbyDataSink {
 public:
  static RaffleDialog* create() { return engine::make<RaffleDialog>(); }
  RaffleDialog();

  void SetUserScore(int64_t score) { score_ = score; }

  void leave() override;

  // Start the wheel's rattle, which repeats, and stop it.
  void onTimePlaySound2(float);
  void onTimePlaySound3(float);

 private:
  void fill() override;
  void updateLotteryNum();
  void updateBetGoldNum();
  void showStartBtn(bool shown);
  void onTimeLight(float);
  void play();
  void drawn(const RaffleAnswer& answer);
  void start(int sector);
  void updateStop(float);
  // Shows over the hub how much was won or lost, until the next play.
  void showSum();
  void getSkillEnd();
  int64_t stake() const;

  int64_t score_ = 0;
  int sector_ = 0;  // of the last play
  int gold_ = 0;    // what the last play has won; below 0, lost
  int light_ = 0;
};
