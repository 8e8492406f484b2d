#include "rewards/help/FishAoubtLayer.h"

#include "ui/PopDialog.h"

FishAoubtLayer* FishAoubtLayer::create() {
  return engine::make<FishAoubtLayer>();
}

void FishAoubtLayer::enter() {
  Dialog::enter();
  PopDialog::createSimpleMsg("This page opens soon");
  removeFromParent();
}
