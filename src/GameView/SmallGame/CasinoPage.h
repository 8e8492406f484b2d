#pragma once

#include "ui/StudioLayer.h"

namespace engine {
class DigitText;
}

// The ground of the mini-games' pages: their music, the player's name and gold, the switch for sound, the way
// to the store, and how a win is celebrated. It covers the screen below; its arrow and the back key leave it.
//
// A page says in gold() what the player still has when stakes that lie on the table, and wins that are being
// counted, are left out, and calls showGold() whenever that changes.
class CasinoPage : public Fruit::StudioLayer {
 public:
  void leave() override;
  void keyPressed(engine::Key key) override;

 protected:
  CasinoPage(const std::string& layout, int music, int statistics);

  void fill() override;
  virtual int64_t gold() const;
  // The arrow, and the back key. Who may not leave yet is told so.
  virtual void goBack();
  virtual bool mayLeave() const { return true; }

  void showPlayer(engine::Widget* head, engine::Widget* name);
  void showGoldIn(engine::DigitText* label);
  void showGold();

  void playMusic();
  void switchSound(bool on);  // for the check box, whose mark says that it is on
  static bool isSoundOn();

  // For usage reports: the player wanted to, or he was short of gold.
  enum StoreReason : int { kWished = 1, kShortOfGold = 6 };
  void openStore(StoreReason reason);
  void visitStore() { openStore(kWished); }
  // Shows anew what may be bet: the gold has grown.
  virtual void updateBets() {}

  // A feast for a win, the larger the more times the stake it is; answers how many seconds it lasts. `title`
  // is the number of a text, if it isn't to have the usual words.
  float celebrate(int64_t win, int64_t stake, engine::Vec2 middle = {568, 320}, int title = 0);
  void shake();

 private:
  void purchased(int);
  void goldAdded();  // by a purchase, or anything else in the store

  int music_;
  int statistics_;
};
