#include "cardgame/table/CardGameLayer.h"

#include <algorithm>

#include "core/Notices.h"
#include "core/SoundHelper.h"
#include "engine/ui/CheckBox.h"
#include "engine/ui/DigitText.h"
#include "progression/profile/UserInfoHelper.h"
#include "server/PanStatisticsHelper.h"
#include "ui/numbers/GameScoreProxy.h"

using namespace engine;

namespace KVCardGame {
namespace {

constexpr const char* kSeatNames[] = {"User", "Right", "Left"};
constexpr int kPageOfPurchases = 3;
constexpr int kCardsMove = 998;  // sound

}  // namespace

CardGameLayer::CardGameLayer() : StudioLayer("Card.json") {
  on("Button_Start", &CardGameLayer::start);
  on("Button_NotCall", &CardGameLayer::passBid);
  on("Button_Call{}", &CardGameLayer::pressBid);
  on("Button_Pass", &CardGameLayer::pressPass);
  on("Button_Prompt", &CardGameLayer::promptAction);
  on("Button_Play", &CardGameLayer::playAction);
  on("Button_Hungup", &CardGameLayer::hangUp);
  on("Button_Cancle_hungup", &CardGameLayer::takeOver);
  on("Button_Caculate", &CardGameLayer::toggleCounter);
  on("Button_Continue", &CardGameLayer::continueAction);
  on("Button_BackGame", &CardGameLayer::backAction);
  on("Button_Back", &CardGameLayer::askToLeave);
  on("Button_Add", &CardGameLayer::openStore);
  on("Button_NoGold_Buy", &CardGameLayer::buyGold);
  on("Button_NoGold_Cancle", &CardGameLayer::refuseToBuy);
  on("Button_NoGold_Close", &CardGameLayer::backToResult);
  on("Button_Alert_Sure", &CardGameLayer::backAction);
  on("Button_Alert_Close", &CardGameLayer::stayHere);
  on("Button_Alert_Cancle", &CardGameLayer::stayHere);
  on("CheckBox_Sound", &CardGameLayer::checkBoxCallback);
  notice::PayAddScore.listen({this, &CardGameLayer::onPayAddScore});
  notice::CloseShop.listen({this, &CardGameLayer::onCloseShop});
  setBlock(true);
}

void CardGameLayer::fill() {
  PanStatisticsHelper::share()->setMainID(kPageOfPurchases);
  if (room_ < 1 || room_ > 3) room_ = 1;
  PanStatisticsHelper::share()->comeRoom(kRoomStatistics[room_ - 1]);
  setKeysEnabled(true);

  table_.emplace(room_, gold_);
  write(get("AtlasLabel_Gold"), table_->gold());
  GameScoreProxy::share()->addLabelAtlas(GameScoreProxy::ownScore(), get<DigitText>("AtlasLabel_Gold"));
  for (int seat = 0; seat < CardTable::kSeats; ++seat) seats_[seat].takePlace(root(), seat);
  hand_ = HandFan::create();
  root()->add(hand_.get(), 3);

  bool off = CardGameTool::sharedCardGameTool()->isSoundOff();
  get<CheckBox>("CheckBox_Sound")->setSelected(off);
  CardGameTool::sharedCardGameTool()->playBackgroundSound(off, true);

  mates_ = TableMates::create();
  mates_->setListener({this, &CardGameLayer::matesChanged});
  root()->add(mates_.get());
  startGameAction();
}

Widget* CardGameLayer::of(const std::string& name, int seat) const {
  std::string own = name;
  return get(own.replace(own.find("{}"), 2, kSeatNames[seat]));
}

void CardGameLayer::show(const std::string& name, bool shown) const {
  Widget* widget = get(name);
  widget->setVisible(shown);
  widget->setEnabled(shown);
}

void CardGameLayer::showBtn(Buttons buttons) {
  show("Button_Start", buttons == Buttons::Start);
  for (const char* name : {"Button_NotCall", "Button_Call1", "Button_Call2", "Button_Call3"}) {
    show(name, buttons == Buttons::Bid);
  }
  get("Label_Bid")->setVisible(buttons == Buttons::Bid);
  for (const char* name : {"Button_Pass", "Button_Prompt", "Button_Play"}) {
    show(name, buttons == Buttons::Play);
  }
  for (const char* name : {"Button_Continue", "Button_BackGame"}) show(name, buttons == Buttons::Result);
}

// The gold follows by itself, see goldChanged().
void CardGameLayer::changeNum() {
  // A spring is not known before the last card has been seen.
  bool secret = table_->state() == CardTable::State::HandOver && table_->spring() != CardTable::Spring::None;
  write(get("AtlasLabel_BaseScore"), table_->room().base);
  write(get("AtlasLabel_Multiple"), table_->multiple() / (secret ? 2 : 1));
  write(get("AtlasLabel_Alert_Gold"), std::min(table_->leaveCost(), table_->gold()));
}

void CardGameLayer::changeRemainState() {
  for (int seat : {CardTable::kRight, CardTable::kLeft}) {
    auto cards = static_cast<int64_t>(table_->hand(seat).size());
    bool known = cards > 0 && table_->state() != CardTable::State::Settled;
    known ? seats_[seat].showCount(cards) : seats_[seat].hideCount();
  }
}

void CardGameLayer::checkBoxCallback(bool off) {
  CardGameTool::sharedCardGameTool()->switchSound(!off);
}

bool CardGameLayer::isFemale(int seat) const {
  return seat == CardTable::kUser ? UserInfoHelper::share()->GetSex() == 0 : mates_->isFemale(seat);
}

void CardGameLayer::changePersonAnimate(int seat, PERSONSTATE state) {
  seats_[seat].changePersonAnimate(state, isFemale(seat), seat == table_->landlord());
}

bool CardGameLayer::mayChoose() const {
  CardTable::State state = table_->state();
  return !hangUp_ && (state == CardTable::State::Bidding || state == CardTable::State::Playing);
}

bool CardGameLayer::touchBegan(const Touch& touch) {
  if (mayChoose()) hand_->press(hand_->toLocal(touch.position));
  return true;
}

void CardGameLayer::touchMoved(const Touch& touch) {
  constexpr float kStill = 10;  // points that a finger may tremble
  if (length(touch.position - touch.start) <= kStill) return;
  if (mayChoose()) hand_->swipe(hand_->toLocal(touch.previous), hand_->toLocal(touch.position));
}

void CardGameLayer::touchEnded(const Touch&) {
  if (!hand_->lift()) return;
  SoundHelper::sharedEngine()->playEffect(kCardsMove);
  changePlayBtnState();
}

void CardGameLayer::keyPressed(Key key) {
  if (key == Key::Back) askToLeave();
}

}  // namespace KVCardGame
