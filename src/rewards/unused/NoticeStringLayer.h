#pragma once

#include "ui/Dialog.h"

// Nothing in the game calls this. It is for the game's news, and nothing beside them.
class NoticeStringLayer : public Dialog {
 public:
  static NoticeStringLayer* create() { return engine::make<NoticeStringLayer>(); }
  NoticeStringLayer() : Dialog("NoticeLayer.json") {}

  void leave() override;

 private:
  void fill() override;
};
