#include "rewards/exchange/ExchangeDialog.h"

#include "core/texts/FileString.h"
#include "rewards/exchange/ExchangeHelper.h"
#include "rewards/prizes/SeaPrizeInfo.h"
#include "ui/PopDialog.h"
#include "ui/numbers/GameScoreProxy.h"

using namespace engine;

namespace {

constexpr int kTooFewPointsText = 193;
constexpr int kReallyText = 665;
constexpr int kDoneText = 670;

std::string nameOf(const ExchangePrizeInfo& prize) {
  return std::to_string(prize.iCount) + " x " + SeaPrizeLook::nameOf(prize.prize);
}

}  // namespace

ExchangeDialog::ExchangeDialog() : Dialog("ExchangeDialog.json") {
  on("Btn_{}", &ExchangeDialog::openExchangeTel);
  on("Btn_Record", &ExchangeDialog::showExchangeRecord);
  on("Btn_Exchange", &ExchangeDialog::showExchange);
  notice::onChangeRCount.listen({this, &ExchangeDialog::updateInfo});
}

void ExchangeDialog::fill() {
  for (const ExchangePrizeInfo& prize : g_ExchangeScorePrize) {
    Widget* cell = get("Btn_{}", prize.iID);
    showPicture(cell->get("Img_Prize"), SeaPrizeLook::of(prize.prize).picture);
    write(cell->get("Label_Count"), prize.iCount);
    write(cell->get("num"), prize.iCost);
    cell->get("Selling")->setVisible(prize.bSelling);
  }
  updateInfo();
  showExchange();
}

void ExchangeDialog::updateInfo() {
  write(get("RScore"), ExchangeHelper::share()->getRScore());
  for (const ExchangePrizeInfo& prize : g_ExchangeScorePrize) {
    // What one can have stands on gold.
    get("Btn_{}", prize.iID)->setBright(!ExchangeHelper::share()->checkExchange(prize.iID));
  }
}

void ExchangeDialog::showExchange() {
  showView(false);
}

void ExchangeDialog::showExchangeRecord() {
  size_t records = ExchangeHelper::share()->records().size();
  setRows("Row_Record", records, &ExchangeDialog::fillRecord);
  get("Label_NoRecord")->setVisible(records == 0);
  showView(true);
}

void ExchangeDialog::showView(bool records) {
  get("Panel_Prizes")->setVisible(!records);
  get("Panel_Prizes")->setEnabled(!records);
  get("Panel_Records")->setVisible(records);
  get("Panel_Records")->setEnabled(records);
}

// The newest stands above.
void ExchangeDialog::fillRecord(Widget* row, int number) {
  const auto& records = ExchangeHelper::share()->records();
  const ExchangeRecord& record = records[records.size() - 1 - number];
  write(row->get("time"), record.strTime);
  write(row->get("type"), nameOf(ExchangeHelper::getExchangePrize(record.iType)));
  write(row->get("order"), record.strNum);
}

void ExchangeDialog::openExchangeTel(int prize) {
  if (!ExchangeHelper::share()->checkExchange(prize)) {
    PopDialog::createSimpleMsg(FileString::getStringByID(kTooFewPointsText));
    return;
  }
  chosen_ = prize;
  const ExchangePrizeInfo& info = ExchangeHelper::getExchangePrize(prize);
  PopDialog::createOkAndCancel(FileString::getStringByID(kReallyText, {info.iCost, nameOf(info)}),
                               {this, &ExchangeDialog::exchange});
}

void ExchangeDialog::exchange(Node*) {
  int32_t prize = chosen_;
  if (ExchangeHelper::share()->exchangeScore(prize)) {
    sendLobbyData(kExchangeRequest, &prize, sizeof prize);
  }
}

int ExchangeDialog::onLobbyDataEvent(uint16_t id, const void* data, uint16_t size) {
  if (id != kExchangeAnswer || size != sizeof(int32_t)) return 0;
  const ExchangePrizeInfo& prize = ExchangeHelper::getExchangePrize(*static_cast<const int32_t*>(data));
  bool isGold = prize.prize >= kGoldPrize && prize.prize <= kLastGoldPrize;
  if (isGold) GameScoreProxy::share()->flyScore(GameScoreProxy::ownScore(), prize.iCount, true);
  PopDialog::createSimpleMsg(FileString::getStringByID(kDoneText));
  return 1;
}
