#pragma once

#include <array>
#include <optional>

#include "cardgame/CardGameTool.h"
#include "cardgame/table/CardTable.h"
#include "cardgame/table/HandFan.h"
#include "cardgame/table/SeatView.h"
#include "cardgame/table/TableMates.h"
#include "core/Notice.h"
#include "ui/StudioLayer.h"

namespace notice {
inline Notice<int64_t> ExitSmallGame_0;  // the card table has closed; the player's gold
}

namespace KVCardGame {

// The table of the landlord game: the user sits in front, a computer player to his right and one to his left.
// They gather, are dealt cards, bid, play, and settle in gold; then comes the next hand. What happens is
// decided by CardTable; here it gets its pictures, sounds and clocks.
class CardGameLayer : public Fruit::StudioLayer {
 public:
  static constexpr int kTag = 4500;
  static constexpr int kZ = 300;
  static constexpr int kRoomStatistics[] = {304, 306, 307};
  // Seconds that a seat has for a bid, and for a turn.
  static constexpr int kBidTime = 15;
  static constexpr int kPlayTime = 25;

  static CardGameLayer* create() { return engine::make<CardGameLayer>(); }
  CardGameLayer();

  void SetTotalGold(int64_t gold) { gold_ = gold; }
  // Entered from the list of mini-games instead of the room-choice page.
  void SetGoToRoom(bool fromLauncher) { fromLauncher_ = fromLauncher; }
  void setRoom(int room) { room_ = room; }  // 1 to 3

  void leave() override;
  bool touchBegan(const engine::Touch& touch) override;
  void touchMoved(const engine::Touch& touch) override;
  void touchEnded(const engine::Touch& touch) override;
  void keyPressed(engine::Key key) override;

 private:
  enum class Buttons { None, Start, Bid, Play, Result };

  void fill() override;

  // --- The screen (CardGameLayer.cpp) ---
  engine::Widget* of(const std::string& name, int seat) const;  // "Image_Account_{}_Symbol" of that seat
  void show(const std::string& name, bool shown) const;
  void showBtn(Buttons buttons);
  void changeNum();
  void changeRemainState();
  void checkBoxCallback(bool off);
  void changePersonAnimate(int seat, PERSONSTATE state);
  bool isFemale(int seat) const;
  bool mayChoose() const;

  // --- Before the hand, and the deal (CardGameDeal.cpp) ---
  void startGameAction();
  void matesChanged(TableMates::News news, int seat);
  void start();
  void showUsualDeskWaitLater(float);
  void dealCardWaitLater(float);
  void dealAnimateTimer(float);
  void playDealSoundTimer(float);

  // --- Bidding (CardGameBidding.cpp) ---
  void callLandlordWaitLater(float);
  void startCallTimer(float);
  void showUserCallBtn();
  void pressBid(int bid);
  void passBid() { pressBid(0); }
  void callBtnAction(int bid);
  void showCallScoreWaitLater(float);
  void bidMade(int seat, int bid);
  void redeal();
  void stopCall();
  void showDiWaiterLater(float);
  void changeToLandlordWaitLater(float);
  void showCallResultWaitLater(float);

  // --- Playing (CardGamePlay.cpp) ---
  void playCardWaitLater(float);
  void playCardTimer(float);
  void offerPlay();
  void changePlayBtnState();
  void playAction();
  void pressPass();
  void passAction();
  void promptAction();
  void playCards(const CARDLIST& cards);
  void showPlayCardWaitLater(float);
  void passed(int seat);
  void played(int seat);
  void changeMessagePanelState();

  // --- Clocks, hang-up and card counter (CardGameClock.cpp) ---
  void startClock(int seat, int seconds);
  void stopClock();
  void clockTimer(float);
  void userTimer();
  void actForUser();
  void hangUp();
  void takeOver();
  void changeHungupPanelState(bool on);
  void changeCaculaterState();
  void toggleCounter();

  // --- What a play looks and sounds like (CardGameEffects.cpp) ---
  void showOutCardAnimateWaitLater();
  void darkenFaces(float);
  void shakeScreenWaitLater(float);
  void changePlayIndexWaitlater(float);
  void warnOfLastCards(int seat);
  void changeBackgroundMusicWaitLater(float);

  // --- Settlement, gold and leaving (CardGameGold.cpp) ---
  void bookHand();
  void stopPlay();
  void showAccountWaitLater(float);
  void showAccountResult();
  void collect();
  void goldChanged(int64_t change);
  void continueGameWaitLater(float);
  void continueAction();
  void nextGameWaitLater(float);
  void askToLeave();
  void stayHere();
  void backAction();
  void openStore();
  void buyGold();
  void refuseToBuy();
  void backToResult();
  void showStoreAction(bool fromNoGold);
  void hidePromptPanelWaitLater(float);
  void onPayAddScore(int amount);
  void onCloseShop();

  // --- Nothing in the game calls these (cardgame/unused/SpareScreens.cpp) ---
  void changeMarkImgState(int landlord) const;
  void changeCallImgState(bool shown) const;
  void changeIconState(bool) const {}
  bool isSuccess(int seat) const { return table_->hasWon(seat); }
  void showAccountBankerMark(bool user, bool right, bool left) const;

  int room_ = 1;
  int64_t gold_ = 0;
  bool fromLauncher_ = false;
  std::optional<CardTable> table_;

  engine::Ref<HandFan> hand_;
  engine::Ref<TableMates> mates_;
  std::array<SeatView, CardTable::kSeats> seats_;
  engine::Ref<engine::Node> deck_;
  engine::Ref<engine::Node> effect_;
  int dealt_ = 0;  // how many cards each seat has been dealt

  // Whose clock runs.
  int clockSeat_ = CardTable::kNobody;
  int clock_ = 0;           // s left
  int waited_ = 0;          // ticks of the user's turn while the game plays for him
  bool turnBegun_ = false;  // the seat whose turn it is may act
  int timeOuts_ = 0;        // of the user, since he last pressed a button
  bool hangUp_ = false;     // the user's hand is played for him
  bool counterShown_ = false;
  bool tense_ = false;  // the music of this hand
  CARDGROUPS hints_;
  size_t nextHint_ = 0;
  bool storeFromNoGold_ = false;
};

}  // namespace KVCardGame
