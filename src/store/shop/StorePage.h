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
    kLocked,  // for later: it keeps its colours, so that one knows what to aim for
    kGone,    // can't be had now
  };

  int id = 0;  // goes back to the page when it is tapped
  std::string name;
  std::string picture;
  float scale = 1;
  std::vector<SeaPrizeInfo> things;  // what else is in it
  std::string small;                 // above the large text
  std::string large;                 // what one gets
  std::string sticker;               // "x2", "-20%"
  bool isPercent = false;
  int price = 0;  // gems; without one the caption stands on the button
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
  // And for cards that count the time.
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
