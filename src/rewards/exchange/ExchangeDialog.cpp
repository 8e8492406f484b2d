#include "rewards/exchange/ExchangeDialog.h"

#include "app/bridge/JniSink.h"
#include "core/texts/FileString.h"
#include "rewards/exchange/ExchangeHelper.h"
#include "rewards/exchange/ExchangeScoreDialog.h"
#include "rewards/prizes/SeaPrizeInfo.h"
#include "ui/OpenOver.h"
#include "ui/PopDialog.h"
#include "ui/numbers/GameScoreProxy.h"

using namespace engine;

namespace {

constexpr int kTooFewPointsText = 193;
constexpr int kReallyCancelText = 280;
constexpr int kDoneText = 670;
constexpr int kPrizesTitle = 1207;
constexpr int kRecordsTitle = 1543;
constexpr float kPicture = 80;  // points, in a record

// What has become of an order, by ExchangeRecord::State.
constexpr int kStateTexts[] = {196, 191, 2008};

}  // namespace

ExchangeDialog::ExchangeDialog() : Dialog("ExchangeDialog.json") {
  on("Btn_{}", &ExchangeDialog::openExchangeTel);
  on("Btn_Record", &ExchangeDialog::showExchangeRecord);
  on("Btn_Exchange", &ExchangeDialog::showExchange);
  on("Btn_Help", &ExchangeDialog::showHelp);
  on("Btn_Delete", &ExchangeDialog::askToCancelOrder);
  notice::onChangeRCount.listen({this, &ExchangeDialog::updateInfo});
  notice::ExchangeSuccess.listen({this, &ExchangeDialog::showExchangeRecord});
  notice::ExchangeError.listen({this, &ExchangeDialog::exchangeError});
  hear(&ExchangeDialog::exchanged);
}

void ExchangeDialog::fill() {
  for (const ExchangePrizeInfo& prize : g_ExchangeScorePrize) {
    Widget* cell = get("Btn_{}", prize.iID);
    showPicture(cell->get("Img_Prize"), SeaPrizeLook::of(prize.prize).picture);
    write(cell->get("Label_Count"), grouped(prize.iCount));
    write(cell->get("num"), prize.iCost);
    cell->get("Selling")->setVisible(prize.bSelling);
  }
  write(get("id"), "ID " + JniSink::share()->getIDFA());
  updateInfo();
  showExchange();
}

void ExchangeDialog::updateInfo() {
  write(get("RScore"), ExchangeHelper::share()->getRScore());
  for (const ExchangePrizeInfo& prize : g_ExchangeScorePrize) {
    // Prizes that the player can afford have a golden button: the picture for "not bright".
    get("Btn_{}", prize.iID)->setBright(!ExchangeHelper::share()->checkExchange(prize.iID));
  }
}

void ExchangeDialog::show(View view) {
  constexpr const char* kPanels[] = {"Panel_Prizes", "Panel_Records", "Panel_Help"};
  for (int panel : {kPrizes, kRecords, kHelp}) {
    get(kPanels[panel])->setVisible(panel == view);
    get(kPanels[panel])->setEnabled(panel == view);
  }
  showButton(get("Btn_Exchange"), view != kPrizes);
  write(get("Label_Title"), FileString::getStringByID(view == kRecords ? kRecordsTitle : kPrizesTitle));
}

void ExchangeDialog::showExchangeRecord() {
  size_t records = ExchangeHelper::share()->records().size();
  setRows("Row_Record", records, &ExchangeDialog::fillRecord);
  get("Label_NoRecord")->setVisible(records == 0);
  show(kRecords);
}

// The newest record comes first.
void ExchangeDialog::fillRecord(Widget* row, int number) {
  const auto& records = ExchangeHelper::share()->records();
  const ExchangeRecord& record = records[records.size() - 1 - number];
  write(row->get("time"), record.strTime);
  write(row->get("type"), GetPrzieName(record.iType));
  write(row->get("order"), record.strNum);
  write(row->get("tel"), record.strTel);
  showPicture(row->get("Img_Prize"), pictureOf(record.iType), kPicture);
  bool isKnown = record.iState >= 0 && record.iState <= ExchangeRecord::kPending;
  write(row->get("state"),
        FileString::getStringByID(kStateTexts[isKnown ? record.iState : ExchangeRecord::kPending]));
  bool isPending = record.iState == ExchangeRecord::kPending;
  showButton(row->get("Btn_Delete"), isPending);
}

void ExchangeDialog::openExchangeTel(int prize) {
  if (!ExchangeHelper::share()->checkExchange(prize)) {
    PopDialog::say(kTooFewPointsText);
    return;
  }
  ExchangeScoreDialog* question = ExchangeScoreDialog::create();
  question->setType(prize);
  openOver(this, question);
}

void ExchangeDialog::askToCancelOrder() {
  PopDialog::createOkAndCancel(FileString::getStringByID(kReallyCancelText),
                               {this, &ExchangeDialog::cancelOrder});
}

void ExchangeDialog::cancelOrder(Node*) {
  ExchangeHelper::share()->cancelOrder();
  showExchangeRecord();
}

void ExchangeDialog::exchangeError(int text) {
  PopDialog::say(text);
}

void ExchangeDialog::exchanged(const ExchangeAnswer& answer) {
  int64_t gold = goldIn(ExchangeHelper::getExchangePrize(answer.prize).prizes());
  if (gold > 0) GameScoreProxy::share()->flyScore(GameScoreProxy::ownScore(), gold, true);
  PopDialog::say(kDoneText);
}
