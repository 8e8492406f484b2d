#pragma once

#include <string>
#include <vector>

#include "rewards/prizes/SeaPrizeInfo.h"
#include "store/purchase/PayBase.h"
#include "ui/StudioLayer.h"

// One thing on a shelf of the store, as the player sees it.
struct StoreCard {
  enum Look {
    kPlain,
    kSpecial,  // the day's offer, or what comes once only
    kFree,
    kLocked,  // asks for a higher level; keeps its colours, so that the player knows what to aim for
    kGone,    // can't be had now
  };

  int id = 0;  // tells the page which card was tapped
  std::string name;
  std::string picture;
  float scale = 1;
  std::vector<SeaPrizeInfo> things;  // what else is in it
  std::string small;                 // above the large text
  std::string large;                 // what the player gets
  std::string sticker;               // "x2", "-20%"
  bool isPercent = false;
  int price = 0;  // gems; 0 = the caption is on the button instead
  int oldPrice = 0;
  std::string caption;
  Look look = kPlain;
};

// A tab of the store: a shelf of cards, and a line above it that may count the time.
class StorePage : public Fruit::StudioLayer, public PayBase {
 protected:
  StorePage();

  virtual std::vector<StoreCard> cards() = 0;
  virtual void choose(int id) = 0;
  // The line above the shelf; it is asked for each second.
  virtual std::string headline() { return ""; }
  // Also each second: whether a new day or period has changed the shelf.
  virtual bool hasChanged() { return false; }
  // Called each second, too: updates the cards that show a countdown.
  virtual void countDown() {}

  void fill() override;
  void scoreFlyFinish() override {}
  void paySuccess(const std::string&) override { showCards(); }
  void showCards();
  static std::string timeLeft(int64_t seconds);

 private:
  void fillCard(engine::Widget* widget, int number);
  void tick(float);

  std::vector<StoreCard> cards_;
};
