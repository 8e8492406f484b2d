#include "core/Notice.h"

#include "engine/scene/Node.h"

bool isThere(const engine::Object& listener) {
  auto* node = dynamic_cast<const engine::Node*>(&listener);
  return !node || node->isRunning();
}
