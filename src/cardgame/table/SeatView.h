#pragma once

#include <string>

#include "cardgame/CardGameTool.h"
#include "cardgame/rules/Cards.h"
#include "engine/ui/Widget.h"

namespace KVCardGame {

// A seat of the card table as one sees it: who sits there, what he says, his clock, how many cards he holds
// and what he has played.
class SeatView {
 public:
  void takePlace(engine::Widget* table, int seat);

  void changePersonAnimate(PERSONSTATE state, bool female, bool landlord);
  void clearFigure();
  void showMark(bool landlord) const;

  void sayReady() const;
  void sayBid(const std::string& bid) const;
  void sayPass() const;
  void hush() const;

  void showClock(int seconds) const;
  void hurryClock() const;
  void hideClock() const;

  // The cards that he throws onto the table, and what he still holds when the hand is over.
  void layCards(const CARDLIST& cards) const;
  void showRemainCards(const CARDLIST& cards) const;
  // Takes away what he has played, or that he has passed.
  void clearPreCardMsg() const;
  void showCount(int64_t cards) const;
  void hideCount() const;
  // Lights the lamp that warns of a player with only one or two cards left.
  void showAlertAnimate();
  void clearAlert();

 private:
  // "Image_Clock_{}" of this seat. The user has no card count, and no name.
  engine::Widget* get(const std::string& name) const;
  void showName(bool shown) const;

  int seat_ = 0;
  engine::Widget* table_ = nullptr;
  engine::Ref<engine::Node> cards_;
  engine::Ref<engine::Armature> figure_;
  engine::Ref<engine::Armature> alert_;
};

}  // namespace KVCardGame
