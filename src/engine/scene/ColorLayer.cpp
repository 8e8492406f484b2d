#include "engine/draw/Painter.h"
#include "engine/scene/Layer.h"

namespace engine {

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
