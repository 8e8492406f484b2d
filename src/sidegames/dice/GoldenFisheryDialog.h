#pragma once

#include <array>

#include "sidegames/dice/GoldenFisheryHelper.h"
#include "store/purchase/PayBase.h"
#include "ui/StudioLayer.h"

// The dice board, a screen of its own: a submarine hops from island to island, and what lies where it stops
// is the player's. Above them are the windows into the seas of the twenty stages, and the fish of his farm
// swim behind it all.
class GoldenFisheryDialog : public Fruit::StudioLayer, public PayBase {
 public:
  static GoldenFisheryDialog* create() { return engine::make<GoldenFisheryDialog>(); }
  // In the place of the screen that is open.
  static void open();
  GoldenFisheryDialog();

  void keyPressed(engine::Key key) override;

 private:
  void fill() override;
  void tick(float);
  void updateTopUIInfo();
  void onPaid(int);
  void goBack();
  void openFarm();
  void openHelp();
  void openStore();

  // The islands show ten cells of the ring; those behind the submarine show the next ten already.
  int windowOf(int cell) const { return cell % kIslands; }
  void updateIslands();
  void updateLevelInfo(int island);
  engine::Vec2 placeOf(int island) const;

  // A throw.
  void onShowStartDialog();
  void hidePanels();
  void chooseDie(int die);
  void chooseFace(int face);
  void playDice(int die, int face);
  void stopDiceAni();
  void startMove();
  void autoMove();
  void onMoveOver();
  void showPrize(const std::string& picture, bool isFish);
  void paySuccess(const std::string& order) override;

  // The farm's fish.
  void addFishAni(int id, int tag);
  void swim(engine::Node* fish);
  void removeFishAniByTag(int tag);

  // The stages (StageStrip.cpp).
  void openStages();
  void UpdateScollView();
  void CreateLockCell(engine::Widget* cell, int number);
  void stageOpened(int stage);
  void scrollTo(int stage);
  void chooseStage(int number);
  void claimStages();

  static constexpr int kIslands = 10;

  bool isBusy_ = false;  // the die tumbles, or the submarine hops
  std::array<engine::Weak<engine::Node>, 2> dice_;
};
