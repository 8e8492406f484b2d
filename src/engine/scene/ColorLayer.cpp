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
  if (opacity() == 0) return;
  auto shaded = [this](uint8_t part) { return static_cast<uint8_t>(part * opacity() / 255); };
  Color shade{shaded(color().red), shaded(color().green), shaded(color().blue)};
  auto corner = [&](float x, float y) { return Vertex{local.apply({x, y}), {}, shade, opacity()}; };
  auto [width, height] = size();
  painter.quad(nullptr, {corner(0, 0), corner(width, 0), corner(width, height), corner(0, height)});
}

}  // namespace engine
