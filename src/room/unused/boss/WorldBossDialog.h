#pragma once

#include <optional>

#include "room/boss/SkillColumn.h"
#include "ui/Dialog.h"

// Nothing in the game calls this. It is for the fight against the WorldBoss: when he comes and how long he
// stays, how much of his life is left, and attacks with the signs of the boss room.
class WorldBossDialog : public Dialog {
 public:
  static WorldBossDialog* create() { return engine::make<WorldBossDialog>(); }
  WorldBossDialog();

 private:
  void fill() override;
  void UpdateActivityTime(float);
  void UpdateBossLife_Time(float);
  void UpdateBossLife();
  void shoot();
  void askForPrizes();
  void answered(int question);

  std::optional<SkillColumn> column_;
  int stake_ = 0;  // of the attack that is reported to the service
};
