#pragma once

#include "progression/vip/VipFile.h"

// What the player has bought before, as far as later offers depend on it.
class PurchaseMarks {
 public:
  static PurchaseMarks* share();

  bool getFirstOne() const { return kept_.m_bFirst; }
  void setFirstOne(bool bought);
  int getQuickPayMoneyScore() const { return kept_.m_iQuickPayMoneyScore; }
  void setQuickPayMoneyScore(int score);
  int getCloseTimesScore() const { return kept_.m_iCloseTimesScore; }
  void setCloseTimesScore(int score);

  // The first purchase of each price tier is doubled, and once more whenever the shop raises the tier's mark.
  bool IsPayDoubleAgain(int tier, int mark) const;
  void SetPayDoubleMark(int tier, int mark);

 private:
  VipFile& kept_ = VipFile::share();
};
