#include "engine/ui/Panel.h"

namespace engine {

Panel* Panel::create(Size size) {
  Panel* panel = make<Panel>();
  panel->setSize(size);
  return panel;
}

Panel::Panel() {
  setAnchor({0, 0});
}

void Panel::copyTo(Widget& copy) const {
  Widget::copyTo(copy);
  Panel& panel = static_cast<Panel&>(copy);
  panel.picture_ = picture_;
  panel.fill_ = fill_;
  panel.fillOpacity_ = fillOpacity_;
  panel.clips_ = clips_;
}

void Panel::setFill(Color color, uint8_t opacity) {
  fill_ = color;
  fillOpacity_ = opacity;
}

void Panel::visit(Painter& painter, const Affine& parent) {
  if (!isVisible() || !isInSight()) return;
  if (!clips()) {
    Widget::visit(painter, parent);
    return;
  }
  painter.pushClip(apply(parent.after(toParent()), Rect({}, size())));
  Widget::visit(painter, parent);
  painter.popClip();
}

void Panel::draw(Painter& painter, const Affine& local) {
  int fillOpacity = fillOpacity_ * opacity() / 255;
  if (fillOpacity > 0) painter.box(Rect({}, size()), local, fill_, static_cast<uint8_t>(fillOpacity));
  picture_.draw(painter, local, size(), color(), opacity());
}

}  // namespace engine
