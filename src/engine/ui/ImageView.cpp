#include "engine/ui/ImageView.h"

namespace engine {

ImageView* ImageView::create(const std::string& picture) {
  ImageView* image = make<ImageView>();
  image->setPicture(picture);
  return image;
}

void ImageView::copyTo(Widget& copy) const {
  Widget::copyTo(copy);
  static_cast<ImageView&>(copy).picture_ = picture_;
}

void ImageView::setPicture(const std::string& name) {
  picture_.set(name);
  fitTo(picture_.size());
}

void ImageView::setPicture(Picture* picture) {
  picture_.set(picture);
  fitTo(picture_.size());
}

void ImageView::draw(Painter& painter, const Affine& local) {
  picture_.draw(painter, local, size(), color(), opacity());
}

}  // namespace engine
