#pragma once

#include <set>

#include "store/shop/FreeBag.h"
#include "store/shop/StorePage.h"

// The store's page of today's offers: free bags at certain hours, the pack that everybody can have once, and
// gold bags with twice the gold, each once in two days.
class LimitTimeStoreDialog : public StorePage {
 public:
  static LimitTimeStoreDialog* create() { return engine::make<LimitTimeStoreDialog>(); }
  LimitTimeStoreDialog();

 private:
  void fill() override;
  std::vector<StoreCard> cards() override;
  std::string headline() override;
  bool hasChanged() override;
  void countDown() override;
  void choose(int id) override;
  void paySuccess(const std::string& order) override;

  StoreCard freeBag(int bag) const;
  StoreCard firstPack() const;
  StoreCard goldBag(int bag) const;
  void taken(const FreeBagAnswer& answer);
  void purchased(int) { showCards(); }

  bool hasFirstPack_ = false;
  int bought_ = 0;      // the gold bag that was ordered last
  std::set<int> last_;  // cards that come after all others
  int changes_ = 0;     // what InitializeLimitStore() returned last
};
