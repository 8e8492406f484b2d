#pragma once

#include "ui/LayoutGroup.h"

// The shelf above the three cannons, where the player puts another cannon on the place that he has tapped. It
// has three pages of five: an empty place first, then his own cannons, then those that he could get.
class GunShelf : public engine::Object {
 public:
  explicit GunShelf(LayoutGroup* layout);

  bool isOpen() const { return open_; }
  // Opens the shelf above that cannon, or closes it when it is open there.
  void tap(int slot);
  void close();
  // Updates what the shelf shows: the cannons, their prices, and which of them the player owns and can pay.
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
