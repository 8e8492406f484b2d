#pragma once

#include "engine/ui/ScrollView.h"

namespace engine {

// Pages side by side, one of them in front; a swipe turns to the next. Pages stand in a row, but may be
// placed by hand too.
class PageView : public ScrollView {
 public:
  static PageView* create(Size size = {});
  PageView();
  PageView* clone() const override { return copied(new PageView); }

  // A page is a panel as large as the view.
  void addPage(Widget* page);
  int count() const { return static_cast<int>(pages_.size()); }
  Widget* page(int index) const;
  int currentPage() const { return current_; }
  // A page that does not exist changes nothing.
  void scrollToPage(int index);
  void jumpToPage(int index);

  void take(Widget* child) override { addPage(child); }
  void remove(Node* child, bool cleanUp = true) override;
  void removeAll(bool cleanUp = true) override;

 protected:
  void copyTo(Widget& copy) const override;
  Vec2 restingPlace(Vec2 aim) override;
  Rect range() const override;

 private:
  // Where the inner area lies when that page is in front.
  Vec2 placeOf(int page) const;
  void forgetGone();

  std::vector<Widget*> pages_;
  int current_ = 0;
};

}  // namespace engine
