#include "engine/scene/Batch.h"

namespace engine {

Batch* Batch::create(const std::string&, int) {
  return make<Batch>();
}

void Batch::setBlend(Blend blend) {
  blend_ = blend;
  blends_ = true;
}

void Batch::visit(Painter& painter, const Affine& parent) {
  if (blends_) painter.pushBlend(blend_);
  Node::visit(painter, parent);
  if (blends_) painter.popBlend();
}

}  // namespace engine
