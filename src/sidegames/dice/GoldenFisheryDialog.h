#pragma once

#include <array>

#include "sidegames/dice/GoldenFisheryHelper.h"
#include "store/purchase/PayBase.h"
#include "ui/StudioLayer.h"

class BoardSea;

// The dice board, a screen of its own: a submarine hops from island to island, and the player gets the prize
// of the island where it stops. Above them are the windows into the seas of the twenty stages (TollLayer),
// and the fish of his farm swim behind it all (BoardSea).
class GoldenFisheryDialog : public Fruit::StudioLayer, public PayBase {
 public:
  static GoldenFisheryDialog* create() { return engine::make<GoldenFisheryDialog>(); }
  // Replaces the screen that is open.
  static void open();
  GoldenFisheryDialog();

  void keyPressed(engine::Key key) override;

 private:
  void fill() override;
  void updateVITCount(float);
  void updateTopUIInfo();
  void updateUserInfo();
  void onPaid(int);
  void goBack();
  void openProfile();
  void openFarm();
  void openHelp();
  void openFreeGold();
  void openStore();

  // The islands show ten cells of the ring. An island that the submarine has passed shows its next cell
  // already.
  int windowOf(int cell) const { return cell % kIslands; }
  void updateIslands();
  void updateLevelInfo(int island);
  engine::Vec2 placeOf(int island) const;

  // A throw.
  void onShowStartDialog();
  void showPanel(const std::string& name);  // one at a time; "" = none
  void hidePanels() { showPanel(""); }
  void chooseDie(int die);
  void chooseFace(int face);
  void throwChosen();
  void playDice(int die, int face);
  void stopDiceAni();
  void startMove();
  void autoMove();
  void onMoveOver();
  void showPrize(const std::string& picture, bool isFish);
  void paySuccess(const std::string& order) override;

  void showLevelUp();
  void onLevelUpOver();

  static constexpr int kIslands = 10;

  BoardSea* sea_;
  bool isBusy_ = false;  // the die tumbles, the submarine hops, or a new level is celebrated
  int m_iDiceDex = 0;    // the face that the player has chosen, 0 to 5
  std::array<engine::Weak<engine::Node>, 2> dice_;
};
