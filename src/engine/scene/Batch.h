#pragma once

#include <string>

#include "engine/draw/Painter.h"
#include "engine/scene/Node.h"

namespace engine {

// Groups nodes under one z-order and, if wished, one way of blending.
class Batch : public Node {
 public:
  // The names say what the game expects to hang in it; they limit nothing.
  static Batch* create(const std::string& picture, int capacity = 29);

  // For all that hangs in it.
  void setBlend(Blend blend);

  void visit(Painter& painter, const Affine& parent) override;

 private:
  Blend blend_ = Blend::Normal;
  bool blends_ = false;
};

}  // namespace engine
