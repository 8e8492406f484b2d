#pragma once

#include "ui/Dialog.h"

// All the ways to get free gold, a tab each: sign-in, relief, gift codes, sharing, and updating the game. A
// red dot says where something waits.
class FreeGoldDialog : public Dialog {
 public:
  static FreeGoldDialog* create() { return engine::make<FreeGoldDialog>(); }
  FreeGoldDialog();
  static void registerWords();

  void SetUIGameLayer(engine::Node*) {}  // the dialog doesn't need the room's display

 private:
  enum Tab { kSignIn = 0, kRelief = 1, kGiftCode = 2, kShare = 3, kUpdate = 5 };

  void fill() override;
  void offerTab(bool offered, const char* button, void (FreeGoldDialog::*show)());
  void showDots();
  void ShowWigdet(int tab);
  void UpdateBtnStatus(int tab);
  LayoutLayer* makePage(int tab);
  void showSignIn() { ShowWigdet(kSignIn); }
  void showRelief() { ShowWigdet(kRelief); }
  void showGiftCode() { ShowWigdet(kGiftCode); }
  void showShare() { ShowWigdet(kShare); }
  void showUpdate() { ShowWigdet(kUpdate); }

  int tab_;
  engine::Weak<LayoutLayer> page_;
};
