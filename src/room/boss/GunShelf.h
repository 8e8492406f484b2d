#pragma once

#include "ui/LayoutGroup.h"

// The shelf above the three cannons, where the player puts another cannon on the place that he has tapped. It
// has three pages of five: an empty place first, then his own cannons, then those that he could get.
class GunShelf : public engine::Object {
 public:
  explicit GunShelf(LayoutGroup* layout);

  bool isOpen() const { return open_; }
  // Above that place; a second tap there closes it.
  void tap(int slot);
  void close();
  // Prices and owners may have changed.
  void update();

 private:
  void show(bool open);
  void fillItem(int place);
  void choose(int place);
  void pageBack();
  void pageOn();

  LayoutGroup* layout_;
  int slot_ = 1;
  bool open_ = false;
};
