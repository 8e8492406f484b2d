#include "server/payout/CardHand.h"

#include "server/Features.h"
#include "server/payout/CGameLogic.h"
#include "server/player/Debts.h"

namespace {

constexpr const char* kDebt = "CardHand";
constexpr int kPaidText = 1670;

}  // namespace

int CardHand::seconds(const Cards& cards) {
  constexpr int kAlways = 6;
  constexpr int kForEachPoint = 3;
  return kAlways + kForEachPoint * CGameLogic().GetCardType(cards.data(), static_cast<uint8_t>(cards.size()));
}

void CardHand::owe(int cannon, int taps, int secondsLeft) {
  double usual = static_cast<double>(Features::share().tapping()) * secondsLeft;
  Debts::owe(kDebt, static_cast<int64_t>((taps + usual) * cannon), kPaidText);
}

void CardHand::settled() {
  Debts::owe(kDebt, 0);
}

void CardHand::breakOff() {
  Debts::pay(kDebt);
}
