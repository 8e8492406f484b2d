#include "store/unused/LuckBagDialog.h"

#include "progression/bag/SkillPropHelper.h"
#include "progression/freegold/relief/FirstAidHelper.h"
#include "server/FishesManageServer.h"
#include "server/PanStatisticsHelper.h"
#include "store/purchase/PurchaseMarks.h"
#include "store/purchase/Purchases.h"
#include "store/quickpay/QuickPayLayer.h"
#include "ui/GameHelper.h"
#include "ui/SocketSink.h"

namespace {
constexpr int kSeller = 4;
constexpr int kEntrance = 4;  // in the statistics of purchases
}  // namespace

LuckBagDialog::LuckBagDialog() : Dialog("LuckBagLayer.json") {
  on("Btn_FirstPayDialog_Close", &LuckBagDialog::close);
  on("FirstPayDialog_BtnPay2", &LuckBagDialog::buy);
}

void LuckBagDialog::fill() {
  PanStatisticsHelper::share()->setSub2ID(kEntrance);
  write(get("AtlasLabel_LuckBagDialog_Pay0"), bag_.gems);
  write(get("AtlasLabel_LuckBagDialog_Pay1"), bag_.usualPrice);
  write(get("AtlasLabel_LuckBagDialog_Score"), grouped(bag_.gold));
  write(get("AtlasLabel_LuckBagDialog_SkillBag"), kSkillPacks);
}

void LuckBagDialog::buy() {
  pay_unify(PayId::Gold, bag_.gems, bag_.gold, 1, kSeller);
}

void LuckBagDialog::paySuccess(const std::string&) {
  SkillPropHelper::share()->AddSkillPackge(kSkillPacks);
}

// A refused bag counts like a refused pack of QuickPayLayer.
void LuckBagDialog::close() {
  QuickPayLayer::helpOn();
  PurchaseMarks* marks = PurchaseMarks::share();
  int bought = marks->getQuickPayMoneyScore();
  if (!QuickPayLayer::countClosed()) marks->setQuickPayMoneyScore(bought <= 1 ? 0 : 6);
  destroy();
}
