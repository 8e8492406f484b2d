#pragma once

#include "rewards/prizes/SeaPrizeInfo.h"
#include "server/CLobbyDataSink.h"
#include "ui/Dialog.h"

struct GoldFingerAnswer;

// The wheel of the gold finger, a gift for many hits: one turn, one of six prizes.
class GoldFingerZhuanPan : public Dialog, public CLobbyDataSink {
 public:
  static GoldFingerZhuanPan* create() { return engine::make<GoldFingerZhuanPan>(); }
  GoldFingerZhuanPan();

 private:
  void fill() override;
  void play();
  void refuse();
  void drawn(const GoldFingerAnswer& answer);
  void UpdateZhuanPanInfo(bool touchable);
  void ZhuanPanStart(int sector);
  void ZhuanPanOver();

  SeaPrizes won_;
};
