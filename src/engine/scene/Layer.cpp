#include "engine/scene/Layer.h"

#include "engine/draw/Painter.h"

namespace engine {

Layer* Layer::create() {
  return make<Layer>();
}

Layer::Layer() {
  setSize({kDesignWidth, kDesignHeight});
  setAnchor({0.5f, 0.5f});
  setPlacedByCorner(true);
}

void Layer::setTouchEnabled(bool enabled) {
  if (enabled == touchEnabled_) return;
  touchEnabled_ = enabled;
  if (enabled) {
    registerAnew();
  } else {
    Touches::remove(this);
  }
}

void Layer::setTouchPriority(int priority) {
  touchPriority_ = priority;
  registerAnew();
}

void Layer::setTouchSwallows(bool swallows) {
  touchSwallows_ = swallows;
  registerAnew();
}

void Layer::registerTouches() {
  Touches::add(this, touchPriority_, touchSwallows_);
}

void Layer::registerAnew() {
  if (touchEnabled_ && isRunning()) registerTouches();
}

void Layer::enter() {
  if (isRunning()) return;
  Node::enter();
  if (touchEnabled_ && !Touches::has(this)) registerTouches();
}

void Layer::leave() {
  Touches::remove(this);
  Node::leave();
}

ColorLayer* ColorLayer::create(Color color, uint8_t opacity) {
  ColorLayer* layer = make<ColorLayer>();
  layer->setColor(color);
  layer->setOpacity(opacity);
  return layer;
}

void ColorLayer::draw(Painter& painter, const Affine& local) {
  painter.box(Rect({}, size()), local, color(), opacity());
}

}  // namespace engine
