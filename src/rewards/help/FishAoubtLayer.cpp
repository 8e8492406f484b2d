#include "rewards/help/FishAoubtLayer.h"

FishAoubtLayer* FishAoubtLayer::create() {
  return engine::make<FishAoubtLayer>();
}
