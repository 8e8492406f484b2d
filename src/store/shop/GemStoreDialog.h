#pragma once

#include "store/shop/StorePage.h"

// The store's gems: seven packs, paid with money in the phone's shop. The first purchase of the larger ones
// is doubled.
class GemStoreDialog : public StorePage {
 public:
  static GemStoreDialog* create() { return engine::make<GemStoreDialog>(); }

 private:
  std::vector<StoreCard> cards() override;
  std::string headline() override;
  void choose(int pack) override;
  void paySuccessHW(const std::string&) override { showCards(); }
};
