#include "engine/scene/Stencil.h"

#include "engine/draw/Painter.h"

namespace engine {

Stencil* Stencil::create(Node* shape) {
  auto* stencil = make<Stencil>();
  stencil->shape_ = shape;
  return stencil;
}

void Stencil::enter() {
  Node::enter();
  if (shape_ && !shape_->isRunning()) shape_->enter();
}

void Stencil::entered() {
  Node::entered();
  if (shape_) shape_->entered();
}

void Stencil::leave() {
  if (shape_ && shape_->isRunning()) shape_->leave();
  Node::leave();
}

void Stencil::visit(Painter& painter, const Affine& parent) {
  if (!isVisible()) return;
  painter.pushSheet();
  Node::visit(painter, parent);
  painter.pushSheet();
  if (shape_) shape_->visit(painter, parent.after(toParent()));
  Texture* shape = painter.popSheet();
  painter.sheet(shape, 255, inverted_ ? Blend::CutOut : Blend::Keep);
  Texture* cut = painter.popSheet();
  painter.sheet(cut);
  painter.giveBack(shape);
  painter.giveBack(cut);
}

}  // namespace engine
