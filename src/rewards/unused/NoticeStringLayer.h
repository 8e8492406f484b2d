#pragma once

#include "ui/Dialog.h"

// Nothing in the game calls this. It is for a window that shows the game's news, and nothing else.
class NoticeStringLayer : public Dialog {
 public:
  static NoticeStringLayer* create() { return engine::make<NoticeStringLayer>(); }
  NoticeStringLayer() : Dialog("NoticeLayer.json") {}

  void leave() override;

 private:
  void fill() override;
};
