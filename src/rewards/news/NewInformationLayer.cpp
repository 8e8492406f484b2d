#include "rewards/news/NewInformationLayer.h"

NewInformationLayer* NewInformationLayer::create() {
  return engine::make<NewInformationLayer>();
}

void NewInformationLayer::enter() {
  Dialog::enter();
  removeFromParent();
}
