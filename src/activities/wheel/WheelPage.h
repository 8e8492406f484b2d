#pragma once

#include "activities/list/EventPage.h"

// A page with a wheel of eight slots, "Img_Pan". While it turns nothing on the screen can be touched; then
// what was won is celebrated. The player owns it from the start, so that nothing gets lost on the way.
class WheelPage : public EventPage {
 public:
  static constexpr int kSlots = 8;

  explicit WheelPage(const std::string& layout) : EventPage(layout) {}

 protected:
  // Slots count from 1.
  void spin(int slot, const SeaPrizes& won);

 private:
  void stopped();

  SeaPrizes won_;
};
