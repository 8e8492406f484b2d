// A hand is over: who has won, what it brings or costs, and the ways to the next hand or out.

#include <algorithm>
#include <limits>

#include "cardgame/table/CardGameLayer.h"
#include "core/Notices.h"
#include "core/SoundHelper.h"
#include "core/texts/FileString.h"
#include "engine/base/Scheduler.h"
#include "engine/scene/Director.h"
#include "engine/ui/CheckBox.h"
#include "engine/ui/ImageView.h"
#include "server/FishesManageServer.h"
#include "server/PanStatisticsHelper.h"
#include "server/ServerConfig.h"
#include "server/player/Debts.h"
#include "server/player/UserScoreHelper.h"
#include "store/shop/StoreDialog.h"
#include "ui/numbers/GameScoreProxy.h"

using namespace engine;
using FishSpace::FishesManageServer;

namespace KVCardGame {
namespace {

constexpr const char* kDebt = "CardGame";

enum Sound { kLost = 996, kWon = 997 };
constexpr int kWentOut[] = {947, 995};  // male, female

enum Text {
  kTooLittleGold = 1600,  // plus the room, from 0
  kTooLittleAnywhere = 1608,
  kDebtPaid = 1609,
  kLandlordWon = 1628,
  kFarmersWon,
  kLandlordLost,
  kFarmersLost
};

}  // namespace

// The last card decides. From here on the game may be ended at any moment: a loss is paid already, and a win
// is owed.
void CardGameLayer::bookHand() {
  show("Panel_Alert", false);
  int64_t owed = table_->owed();
  if (owed > 0) {
    Debts::owe(kDebt, owed, kDebtPaid);
  } else {
    FishesManageServer::share(true)->UpdateServerScore(owed, false);
  }
}

void CardGameLayer::stopPlay() {
  int out = table_->lastPlayer();
  CardTable::Spring spring = table_->spring();
  if (spring != CardTable::Spring::None) {
    bool landlords = spring == CardTable::Spring::Landlord;
    write(get("AtlasLabel_Multiple"), table_->multiple());
    effect_ =
        CardGameTool::sharedCardGameTool()->armatureFlash("ct", landlords ? "Animation1" : "Animation2");
    effect_->setPosition({kDesignWidth / 2 - 30, kDesignHeight / 2});
    root()->add(effect_.get(), 8);
  }
  SoundHelper::sharedEngine()->playEffect(kWentOut[isFemale(out)]);
  for (int seat = 0; seat < CardTable::kSeats; ++seat) {
    changePersonAnimate(seat, table_->hasWon(seat) ? PERSONSTATE::Win : PERSONSTATE::Lose);
    seats_[seat].clearAlert();
    seats_[seat].showMark(false);
  }
  for (int i = 1; i <= 3; ++i) get("Image_Card_Di{}", i)->setVisible(false);
  hand_->raise({});
  hangUp_ = false;
  changeHungupPanelState(false);
  Scheduler::once({this, &CardGameLayer::showAccountWaitLater}, spring == CardTable::Spring::None ? 2 : 4.5f);
}

void CardGameLayer::showAccountWaitLater(float) {
  show("Panel_Alert", false);
  CardGameTool::sharedCardGameTool()->stopAllSound();
  if (effect_) effect_->removeFromParent();
  effect_ = nullptr;
  showAccountResult();
  collect();
  changeRemainState();
  changeCaculaterState();
  for (int seat = 0; seat < CardTable::kSeats; ++seat) {
    seats_[seat].showRemainCards(seat == CardTable::kUser ? CARDLIST() : table_->hand(seat));
  }
  hand_->lay({});
  showBtn(Buttons::None);
  mates_->rest();
  Scheduler::once({this, &CardGameLayer::continueGameWaitLater}, 2);
}

void CardGameLayer::showAccountResult() {
  bool won = table_->hasWon(CardTable::kUser);
  bool landlord = table_->landlord() == CardTable::kUser;
  for (int seat = 0; seat < CardTable::kSeats; ++seat) {
    of("Image__Account_{}_Mark", seat)->setVisible(seat == table_->landlord());
  }
  for (int seat : {CardTable::kRight, CardTable::kLeft}) {
    write(of("AtlasLabel_Account_{}_Gold", seat), table_->stake(seat));
    showPicture(of("Image_Account_{}_Symbol", seat),
                table_->hasWon(seat) ? "Card_Account_Add1.png" : "Card_Account_Sub1.png");
  }
  showPicture(get("Image_Account_User_Symbol"), won ? "Card_Score_Add.png" : "Card_Score_Subtract.png");
  // Nobody loses more than he has, the fee included.
  int64_t taken = -std::min<int64_t>(table_->owed(), 0);
  int64_t fee = won ? table_->room().fee : std::min(table_->room().fee, taken);
  write(get("AtlasLabel_Account_User_Win"), table_->stake(CardTable::kUser));
  write(get("AtlasLabel_Account_User_Fail"), taken - fee);
  write(get("AtlasLabel_Fee"), fee);
  get("AtlasLabel_Account_User_Win")->setVisible(won);
  get("AtlasLabel_Account_User_Fail")->setVisible(!won);
  get("Image_Sun")->setVisible(won);
  showPicture(get("Image_Head"), won ? "Card_Account_Head_Success.png" : "Card_Account_Head_Fail.png");
  int title = won ? (landlord ? kLandlordWon : kFarmersWon) : (landlord ? kLandlordLost : kFarmersLost);
  write(get("Image_Account_Zi"), FileString::getStringByID(title));
  std::string role = landlord ? "land" : "farmer";
  std::string sex = isFemale(CardTable::kUser) ? "girl" : "boy";
  showPicture(get("Image_Account_Icon"), "Card_Icon_" + role + "_" + sex + (won ? "_1.png" : "_2.png"));
  show("Panel_Account", true);
  SoundHelper::sharedEngine()->playEffect(won ? kWon : kLost);
}

// Pays the finished hand: the server has its part already, see bookHand().
void CardGameLayer::collect() {
  int64_t change = table_->settle();
  if (change > 0) {
    Debts::pay(kDebt);
    if (isRunning()) GameScoreProxy::share()->flyScore(GameScoreProxy::ownScore(), change, false);
  } else {
    FishesManageServer::share(true)->UpdateServerScore(0, true);
  }
  goldChanged(change);
}

// The table and all labels take over the server's gold. But a finished hand is still settled with the gold
// that it was played with.
void CardGameLayer::goldChanged(int64_t change) {
  constexpr int64_t kMost = std::numeric_limits<int>::max();
  int counted = static_cast<int>(std::clamp(change, -kMost, kMost));
  if (change != 0) PanStatisticsHelper::share()->addScore(kRoomStatistics[room_ - 1], counted);
  int64_t score = ownGold();
  if (table_->state() != CardTable::State::HandOver) table_->purchased(score - table_->gold(), score);
  GameScoreProxy::share()->updateScore(GameScoreProxy::ownScore(), score);
  changeNum();
}

void CardGameLayer::continueGameWaitLater(float) {
  showBtn(Buttons::Result);
}

void CardGameLayer::continueAction() {
  showBtn(Buttons::None);
  show("Panel_Account", false);
  if (!table_->canGoOn()) return show("Panel_Dialog", true);
  for (SeatView& seat : seats_) seat.clearPreCardMsg();
  mates_->stay();
  CardGameTool::sharedCardGameTool()->playBackgroundSound(CardGameTool::sharedCardGameTool()->isSoundOff(),
                                                          true);
  Scheduler::once({this, &CardGameLayer::nextGameWaitLater}, 1);
}

void CardGameLayer::nextGameWaitLater(float) {
  startGameAction();
}

void CardGameLayer::askToLeave() {
  timeOuts_ = 0;
  if (get("Panel_Dialog")->isVisible()) return backToResult();
  if (get("Panel_Alert")->isVisible()) return stayHere();
  if (table_->leaveCost() == 0) return backAction();
  show("Panel_Alert", true);
  changeNum();
}

void CardGameLayer::stayHere() {
  show("Panel_Alert", false);
}

void CardGameLayer::backAction() {
  if (table_->state() != CardTable::State::HandOver) {
    int64_t change = table_->leave();
    if (change != 0) FishesManageServer::share(true)->UpdateServerScore(change, true);
    goldChanged(change);
  }
  destroy();
}

void CardGameLayer::leave() {
  if (table_ && table_->state() == CardTable::State::HandOver) collect();
  StudioLayer::leave();
  int64_t gold = table_ ? table_->gold() : gold_;
  fromLauncher_ ? notice::ExitSmallGame.post() : notice::ExitSmallGame_0.post(gold);
}

void CardGameLayer::openStore() {
  timeOuts_ = 0;
  showStoreAction(false);
}

void CardGameLayer::buyGold() {
  show("Panel_Dialog", false);
  showStoreAction(true);
}

void CardGameLayer::showStoreAction(bool fromNoGold) {
  storeFromNoGold_ = fromNoGold;
  StoreDialog::open(StoreDialog::kGold);
}

void CardGameLayer::refuseToBuy() {
  const int32_t* open = ServerConfig::share()->getMiniGameCfg().Open_DDZ;
  bool choice = std::count(open, open + 3, 0) <= 1;  // there is another room
  show("Panel_Dialog", false);
  write(get("Label_Prompt"),
        FileString::getStringByID(choice ? kTooLittleGold + room_ - 1 : kTooLittleAnywhere));
  show("Panel_Prompt", true);
  Scheduler::once({this, &CardGameLayer::hidePromptPanelWaitLater}, 1.5f);
}

void CardGameLayer::hidePromptPanelWaitLater(float) {
  backAction();
}

void CardGameLayer::backToResult() {
  show("Panel_Dialog", false);
  show("Panel_Account", true);
  showBtn(Buttons::Result);
}

void CardGameLayer::onPayAddScore(int) {
  goldChanged(0);
}

// The store has gifts, too, which are no purchases.
void CardGameLayer::onCloseShop() {
  goldChanged(0);
  if (!storeFromNoGold_ || table_->state() != CardTable::State::Settled) return;
  if (!table_->canGoOn()) return show("Panel_Dialog", true);
  storeFromNoGold_ = false;
  mates_->stay();
  backToResult();
}

}  // namespace KVCardGame
