#include "engine/ui/ListView.h"

#include <algorithm>

namespace engine {

ListView* ListView::create(Size size, Direction direction) {
  ListView* list = make<ListView>();
  list->setDirection(direction);
  list->setSize(size);
  return list;
}

void ListView::copyTo(Widget& copy) const {
  ScrollView::copyTo(copy);
  ListView& list = static_cast<ListView&>(copy);
  // The copies were added in drawing order, which may differ from the order in the list.
  std::vector<Widget*> mine = widgets();
  std::vector<Widget*> copies = list.items_;
  for (size_t i = 0; i < items_.size(); ++i) {
    size_t place = std::find(mine.begin(), mine.end(), items_[i]) - mine.begin();
    list.items_[i] = copies[place];
  }
  list.gap_ = gap_;
  list.lineUp();
}

void ListView::insert(Widget* item, int index) {
  if (!item || item->parent()) return;
  items_.insert(items_.begin() + std::clamp(index, 0, count()), item);
  lineUp();
  add(item);
}

void ListView::removeItem(int index) {
  remove(item(index));
}

void ListView::removeItems() {
  removeWidgets();
}

Widget* ListView::item(int index) const {
  return index >= 0 && index < count() ? items_[index] : nullptr;
}

int ListView::indexOf(const Widget* item) const {
  auto found = std::find(items_.begin(), items_.end(), item);
  return found == items_.end() ? -1 : static_cast<int>(found - items_.begin());
}

void ListView::setGap(float points) {
  gap_ = points;
  lineUp();
}

void ListView::setDirection(Direction direction) {
  ScrollView::setDirection(direction);
  lineUp();
}

void ListView::setSize(Size size) {
  ScrollView::setSize(size);
  lineUp();
}

void ListView::remove(Node* child, bool cleanUp) {
  ScrollView::remove(child, cleanUp);
  forgetGone();
}

void ListView::removeAll(bool cleanUp) {
  ScrollView::removeAll(cleanUp);
  forgetGone();
}

void ListView::forgetGone() {
  auto isGone = [this](Widget* item) { return item->parent() != this; };
  for (Widget* item : items_) item->inSight_ |= isGone(item);
  if (std::erase_if(items_, isGone)) lineUp();
}

// Draws only the items in or near the window, since there may be hundreds. What sticks out of an item may be
// as large as the item.
void ListView::visit(Painter& painter, const Affine& parent) {
  Rect window(-innerPosition(), size());
  for (Widget* item : items_) {
    Rect box = item->box();
    item->inSight_ =
        window.intersects({box.x - box.width, box.y - box.height, box.width * 3, box.height * 3});
  }
  ScrollView::visit(painter, parent);
}

// Puts every item in its place, the first at the top or at the left.
void ListView::lineUp() {
  bool isRow = direction() == Direction::Horizontal;
  float length = items_.empty() ? 0 : gap_ * (items_.size() - 1);
  for (Widget* item : items_) length += isRow ? item->size().width : item->size().height;

  Size view = size();
  growInner(isRow ? Size{length, view.height} : Size{view.width, length});

  float passed = 0;
  for (Widget* item : items_) {
    Size size = item->size();
    Vec2 corner = isRow ? Vec2{passed, (view.height - size.height) / 2}
                        : Vec2{(view.width - size.width) / 2, innerSize().height - passed - size.height};
    item->setPosition(corner + item->anchorPoint());
    passed += (isRow ? size.width : size.height) + gap_;
  }
}

}  // namespace engine
