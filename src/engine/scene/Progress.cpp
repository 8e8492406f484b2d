#include "engine/scene/Progress.h"

#include <algorithm>

#include "engine/draw/Painter.h"

namespace engine {

Progress* Progress::create(const std::string& picture) {
  return create(Pictures::findOrPlaceholder(picture));
}

Progress* Progress::create(Picture* picture) {
  if (!picture) return nullptr;
  auto* progress = make<Progress>();
  progress->setPicture(picture);
  return progress;
}

Progress::Progress() {
  setAnchor({0.5f, 0.5f});
}

void Progress::setPicture(const std::string& picture) {
  setPicture(Pictures::find(picture));
}

void Progress::setPicture(Picture* picture) {
  if (!picture) return;
  picture_ = picture;
  setSize(picture->size);
}

void Progress::setPercent(float percent) {
  percent_ = std::clamp(percent, 0.0f, 100.0f);
}

void Progress::draw(Painter& painter, const Affine& local) {
  if (!picture_) return;
  painter.picture(*picture_, local, color(), opacity());
}

}  // namespace engine
