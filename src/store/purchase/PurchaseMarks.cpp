#include "store/purchase/PurchaseMarks.h"

PurchaseMarks* PurchaseMarks::share() {
  static auto* marks = new PurchaseMarks;
  return marks;
}

void PurchaseMarks::setFirstOne(bool bought) {
  kept_.m_bFirst = bought;
  kept_.save();
}

void PurchaseMarks::setQuickPayMoneyScore(int score) {
  kept_.m_iQuickPayMoneyScore = score;
  kept_.save();
}

void PurchaseMarks::setCloseTimesScore(int score) {
  kept_.m_iCloseTimesScore = score;
  kept_.save();
}

bool PurchaseMarks::IsPayDoubleAgain(int tier, int mark) const {
  return tier >= 0 && tier < VipFile::kPriceTiers && kept_.m_iPayDoubleMark[tier] < mark;
}

void PurchaseMarks::SetPayDoubleMark(int tier, int mark) {
  if (tier < 0 || tier >= VipFile::kPriceTiers) return;
  kept_.m_iPayDoubleMark[tier] = mark;
  kept_.save();
}
