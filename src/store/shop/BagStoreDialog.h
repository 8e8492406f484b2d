#pragma once

#include "store/StoreHelper.h"
#include "store/shop/StorePage.h"

// Bags with several things in them, each to be had once a week for VIP and medal levels, or once a day.
class BagStoreDialog : public StorePage {
 public:
  static BagStoreDialog* create(StoreHelper::Bags bags);
  explicit BagStoreDialog(StoreHelper::Bags bags);

  // The name that the player sees for a bag.
  static std::string nameOf(StoreHelper::Bags bags, int bag);
  static std::string pictureOf(StoreHelper::Bags bags, int bag);

 private:
  void fill() override;
  std::vector<StoreCard> cards() override;
  std::string headline() override;
  bool hasChanged() override;
  void choose(int bag) override;
  StoreCard cardOf(int bag) const;
  // The pop-up has sold a bag.
  void purchased(int) { showCards(); }

  StoreHelper::Bags bags_;
};
