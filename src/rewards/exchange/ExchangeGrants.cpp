// The game server gives what the player's points were exchanged for.
#include "progression/bag/GemHelper.h"
#include "rewards/exchange/ExchangeDialog.h"
#include "rewards/exchange/ExchangeHelper.h"
#include "rewards/exchange/ExchangeTelDialog.h"
#include "rewards/exchange/FirstGetRBDialog.h"
#include "rewards/prizes/Prizes.h"
#include "server/Requests.h"
#include "server/Talk.h"
#include "ui/DialogWords.h"

namespace {

constexpr int kGems = 33;  // as ExchangePrizeInfo::prize

void give(const ExchangeRequest& request) {
  const ExchangePrizeInfo& prize = ExchangeHelper::getExchangePrize(request.prize);
  if (prize.iID == request.prize) {
    Prizes::give(prize.prizes());
    if (prize.prize == kGems) GemHelper::share()->add(prize.iCount);
  }
  tell(ExchangeAnswer{request.prize});
}

}  // namespace

SeaPrizes ExchangePrizeInfo::prizes() const {
  // Submarines are given in the first two sizes, bombs in the first three.
  if (prize == kFirstSubmarinePrize) return {{prize, iCount}, {prize + 1, iCount}};
  if (prize == kFirstBoxBombPrize) return {{prize, iCount}, {prize + 1, iCount}, {prize + 2, iCount}};
  if (prize == kGems) return {};
  return {{prize, iCount}};
}

void ExchangeHelper::registerFeature() {
  Requests::lobby().answer<ExchangeRequest>(give);
  DialogWords::open<ExchangeDialog>("ExchangeDialog");
  DialogWords::open<FirstGetRBDialog>("FirstGetRBDialog");
  // `open ExchangeTelDialog 6 1`: the prize, and an ExchangeType.
  ScriptWords::open("ExchangeTelDialog", [](const ScriptValues& values) {
    share()->SetExchangeType(static_cast<int>(values.number(1)));
    ExchangeTelDialog* phone = ExchangeTelDialog::create();
    phone->setType(static_cast<int>(values.number(0)));
    return phone;
  });
  ScriptWords::give(
      "points", [](const ScriptValues& values) { share()->addRScore(static_cast<int>(values.number(0))); });
}
