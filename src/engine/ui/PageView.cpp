#include "engine/ui/PageView.h"

#include <algorithm>
#include <cmath>

namespace engine {
namespace {

constexpr float kTurnSeconds = 0.3f;
// The page turns when the player's swipe takes it further than this part of the way to the next one.
constexpr float kTurningPart = 0.25f;

}  // namespace

PageView* PageView::create(Size size) {
  PageView* view = make<PageView>();
  view->setSize(size);
  return view;
}

PageView::PageView() {
  setDirection(Direction::Horizontal);
}

void PageView::copyTo(Widget& copy) const {
  ScrollView::copyTo(copy);
  PageView& view = static_cast<PageView&>(copy);
  for (int i = 0; i < count(); ++i) view.pages_[i]->setPosition(pages_[i]->position());
  view.current_ = current_;
}

void PageView::addPage(Widget* page) {
  if (!page || page->parent()) return;
  page->setPosition(page->anchorPoint() + Vec2{size().width * count(), 0});
  pages_.push_back(page);
  add(page);
}

Widget* PageView::page(int index) const {
  return index >= 0 && index < count() ? pages_[index] : nullptr;
}

Vec2 PageView::placeOf(int page) const {
  return pages_[page]->anchorPoint() - pages_[page]->position();
}

void PageView::scrollToPage(int index) {
  if (!page(index)) return;
  current_ = index;
  glideTo(placeOf(index), kTurnSeconds);
}

void PageView::jumpToPage(int index) {
  if (!page(index)) return;
  current_ = index;
  setInnerPosition(placeOf(index));
}

void PageView::remove(Node* child, bool cleanUp) {
  ScrollView::remove(child, cleanUp);
  forgetGone();
}

void PageView::removeAll(bool cleanUp) {
  ScrollView::removeAll(cleanUp);
  forgetGone();
}

void PageView::forgetGone() {
  std::erase_if(pages_, [this](Widget* page) { return page->parent() != this; });
  current_ = std::clamp(current_, 0, std::max(count() - 1, 0));
}

Rect PageView::range() const {
  if (pages_.empty()) return {};
  float left = placeOf(0).x;
  float right = left;
  for (int i = 1; i < count(); ++i) {
    left = std::min(left, placeOf(i).x);
    right = std::max(right, placeOf(i).x);
  }
  return {left, 0, right - left, 0};
}

Vec2 PageView::restingPlace(Vec2 aim) {
  if (pages_.empty()) return {};
  auto way = [this](int page) { return placeOf(page).x - placeOf(current_).x; };
  float drawn = aim.x - placeOf(current_).x;
  int next = current_;
  for (int i = 0; i < count(); ++i) {
    bool liesThatWay = way(i) * drawn > 0;
    if (liesThatWay && (next == current_ || std::abs(way(i)) < std::abs(way(next)))) next = i;
  }
  if (std::abs(drawn) > std::abs(way(next)) * kTurningPart) current_ = next;
  return placeOf(current_);
}

}  // namespace engine
