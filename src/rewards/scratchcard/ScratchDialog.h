#pragma once

#include "engine/scene/Canvas.h"
#include "engine/scene/Drawing.h"
#include "ui/Dialog.h"

// The scratch card: the player rubs the silver away with a finger, and once enough of it is gone, what lies
// below is his. The prize is owed from the moment that the card is offered.
class ScratchDialog : public Dialog {
 public:
  static ScratchDialog* create() { return engine::make<ScratchDialog>(); }
  ScratchDialog() : Dialog("ScratchDialog.json") {}
  static void registerWords();

  void SetPrize(int gold);  // 0 = better luck next time

  void leave() override;
  bool touchBegan(const engine::Touch& touch) override;
  void touchMoved(const engine::Touch& touch) override;
  void touchEnded(const engine::Touch& touch) override;

 private:
  void fill() override;
  void showPrize();
  void UpdateInfo();
  void rub(engine::Vec2 from, engine::Vec2 to);
  // How many points of silver are left.
  int covered() const;
  void reveal();
  void closeByItself(float) { destroy(); }

  int prize_ = 0;
  bool isRevealed_ = false;
  engine::Weak<engine::Canvas> silver_;
  engine::Ref<engine::Drawing> finger_;
};
