#pragma once

#include "store/shop/StorePage.h"

// The store's gold, for gems. One pack is cheaper each day.
class GoldStoreDialog : public StorePage {
 public:
  static GoldStoreDialog* create() { return engine::make<GoldStoreDialog>(); }

 private:
  void fill() override;
  std::vector<StoreCard> cards() override;
  std::string headline() override;
  bool hasChanged() override;
  void choose(int offer) override;
};
