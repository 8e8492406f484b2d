#pragma once

#include <string>

#include "engine/draw/Painter.h"
#include "engine/scene/Node.h"

namespace engine {

// Groups nodes under one z-order and, if wished, one way of blending.
class Batch : public Node {
 public:
  // The arguments only say which picture the game expects in the batch, and how often; they limit nothing.
  static Batch* create(const std::string& picture, int capacity = 29);

  // The blend mode of everything in the batch.
  void setBlend(Blend blend);

  void visit(Painter& painter, const Affine& parent) override;

 private:
  Blend blend_ = Blend::Normal;
  bool blends_ = false;
};

}  // namespace engine
