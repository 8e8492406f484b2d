#pragma once

#include "GameView/SmallGame/CasinoPage.h"
#include "GameView/SmallGame/dice/DiceCup.h"
#include "engine/animation/Armature.h"
#include "server/CLobbyDataSink.h"

// The monster's dice table. He shakes two dice under his cup; the player stakes a part of his gold on how
// they lie, and the cup is lifted. Then he plays on, or takes what he has and goes.
class GameMonsterView : public CasinoPage, public CLobbyDataSink {
 public:
  static GameMonsterView* create() { return engine::make<GameMonsterView>(); }
  GameMonsterView();

 private:
  enum class State { kGreeting, kShake, kBet, kOpen, kSettled };

  void fill() override;
  int64_t gold() const override { return CasinoPage::gold() - payout_; }
  bool mayLeave() const override { return state_ != State::kOpen; }
  void updateBets() override { chooseShare(share_); }

  void flagMove();
  void shakeCup();
  void SentGameStartMsg(int32_t again);
  void diceLie(const DiceAnswer& answer) { dice_ = answer.dice; }
  void shakeInTheAir();
  void slamCup();
  void letBet();
  void showBets();
  void speak(float);
  void chooseShare(int share);
  int32_t stakeOf(int share) const;
  int32_t GetUserBetScore() const { return stakeOf(share_); }
  void bet(int pick);
  void liftCup();
  void turnDie();
  void dieLies();
  void showResult();
  void offerChoice();
  void collect();

  void showHistory();
  void say(int text);

  // The monster, its friends and the table, and how they move.
  engine::Armature* figure(const char* panel) const;
  void moveDealer(const std::string& movement);
  void moved(engine::Armature* figure, engine::ArmatureEvent event, const std::string& movement);
  void beatTable();
  void moveFriends(const std::string& how);
  void shakeTable();

  State state_ = State::kGreeting;
  DiceCup::Dice dice_{1, 1};
  int shownPoints_ = 1;  // of the second die, while it still spins
  int share_ = -1;       // of the gold: a half, a quarter or an eighth; -1 until the player has chosen
  int pick_ = 0;
  int32_t stake_ = 0;
  int64_t payout_ = 0;  // of a bet that is won, though the player hasn't seen it yet
  int asked_ = 0;       // how often the monster has asked for a bet
  bool drums_ = false;  // the monster drums with his fingers while he waits
  int64_t result_ = 0;  // gold won or lost since the page was opened
};
