#pragma once

#include <array>
#include <vector>

#include "server/CLobbyDataSink.h"
#include "sidegames/drill/DrillHelper.h"
#include "sidegames/drill/DrillPoint.h"
#include "ui/Dialog.h"

class Digger;

// The drill game, over the fishing room: the player taps a cell, and the machine eats its way there, down
// first. Each new cell takes one of its hit points and may hold something. When they are used up, the finds
// are shown and taken, and the next run can begin.
class DrillLayer : public Dialog, public CLobbyDataSink {
 public:
  static DrillLayer* create() { return engine::make<DrillLayer>(); }
  DrillLayer();

  void display(bool) override {}  // it covers the whole screen at once
  void destroy() override;
  void leave() override;
  void keyPressed(engine::Key key) override;

 private:
  using Cells = std::array<std::array<bool, DrillHelper::kRows>, DrillHelper::kColumns>;

  void fill() override;
  void begin();  // shows an untouched ground, and the choice of a machine
  void reset();
  void drawGezi();
  void started(const DrillAnswer& answer);
  void scoreChanged(uint16_t chair);

  void touchEventLayout(engine::Widget* field, engine::TouchEvent event);
  void checkDirection(const DrillPoint& target);
  void moveStart();
  void drillMove();
  void moveStop();

  void playDetritus(const DrillPoint& cell);
  void detritusFinish();
  void takeMarker(const DrillPoint& cell);
  void flyToBag(const DrillRewardInfo& reward);
  void subHp();
  void gameOver();
  void readQuestion(float) { hasReadQuestion_ = true; }
  void forgetBack(float) { askedForEnd_ = hasReadQuestion_ = false; }

  void updateUI();
  void updateBag();
  void touchEventUILayout(int slot);

  bool isDug(const DrillPoint& cell) const { return !cell.isGround() || dug_[cell.x][cell.y]; }
  static int markerTag(const DrillPoint& cell) { return cell.x * DrillHelper::kRows + cell.y; }

  engine::Ref<engine::Node> ground_;  // what changes from run to run
  engine::Weak<Digger> digger_;
  bool ready_ = false;  // the machine waits for the next tap
  DrillPoint cell_;
  std::vector<DrillDirection> path_;
  size_t step_ = 0;  // the next one in the path
  Cells dug_{};
  int hitPoints_ = 0;
  bool askedForEnd_ = false;
  bool hasReadQuestion_ = false;
};
