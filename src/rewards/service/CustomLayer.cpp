#include "rewards/service/CustomLayer.h"

CustomLayer* CustomLayer::create() {
  return engine::make<CustomLayer>();
}
