// The bets on the fruit ring's eight slots: units, what a unit costs, and repeated bets.

#include <iterator>

#include "GameView/SmallGame/fruit/MainGameLayer.h"
#include "GameView/SmallGame/fruit/Texts.h"
#include "core/SoundHelper.h"
#include "core/texts/FileString.h"
#include "core/texts/Texts.h"
#include "engine/action/Action.h"
#include "engine/base/Scheduler.h"
#include "ui/PopDialog.h"

using namespace engine;

namespace Fruit {
namespace {

constexpr int kFirstSlotSound = 701;  // one for each slot

// A finger that stays on a slot lays one unit after the other.
constexpr float kHoldTime = 0.3f;  // s until it begins
constexpr float kHoldPace = 0.05f;

}  // namespace

// The finger on a slot: a tap is one unit, laid when it lifts.
void MainGameLayer::touchSlot(Widget* button, TouchEvent event) {
  if (event == TouchEvent::Moved) return;
  int slot = button->name().back() - '0';
  Scheduler::stop({this, &MainGameLayer::holdSlot});
  if (!mayBet()) return;
  if (event == TouchEvent::Began) {
    heldSlot_ = slot;
    Scheduler::every({this, &MainGameLayer::holdSlot}, kHoldTime);
  } else if (event == TouchEvent::Ended) {
    SoundHelper::sharedEngine()->playEffect(kFirstSlotSound + slot);
    if (!addUnit(slot) && bets_[slot] < kMostUnits) openStore(kShortOfGold);
  }
}

void MainGameLayer::holdSlot(float) {
  if (mayBet() && addUnit(heldSlot_)) return Scheduler::every({this, &MainGameLayer::holdSlot}, kHoldPace);
  Scheduler::stop({this, &MainGameLayer::holdSlot});
}

bool MainGameLayer::addUnit(int slot) {
  if (bets_[slot] >= kMostUnits || gold() < rules_->getBetRatio()) return false;
  Bets bets = bets_;
  ++bets[slot];
  setBets(bets);
  return true;
}

void MainGameLayer::setBets(const Bets& bets) {
  bets_ = bets;
  for (int slot = 0; slot < kSlots; ++slot) {
    write(get("AtlasLabel_{}", slot), bets[slot]);
    get("Image_units{}", slot)->setVisible(bets[slot] > 0);
  }
  if (!staked_) showGold();
}

void MainGameLayer::repeatBets() {
  if (lastBets_ == Bets{}) {
    if (bets_ == Bets{}) PopDialog::say(text::kBetFirst);
    return;
  }
  // The units that lie on the table are given back first.
  if (gold() + rules_->getBetGold(bets_) < rules_->getBetGold(lastBets_)) return openStore(kShortOfGold);
  setBets(lastBets_);
}

void MainGameLayer::toggleAuto() {
  if (auto_) {
    stopAuto();
    if (phase_ == Phase::kSettling) setBets({});
  } else if (bets_ == Bets{}) {
    PopDialog::say(text::kBetFirst);
  } else {
    auto_ = true;
    write(get("Button_hungUp"), FileString::getStringByID(text::kStop));
    setPhase(phase_);
  }
}

void MainGameLayer::stopAuto() {
  auto_ = false;
  write(get("Button_hungUp"), FileString::getStringByID(text::kAuto));
  setPhase(phase_);
}

// When automatic play runs short of gold, it tries the cheapest units before it gives up.
bool MainGameLayer::stakeAgain() {
  if (gold() >= 0) return true;
  rules_->saveBetRatio(kRatios[0]);
  showRatio();
  if (gold() >= 0) return true;
  openStore(kShortOfGold);
  setBets({});
  return false;
}

void MainGameLayer::openRatios() {
  if (!mayBet()) return;
  showRatios(true);
  Widget* panel = get("Panel_ratios");
  panel->setScale(1, 0);
  panel->run(easeBackOut(scaleTo(0.2f, 1, 1)));
}

void MainGameLayer::showRatios(bool shown) {
  get("Panel_ratios")->setVisible(shown);
  for (int i = 0; i < static_cast<int>(std::size(kRatios)); ++i)
    get("Button_ratio{}", i)->setTouchable(shown);
}

// The units on the table take the new price, if the gold allows it.
void MainGameLayer::chooseRatio(int index) {
  showRatios(false);
  if (!mayBet()) return;
  int before = rules_->getBetRatio();
  rules_->saveBetRatio(kRatios[index]);
  if (gold() < 0) {
    rules_->saveBetRatio(before);
    openStore(kShortOfGold);
  }
  showRatio();
  showGold();
}

void MainGameLayer::showRatio() {
  write(get("AtlasLabel_ratio"), rules_->getBetRatio());
}

}  // namespace Fruit
