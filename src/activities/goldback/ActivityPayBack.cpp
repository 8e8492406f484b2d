#include "activities/goldback/ActivityPayBack.h"

#include "core/Notices.h"
#include "server/PanStatisticsHelper.h"
#include "server/Talk.h"
#include "store/shop/StoreDialog.h"

namespace {
constexpr int kHowText = 2643;
constexpr int kPage = 9;  // in the statistics of purchases
}  // namespace

ActivityPayBack::ActivityPayBack() : LadderPage(ActivityPayBackHelper::share(), kHowText) {
  on("Btn_Buy", &ActivityPayBack::buy);
  hear(&ActivityPayBack::given);
  PanStatisticsHelper::share()->setSub1ID(kPage);
  notice::PayAddScore.listen({this, &ActivityPayBack::paid});
}

void ActivityPayBack::update() {
  LadderPage::update();
  showButton(get("Btn_Buy"), true);
}

void ActivityPayBack::take(int step) {
  ask(PayBackRequest{step});
}

void ActivityPayBack::buy() {
  StoreDialog::open(StoreDialog::kGold);
}
