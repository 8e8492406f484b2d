#pragma once

#include "server/CLobbyDataSink.h"
#include "ui/Dialog.h"

struct SignInAnswer;
struct VipRewardAnswer;

// One large prize, and the button that takes it: for signing in on many days of a month, or for a VIP level.
class TotalSignLayer : public Dialog, public CLobbyDataSink {
 public:
  static TotalSignLayer* create() { return engine::make<TotalSignLayer>(); }
  TotalSignLayer();

  enum ShowDex { kHalfMonth = 0, kWholeMonth = 1, kVipLevel = 2 };
  void SetShowDex(int dex) { dex_ = dex; }
  void SetVipGiftDex(int level) { vipLevel_ = level; }

 private:
  void fill() override;
  void showPrize(int gold, const char* picture, int count, bool canBeTaken);
  void take();
  void signedIn(const SignInAnswer&);
  void rewarded(const VipRewardAnswer& answer);

  int dex_ = kHalfMonth;
  int vipLevel_ = 1;
};
