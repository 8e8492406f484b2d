#pragma once

#include "server/CLobbyDataSink.h"
#include "ui/Dialog.h"

// The wheel of the gold finger, a gift for many hits: one turn, one of six prizes.
class GoldFingerZhuanPan : public Dialog, public CLobbyDataSink {
 public:
  static GoldFingerZhuanPan* create() { return engine::make<GoldFingerZhuanPan>(); }
  GoldFingerZhuanPan();

  void leave() override;
  int onLobbyDataEvent(uint16_t id, const void* data, uint16_t size) override;

 private:
  void fill() override;
  void play();
  void UpdateZhuanPanInfo(bool touchable);
  void ZhuanPanStart(int sector);
  void ZhuanPanOver();

  int offset_ = 0;  // degrees, at which the wheel has stopped
  int result_ = 0;
  int gold_ = 0;
};
