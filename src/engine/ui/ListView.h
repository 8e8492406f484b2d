#pragma once

#include "engine/ui/ScrollView.h"

namespace engine {

// Any number of items, one below or beside the other; the player scrolls through them.
//
// Items keep their order and line up at once. One that is taken out lives on while somebody holds it.
class ListView : public ScrollView {
 public:
  static ListView* create(Size size = {}, Direction direction = Direction::Vertical);
  ListView* clone() const override { return copied(new ListView); }

  void append(Widget* item) { insert(item, count()); }
  void insert(Widget* item, int index);
  void removeItem(int index);
  void removeItems();

  int count() const { return static_cast<int>(items_.size()); }
  // Null when there is no such item, -1 when it is none of the items.
  Widget* item(int index) const;
  int indexOf(const Widget* item) const;
  std::vector<Widget*> items() const { return items_; }

  void setGap(float points);
  void setDirection(Direction direction) override;
  void setSize(Size size) override;

  void take(Widget* child) override { append(child); }
  void remove(Node* child, bool cleanUp = true) override;
  void removeAll(bool cleanUp = true) override;
  void visit(Painter& painter, const Affine& parent) override;

 protected:
  void copyTo(Widget& copy) const override;

 private:
  void forgetGone();
  void lineUp();

  std::vector<Widget*> items_;
  float gap_ = 0;
};

}  // namespace engine
