#pragma once

#include "cardgame/table/CardTable.h"
#include "ui/StudioLayer.h"

namespace KVCardGame {

// The entrance of the landlord game: three rooms that play for more and more gold, each for those who have
// enough of it. The table opens over this page.
class CardMainLayer : public Fruit::StudioLayer {
 public:
  static constexpr int kTag = 4400;
  static constexpr int kZ = 300;

  static CardMainLayer* create() { return engine::make<CardMainLayer>(); }
  CardMainLayer();

  void SetMainTotalGold(int64_t gold) { gold_ = gold; }

  void leave() override;
  void keyPressed(engine::Key key) override;

 private:
  void fill() override;
  void quickStart();
  void onBtnTouch(engine::Widget* button);  // of a room
  void enterRoom(int room);                 // 1 to 3; 0 = too little gold for any: opens the store
  bool isOpen(int room) const;
  void changeRoomBtn();
  void changePromptPanelState(int text);
  void hidePromptWaitLater(float);
  void showStoreAction();
  void checkBoxCallback(bool off);
  void showSound();
  void onExitSmallGame_0(int64_t gold);
  void onPayAddScore(int amount);
  void onCloseShop() { onPayAddScore(0); }

  // --- Nothing in the game calls these (cardgame/unused/SpareScreens.cpp) ---

  // A figure stands before one of the rooms, 0 to 2, or in the middle.
  void showPersonAnimate(int room);
  void showCardPlayerStoreAction() {}

  int64_t gold_ = 0;
};

}  // namespace KVCardGame
