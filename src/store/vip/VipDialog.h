#pragma once

#include "ui/SocketSink.h"
#include "ui/SoonDialog.h"

// What each VIP level brings.
class VipDialog : public SoonDialog {
 public:
  static VipDialog* create() { return engine::make<VipDialog>(); }
  void setSocketSink(SocketSink*) {}
  void UpdateVipInfo(int) {}  // the level to show
};
