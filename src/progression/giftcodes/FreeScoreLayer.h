#pragma once

#include <string>

#include "progression/giftcodes/GiftCodeDialog.h"

// Three ways to gold for nothing, a tab each: sharing the game, today's holiday, a gift code.
class FreeScoreLayer : public GiftCodeDialog {
 public:
  static FreeScoreLayer* create() { return engine::make<FreeScoreLayer>(); }
  FreeScoreLayer();

  int onLobbyDataEvent(uint16_t id, const void* data, uint16_t size) override;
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
  void receiveCode();
};
