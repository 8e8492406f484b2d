#pragma once

#include "store/purchase/PayBase.h"
#include "ui/Dialog.h"

// Signing in for the latest day that was missed: it comes with either of two packs of gold.
class RetroActiveLayer : public Dialog, public PayBase {
 public:
  static RetroActiveLayer* create() { return engine::make<RetroActiveLayer>(); }
  RetroActiveLayer();

 private:
  void fill() override;
  void buy(int pack);
  void paySuccess(const std::string& order) override;
  void scoreFlyFinish() override { destroy(); }

  bool bought_ = false;
};
