#include "activities/exchange/PayAward.h"

#include <algorithm>

#include "activities/exchange/PayAwardHelper.h"
#include "activities/seasons/ActivityNewActivityHelper.h"
#include "core/texts/FileString.h"
#include "engine/base/Text.h"
#include "engine/ui/LoadingBar.h"
#include "rewards/prizes/GetSeaPrizeLayer.h"
#include "rewards/prizes/PrizeCell.h"
#include "server/Talk.h"
#include "ui/OpenOver.h"
#include "ui/PopDialog.h"

using namespace engine;

namespace {
constexpr int kLeftText = 2620;
constexpr int kFirstRefusalText = 2621;  // none left, too dear, owned
}  // namespace

PayAward::PayAward() : Dialog("PayAward.json") {
  on("Item_{}", &PayAward::take);
  hear(&PayAward::taken);
}

void PayAward::fill() {
  showPicture(get("Image_ResIcon"), engine::format("Resource_PayAward_%d.png", m_iActiveId));
  write(get("AtlasLabel_ResCount"), ActivityNewActivityHelper::share()->GetResCount(m_iActiveId));
  for (int prize = 0; prize < PayAwardHelper::kPrizes; ++prize) fillItem(prize);
}

void PayAward::fillItem(int prize) {
  PayAwardHelper* awards = PayAwardHelper::share();
  int price = std::max(awards->GetPrizeInfo(m_iActiveId, prize).iResourceCount, 1);
  int owned = ActivityNewActivityHelper::share()->GetResCount(m_iActiveId);
  int left = awards->GetChangeCount(m_iActiveId, prize);
  Widget* item = get("Item_{}", prize);
  bool isGreat = prize + 1 == PayAwardHelper::kPrizes;
  showPrize(item, awards->prize(m_iActiveId, prize), isGreat ? 190 : 84);
  bool canHave = awards->status(m_iActiveId, prize) == PayAwardAnswer::kDone;
  showPicture(item, canHave ? "Img_Kit_Cell_Gold.png" : "Img_Kit_Cell.png");
  item->get<LoadingBar>("Bar")->setPercent(std::min(100, owned * 100 / price));
  write(item->get("Label_Price"), engine::format("%d / %d", std::min(owned, price), price));
  write(item->get("Label_PrizeCount"), FileString::getStringByID(kLeftText, {left}));
  item->get("Label_PrizeCount")->setVisible(left > 0);
  item->get("Img_Taken")->setVisible(left == 0);
}

void PayAward::take(int prize) {
  ask(PayAwardRequest{m_iActiveId, prize});
}

void PayAward::taken(const PayAwardAnswer& answer) {
  if (answer.status != PayAwardAnswer::kDone) {
    int text = kFirstRefusalText + answer.status - PayAwardAnswer::kNoneLeft;
    return void(PopDialog::createSimpleMsg(FileString::getStringByID(text)));
  }
  fill();
  GetSeaPrizeLayer* won = GetSeaPrizeLayer::create();
  won->SetSeaPrizeInfo({answer.won});
  openOver(this, won);
}
