#pragma once

#include "ui/Dialog.h"

// The rules of the fight against the bosses. All texts are in the layout.
class BossGameInfo : public Dialog {
 public:
  static BossGameInfo* create() { return engine::make<BossGameInfo>(); }
  BossGameInfo() : Dialog("BossGameInfo.json") {}
};
