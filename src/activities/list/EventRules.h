#pragma once

#include "ui/Dialog.h"

class EventPage;

// How an event works, in a window over its page.
class EventRules : public Dialog {
 public:
  // `rules` is the number of a text.
  static void open(EventPage* page, int activity, int rules);

 private:
  EventRules(int activity, int rules) : Dialog("EventRules.json"), activity_(activity), rules_(rules) {}
  void fill() override;

  int activity_;
  int rules_;
};
