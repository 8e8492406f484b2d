#pragma once

#include "engine/scene/Node.h"

namespace engine {

// Shows its children only where a shape is, or, inverted, only where it is not. The shape is any node; its
// alpha counts, so soft edges stay soft. It is placed like a child, runs its actions, and is not seen itself.
class Stencil : public Node {
 public:
  static Stencil* create(Node* shape);

  Node* shape() const { return shape_.get(); }
  void setInverted(bool inverted) { inverted_ = inverted; }

  void enter() override;
  void entered() override;
  void leave() override;
  void visit(Painter& painter, const Affine& parent) override;

 private:
  Ref<Node> shape_;
  bool inverted_ = false;
};

}  // namespace engine
