#pragma once

#include "ui/StudioLayer.h"

namespace engine {
class DigitText;
}

// The base of the mini-games' pages: their music, the player's name and gold, the switch for sound, the way
// to the store, and how a win is celebrated. It covers the screen below; its arrow and the back key leave it.
//
// A page's gold() returns the player's gold without the stakes on the table and without wins that are still
// being counted up. The page calls showGold() whenever that changes.
class CasinoPage : public Fruit::StudioLayer {
 public:
  void leave() override;
  void keyPressed(engine::Key key) override;

 protected:
  CasinoPage(const std::string& layout, int music, int statistics);

  void fill() override;
  virtual int64_t gold() const;
  // Called for the arrow and the back key. A player who may not leave yet is told so.
  virtual void goBack();
  virtual bool mayLeave() const { return true; }

  void showPlayer(engine::Widget* head, engine::Widget* name);
  void showGoldIn(engine::DigitText* label);
  void showGold();

  void playMusic();
  void switchSound(bool on);  // for the check box, which is ticked while sound is on
  static bool isSoundOn();

  // For usage reports: why the player went to the store.
  enum StoreReason : int { kWished = 1, kShortOfGold = 6 };
  void openStore(StoreReason reason);
  void visitStore() { openStore(kWished); }
  // Called when the player has got gold: shows which bets he can afford now.
  virtual void updateBets() {}

  // Celebrates a win, the louder the larger it is beside the stake, and returns how many seconds that takes.
  // `title` is the number of a text that replaces the usual words.
  float celebrate(int64_t win, int64_t stake, engine::Vec2 middle = {568, 320}, int title = 0);
  void shake();

 private:
  void purchased(int);
  void goldAdded();  // by a purchase, or anything else in the store

  int music_;
  int statistics_;
};
