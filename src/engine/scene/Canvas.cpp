#include "engine/scene/Canvas.h"

#include <cmath>

#include "engine/draw/Window.h"

namespace engine {

Canvas* Canvas::create(float width, float height, float scale) {
  Texture* texture = Texture::createTarget(static_cast<int>(std::ceil(width * scale)),
                                           static_cast<int>(std::ceil(height * scale)));
  if (!texture) return nullptr;
  auto* picture = new Picture;
  picture->texture = texture;
  picture->size = {width * scale, height * scale};  // like all pictures it has a point for each pixel
  picture->area = {0, 0, static_cast<float>(texture->width()), static_cast<float>(texture->height())};
  auto* canvas = make<Canvas>();
  canvas->scale_ = scale;
  canvas->setPicture(picture);
  canvas->setSize({width, height});
  return canvas;
}

void Canvas::clear(Color color, uint8_t opacity) {
  Painter& painter = Window::painter();
  painter.pushTarget(picture()->texture.get(), scale_);
  painter.box({{}, picture()->size}, {}, color, opacity, Blend::Replace);
  painter.popTarget();
}

void Canvas::paint(Node* node) {
  Painter& painter = Window::painter();
  painter.pushTarget(picture()->texture.get(), scale_);
  node->visit(painter, {});
  painter.popTarget();
}

Image Canvas::pixels() const {
  Painter& painter = Window::painter();
  const Texture* texture = picture()->texture.get();
  painter.pushTarget(texture, scale_);
  Image image = Image::readBack(texture->width(), texture->height());
  painter.popTarget();
  return image;
}

bool Canvas::save(const std::string& path) const {
  return pixels().save(path);
}

}  // namespace engine
