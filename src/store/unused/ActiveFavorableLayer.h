#pragma once

#include "store/purchase/PayBase.h"
#include "ui/Dialog.h"

// Nothing in the game calls this: the offers of gold and skill packs side by side, as an event might show
// them.
class ActiveFavorableLayer : public Dialog, public PayBase {
 public:
  static ActiveFavorableLayer* create() { return engine::make<ActiveFavorableLayer>(); }
  ActiveFavorableLayer();

 private:
  void fill() override;
  void fillOffer(engine::Widget* button, int offer);
  void buy(int offer);
  void showVip();
  void askForHelp();
  void paySuccess(const std::string&) override;
  // After a purchase of skills, a skill pack flies instead of coins; then the dialog closes, too.
  void getSkillPackAni();
  void scoreFlyFinish() override { destroy(); }

  int bought_ = 0;  // the PayId that was ordered last
};
