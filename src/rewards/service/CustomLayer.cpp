#include "rewards/service/CustomLayer.h"

#include "ui/PopDialog.h"

CustomLayer* CustomLayer::create() {
  return engine::make<CustomLayer>();
}

void CustomLayer::enter() {
  Dialog::enter();
  PopDialog::createSimpleMsg("This page opens soon");
  removeFromParent();
}
