#pragma once

#include <map>

#include "ui/Dialog.h"

// Nothing in the game calls this. It is for whoever balances the boss room: it deals many attacks at once and
// counts what they bring, also with other payouts than the game's, which hold for this panel only.
class BossTestPanel : public Dialog {
 public:
  static BossTestPanel* create() { return engine::make<BossTestPanel>(); }
  BossTestPanel();

 private:
  using Tally = std::map<int64_t, int>;  // how often each number came

  void fill() override;
  void run();
  void count(int64_t stake);
  void UpdateSkillShootInfo();
  int64_t written(const std::string& field) const;

  Tally matches_;  // in a plan
  Tally signs_;    // in the last match of a plan
  Tally hasMatch_;
  Tally scores_;  // what the plan wins, less the stake
};
