#pragma once

#include "server/CLobbyDataSink.h"
#include "ui/Dialog.h"

struct VipRewardAnswer;

// What each VIP level brings: its cannon, its rights and its gift, a page for each. It opens on the gift that
// waits to be taken, else on the next level.
class VipDialog : public Dialog, public CLobbyDataSink {
 public:
  static VipDialog* create() { return engine::make<VipDialog>(); }
  VipDialog();

  // Opens another level instead. Call it before the dialog is shown.
  void UpdateVipInfo(int level);

 private:
  void fill() override;
  void UpdateVipDialog();
  void InitVipPageView(int page, int level);
  void turn(int page);
  void showGift();
  void openStore();
  void purchased(int);
  void rewarded(const VipRewardAnswer&);

  int level_;
};
