#pragma once

#include "core/saved/StateFile.h"
#include "store/purchase/PayBase.h"
#include "ui/Dialog.h"

// Nothing in the game calls this: two of the store's gold bags for today, the smallest and one that the day
// draws, each to be had once.
class FavorableLayer : public Dialog, public PayBase {
 public:
  static FavorableLayer* create() { return engine::make<FavorableLayer>(); }
  FavorableLayer();

  // Sets whether the bag on a side counts as bought today.
  static void SetFavorable1(bool bought) { today().bought[0] = bought; }
  static void SetFavorable2(bool bought) { today().bought[1] = bought; }
  // The part of the day: 0 to noon, 1 to five, 2 to nine, 3 to midnight.
  static int getTimeArea(int64_t time);

 private:
  static constexpr int kSides = 2;

  // Today's two bags, and which of them were bought.
  struct Today {
    int32_t time = 0;  // of the draw; 0 = never
    int32_t bags[kSides] = {0, 1};
    bool bought[kSides] = {};
    StateFile file;
    Today();
    void draw();
  };
  static Today& today();

  void fill() override;
  void buy(int side);
  void paySuccess(const std::string& order) override;
  void scoreFlyFinish() override { destroy(); }

  int side_ = 0;  // the side that was ordered last
};
