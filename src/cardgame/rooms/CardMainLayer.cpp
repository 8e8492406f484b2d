#include "cardgame/rooms/CardMainLayer.h"

#include "cardgame/CardGameTool.h"
#include "cardgame/rules/CardGameLogic.h"
#include "cardgame/table/CardGameLayer.h"
#include "core/Notices.h"
#include "core/texts/FileString.h"
#include "engine/base/Scheduler.h"
#include "engine/scene/Director.h"
#include "engine/ui/CheckBox.h"
#include "engine/ui/DigitText.h"
#include "server/ServerConfig.h"
#include "server/player/UserScoreHelper.h"
#include "store/shop/StoreDialog.h"
#include "ui/numbers/GameScoreProxy.h"

using namespace engine;

namespace KVCardGame {
namespace {

constexpr const char* kRoomNames[] = {"Primary", "Middle", "Senior"};
constexpr int kRooms = 3;
constexpr float kPromptTime = 1.5f;  // s
constexpr Color kClosed = {100, 100, 100};

enum Text { kTooLittleGold = 1606, kRoomClosed = 1607 };  // kTooLittleGold - n is the text for room n

const CardGameLogic& rules = *CardGameLogic::sharedCardGameLogic();

void tint(Node* node, Color color) {
  node->setColor(color);
  for (const auto& child : node->children()) tint(child.get(), color);
}

}  // namespace

CardMainLayer::CardMainLayer() : StudioLayer("CardMain.json") {
  constexpr int kClick = 1000;
  on("Button_Start", &CardMainLayer::quickStart, kClick);
  for (const char* room : kRoomNames) on(std::string("Button_") + room, &CardMainLayer::onBtnTouch, kClick);
  on("Button_Add", &CardMainLayer::showStoreAction, kClick);
  on("Button_Back", &CardMainLayer::destroy, kClick);
  on("CheckBox_Sound", &CardMainLayer::checkBoxCallback);
  notice::ExitSmallGame_0.listen({this, &CardMainLayer::onExitSmallGame_0});
  notice::PayAddScore.listen({this, &CardMainLayer::onPayAddScore});
  notice::CloseShop.listen({this, &CardMainLayer::onCloseShop});
  setBlock(true);
}

void CardMainLayer::fill() {
  setKeysEnabled(true);
  write(get("AtlasLabel_GoldNum"), gold_);
  GameScoreProxy::share()->addLabelAtlas(GameScoreProxy::ownScore(), get<DigitText>("AtlasLabel_GoldNum"));
  changeRoomBtn();
  for (int room = 1; room <= kRooms; ++room) {
    CardTable::Room terms = CardTable(room, 0).room();
    std::string label = std::string("AtlasLabel_") + kRoomNames[room - 1];
    write(get(label + "_1"), terms.base);
    write(get(label + "_2"), terms.minimum);
  }
  showSound();
}

bool CardMainLayer::isOpen(int room) const {
  return ServerConfig::share()->getMiniGameCfg().Open_DDZ[room - 1] != 0;
}

void CardMainLayer::changeRoomBtn() {
  for (int room = 1; room <= kRooms; ++room) {
    if (!isOpen(room)) tint(get(std::string("Button_") + kRoomNames[room - 1]), kClosed);
  }
}

// Enters the highest open room that the player's gold allows.
void CardMainLayer::quickStart() {
  int room = rules.getLevel(gold_);
  while (room > 0 && !isOpen(room)) --room;
  enterRoom(room);
}

void CardMainLayer::onBtnTouch(Widget* button) {
  for (int room = 1; room <= kRooms; ++room) {
    if (button->name().ends_with(kRoomNames[room - 1])) return enterRoom(room);
  }
}

void CardMainLayer::enterRoom(int room) {
  if (child(CardGameLayer::kTag)) return;
  if (room == 0) return showStoreAction();
  if (!isOpen(room)) return changePromptPanelState(kRoomClosed);
  if (rules.getLevel(gold_) < room) return changePromptPanelState(kTooLittleGold - room);
  CardGameLayer* table = CardGameLayer::create();
  table->SetTotalGold(gold_);
  table->setRoom(room);
  add(table, CardGameLayer::kZ, CardGameLayer::kTag);
}

void CardMainLayer::changePromptPanelState(int text) {
  write(get("Label_Prompt"), FileString::getStringByID(text));
  get("Panel_Prompt")->setVisible(true);
  Scheduler::stop({this, &CardMainLayer::hidePromptWaitLater});
  Scheduler::once({this, &CardMainLayer::hidePromptWaitLater}, kPromptTime);
}

void CardMainLayer::hidePromptWaitLater(float) {
  get("Panel_Prompt")->setVisible(false);
}

void CardMainLayer::showStoreAction() {
  StoreDialog::open(StoreDialog::kGold);
}

void CardMainLayer::checkBoxCallback(bool off) {
  CardGameTool::sharedCardGameTool()->switchSound(!off);
}

void CardMainLayer::showSound() {
  bool off = CardGameTool::sharedCardGameTool()->isSoundOff();
  get<CheckBox>("CheckBox_Sound")->setSelected(off);
  CardGameTool::sharedCardGameTool()->playBackgroundSound(off, true);
}

// The table has closed, and reports how much gold the player has now.
void CardMainLayer::onExitSmallGame_0(int64_t gold) {
  gold_ = gold;
  showSound();
}

// The notice's amount isn't used: the server knows the exact gold.
void CardMainLayer::onPayAddScore(int) {
  gold_ = ownGold();
  GameScoreProxy::share()->updateScore(GameScoreProxy::ownScore(), gold_);
}

void CardMainLayer::keyPressed(Key key) {
  if (key == Key::Back) destroy();
}

void CardMainLayer::leave() {
  StudioLayer::leave();
  notice::ExitSmallGame.post();
}

}  // namespace KVCardGame
