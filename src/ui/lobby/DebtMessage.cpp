#include "ui/lobby/DebtMessage.h"

#include "core/texts/FileString.h"
#include "engine/action/Action.h"
#include "engine/scene/Director.h"
#include "rewards/prizes/GetSeaPrizeLayer.h"
#include "server/player/Debts.h"
#include "sidegames/drill/DrillHelper.h"
#include "ui/PopDialog.h"
#include "ui/SavedGame.h"

namespace {

constexpr int kPaidText = 2090;
constexpr int kDrillFindsText = 2305;
constexpr float kUntilLobbyStands = 0.5f;  // s; the lobby flips in

}  // namespace

void DebtMessage::enter() {
  Node::enter();
  run(engine::sequence({engine::delay(kUntilLobbyStands), engine::call({this, &DebtMessage::show})}));
}

void DebtMessage::show() {
  std::string message;
  for (const Debts::Debt& debt : Debts::takePaid()) {
    if (!message.empty()) message += '\n';
    message += FileString::getStringByID(debt.text != 0 ? debt.text : kPaidText, {debt.gold});
  }
  if (!message.empty()) PopDialog::createOk(message);
  giveDrillFinds();
  tellOfSavedGame();
}

void DebtMessage::giveDrillFinds() {
  SeaPrizes found = DrillHelper::share()->takeAll();
  if (found.empty()) return;
  GetSeaPrizeLayer* prizes = GetSeaPrizeLayer::create();
  prizes->SetSeaPrizeInfo(found);
  engine::Director::runningScene()->add(prizes);
  PopDialog::say(kDrillFindsText);
}
