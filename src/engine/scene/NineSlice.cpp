#include "engine/scene/NineSlice.h"

#include "engine/draw/Sliced.h"

namespace engine {

NineSlice* NineSlice::create(const std::string& picture, const Rect& middle) {
  return create(Pictures::findOrPlaceholder(picture), middle);
}

NineSlice* NineSlice::create(Picture* picture, const Rect& middle) {
  if (!picture) return nullptr;
  auto* frame = make<NineSlice>();
  frame->setPicture(picture);
  frame->setMiddle(middle);
  frame->setSize(picture->size);
  return frame;
}

NineSlice::NineSlice() {
  setAnchor({0.5f, 0.5f});
}

void NineSlice::setPicture(const std::string& picture) {
  setPicture(Pictures::find(picture));
}

void NineSlice::setPicture(Picture* picture) {
  if (picture) picture_ = picture;
}

void NineSlice::draw(Painter& painter, const Affine& local) {
  if (!picture_) return;
  Size whole = picture_->size;
  Rect middle = middle_;
  if (middle.width <= 0 || middle.height <= 0)
    middle = {whole.width / 3, whole.height / 3, whole.width / 3, whole.height / 3};
  Sliced{*picture_, middle, size()}.draw(painter, local, color(), opacity());
}

}  // namespace engine
