#include "activities/exchange/PayAward.h"

#include <algorithm>

#include "activities/exchange/PayAwardHelper.h"
#include "activities/seasons/ActivityNewActivityHelper.h"
#include "core/texts/FileString.h"
#include "core/texts/Texts.h"
#include "engine/base/Text.h"
#include "engine/ui/LoadingBar.h"
#include "rewards/prizes/GetSeaPrizeLayer.h"
#include "rewards/prizes/PrizeCell.h"
#include "server/Talk.h"
#include "ui/OpenOver.h"
#include "ui/PopDialog.h"

using namespace engine;

namespace {
constexpr int kNewText = 3244;
constexpr int kBestText = 3245;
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
  showPrize(item, awards->prizes(m_iActiveId, prize).front(), isGreat ? 190 : 84);
  bool canHave = awards->status(m_iActiveId, prize) == PayAwardAnswer::kDone;
  showPicture(item, canHave ? "Img_Kit_Cell_Gold.png" : "Img_Kit_Cell.png");
  item->get<LoadingBar>("Bar")->setPercent(std::min(100, owned * 100 / price));
  write(item->get("Label_Price"), engine::format("%d / %d", std::min(owned, price), price));
  write(item->get("Label_PrizeCount"), FileString::getStringByID(text::kLeft, {left}));
  // The badge says "new" or "best".
  int badge = awards->GetPrizeInfo(m_iActiveId, prize).iSpecialID;
  item->get("Img_Logo")->setVisible(badge != 0);
  showPicture(item->get("Img_Logo"),
              badge == 1 ? "Img_StoreDialog_Percent.png" : "Img_StoreDialog_Twice.png");
  write(item->get("Label_Logo"), FileString::getStringByID(badge == 1 ? kNewText : kBestText));
  bool isTaken = left == 0 || awards->isOwned(m_iActiveId, prize);
  item->get("Label_PrizeCount")->setVisible(!isTaken);
  item->get("Img_Taken")->setVisible(isTaken);
}

void PayAward::take(int prize) {
  ask(PayAwardRequest{m_iActiveId, prize});
}

void PayAward::taken(const PayAwardAnswer& answer) {
  if (answer.status != PayAwardAnswer::kDone) {
    int text = kFirstRefusalText + answer.status - PayAwardAnswer::kNoneLeft;
    return PopDialog::say(text);
  }
  fill();
  GetSeaPrizeLayer* won = GetSeaPrizeLayer::create();
  won->SetSeaPrizeInfo(answer.won);
  won->setBought();
  openOver(this, won);
}
