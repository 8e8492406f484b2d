#include "rewards/exchange/ExchangeScoreDialog.h"

#include "core/texts/FileString.h"
#include "rewards/exchange/ExchangeHelper.h"
#include "rewards/prizes/SeaPrizeInfo.h"
#include "server/Talk.h"

namespace {
constexpr int kReallyText = 665;
}

ExchangeScoreDialog::ExchangeScoreDialog() : Dialog("ExchangeScoreDialog.json") {
  on("Btn_ExChange", &ExchangeScoreDialog::exchange);
}

void ExchangeScoreDialog::fill() {
  const ExchangePrizeInfo& prize = ExchangeHelper::getExchangePrize(prize_);
  showPicture(get("Img_Prize"), SeaPrizeLook::of(prize.prize).picture);
  write(get("Label_Prize"), GetPrzieName(prize_));
  write(get("Label_Str_0"), FileString::getStringByID(kReallyText, {prize.iCost}));
}

void ExchangeScoreDialog::exchange() {
  if (ExchangeHelper::share()->exchangeScore(prize_)) ask(ExchangeRequest{prize_});
  destroy();
}
