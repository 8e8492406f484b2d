#pragma once

#include "store/purchase/PayBase.h"
#include "ui/Dialog.h"

// Nothing in the game calls this: a bag with gold and skills for very few gems, for a player without gold.
class LuckBagDialog : public Dialog, public PayBase {
 public:
  static LuckBagDialog* create() { return engine::make<LuckBagDialog>(); }
  LuckBagDialog();
  // 0 = the large one.
  void SetShowPayIndex(int index) { bag_ = index == 0 ? kLarge : kSmall; }

 private:
  struct Bag {
    int gems;
    int gold;
    int usualPrice;  // for comparison
  };
  static constexpr Bag kLarge = {30, 100000, 200};
  static constexpr Bag kSmall = {10, 50000, 150};
  static constexpr int kSkillPacks = 10;

  void fill() override;
  void buy();
  void close();
  void paySuccess(const std::string& order) override;
  void scoreFlyFinish() override { destroy(); }

  Bag bag_ = kLarge;
};
