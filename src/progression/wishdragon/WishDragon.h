#pragma once

#include "progression/wishdragon/WishDragonHelper.h"
#include "ui/Dialog.h"

// The wish dragon rises over the sea: first to say that it is near, later to grant a wish.
class WishDragon : public Dialog {
 public:
  static WishDragon* create() { return engine::make<WishDragon>(); }
  WishDragon() : Dialog("WishDragon.json") {}

  enum ShowDex { kIsNear = 0, kGrants = 1 };
  void SetShowDex(int dex) { dex_ = dex; }
  void SetPrizeInfo(const WishDragonAnswer& wish) { wish_ = wish; }

  void leave() override;

  // --- Nothing in the game calls these (progression/unused/SpareDragon.cpp) ---

  // The dragon shrinks, dives and is gone.
  void PlayWishDragonAni_Start();
  void Ani_StartFinish() { removeFromParent(); }
  // The dragon says what kind of thing it will grant; or that there is one more wish.
  void TaskInfo1();
  void TaskInfo2();

 private:
  void fill() override;
  void TaskInfoFinish(float);

  int dex_ = kIsNear;
  WishDragonAnswer wish_;
};
