#include "engine/scene/Sprite.h"

namespace engine {

Sprite* Sprite::create(const std::string& picture) {
  return make<Sprite>(Pictures::findOrPlaceholder(picture));
}

Sprite* Sprite::create(Picture* picture) {
  return make<Sprite>(picture);
}

Sprite* Sprite::create() {
  return make<Sprite>();
}

Sprite::Sprite() {
  setAnchor({0.5f, 0.5f});
}

bool Sprite::init(Picture* picture) {
  if (!picture) return false;
  setPicture(picture);
  return true;
}

void Sprite::setPicture(const std::string& name) {
  if (Picture* picture = Pictures::find(name)) setPicture(picture);
}

void Sprite::setPicture(Picture* picture) {
  if (!picture) return;
  picture_ = picture;
  part_ = {};
  setSize(picture->size);
}

bool Sprite::showsPlaceholder() const {
  return picture_ && picture_->isPlaceholder;
}

void Sprite::setPart(const Rect& part) {
  part_ = part;
  setSize({part.width, part.height});
}

void Sprite::setFlipped(bool x, bool y) {
  flippedX_ = x;
  flippedY_ = y;
}

void Sprite::draw(Painter& painter, const Affine& local) {
  if (!picture_) return;
  Rect from = part_.width > 0 ? part_ : Rect({}, picture_->size);
  // A flipped picture is stretched backwards over the same box.
  Rect to = {flippedX_ ? size().width : 0, flippedY_ ? size().height : 0,
             flippedX_ ? -size().width : size().width, flippedY_ ? -size().height : size().height};
  painter.part(*picture_, from, to, local, color(), opacity(), blend_);
}

}  // namespace engine
