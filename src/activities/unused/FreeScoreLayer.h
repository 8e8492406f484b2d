#pragma once

#include <string>

#include "progression/unused/GiftCodeDialog.h"

struct GoldAndExperience;

// Nothing in the game calls this. It is for three ways to get free gold, a tab each: sharing the game,
// today's holiday, a gift code.
class FreeScoreLayer : public GiftCodeDialog {
 public:
  static FreeScoreLayer* create() { return engine::make<FreeScoreLayer>(); }
  FreeScoreLayer();

  void leave() override;

 private:
  enum Panel { kShare, kHoliday, kGift };

  void fill() override;
  void InitPanel(Panel panel);
  void showShare();
  void showHoliday();
  void showGift() { InitPanel(kGift); }

  void UpdateShareScore();
  void shareWithFriend();
  void shareWithAll();
  void jniCallback(int command, const std::string& text);

  void UpdateHolidayInfo();
  void takeHolidayGift();
  void holidayPaid(const GoldAndExperience& gift);
  void receiveCode();
};
