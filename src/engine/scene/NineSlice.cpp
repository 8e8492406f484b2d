#include "engine/scene/NineSlice.h"

#include <algorithm>

#include "engine/draw/Painter.h"

namespace engine {
namespace {

// Where the three slices of one side begin and end: in the picture, and in the box it fills.
struct Cuts {
  float from[4];
  float to[4];
};

// In a box too small for both corners they shrink alike.
Cuts cut(float pictureLength, float start, float length, float boxLength) {
  float rest = pictureLength - start - length;
  float shrink = start + rest > boxLength ? boxLength / (start + rest) : 1;
  return {{0, start, start + length, pictureLength},
          {0, start * shrink, boxLength - rest * shrink, boxLength}};
}

}  // namespace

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
  Cuts x = cut(whole.width, middle.x, middle.width, size().width);
  Cuts y = cut(whole.height, middle.y, middle.height, size().height);
  for (int row = 0; row < 3; ++row) {
    for (int column = 0; column < 3; ++column) {
      Rect from = {x.from[column], y.from[row], x.from[column + 1] - x.from[column],
                   y.from[row + 1] - y.from[row]};
      Rect to = {x.to[column], y.to[row], x.to[column + 1] - x.to[column], y.to[row + 1] - y.to[row]};
      painter.part(*picture_, from, to, local, color(), opacity());
    }
  }
}

}  // namespace engine
