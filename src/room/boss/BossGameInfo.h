#pragma once

#include "ui/Dialog.h"

// How the fight against the bosses goes; the layout says it all.
class BossGameInfo : public Dialog {
 public:
  static BossGameInfo* create() { return engine::make<BossGameInfo>(); }
  BossGameInfo() : Dialog("BossGameInfo.json") {}
};
