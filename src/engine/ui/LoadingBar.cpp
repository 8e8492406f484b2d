#include "engine/ui/LoadingBar.h"

#include "engine/base/Text.h"

namespace engine {

LoadingBar* LoadingBar::create(const std::string& picture, int percent) {
  LoadingBar* bar = make<LoadingBar>();
  bar->setPicture(picture);
  bar->setPercent(percent);
  return bar;
}

void LoadingBar::copyTo(Widget& copy) const {
  Widget::copyTo(copy);
  LoadingBar& bar = static_cast<LoadingBar&>(copy);
  bar.picture_ = picture_;
  bar.percent_ = percent_;
  bar.fromRight_ = fromRight_;
}

void LoadingBar::setPercent(int percent) {
  if (percent >= 0 && percent <= 100) percent_ = percent;
}

void LoadingBar::setPicture(const std::string& name) {
  picture_.set(name);
  fitTo(picture_.size());
}

std::string LoadingBar::shownText() const {
  return format("%d%%", percent_);
}

void LoadingBar::draw(Painter& painter, const Affine& local) {
  float width = size().width;
  float filled = width * percent_ / 100;
  float left = fromRight_ ? width - filled : 0;
  picture_.drawColumns(painter, local, size(), color(), opacity(), left, left + filled);
}

}  // namespace engine
