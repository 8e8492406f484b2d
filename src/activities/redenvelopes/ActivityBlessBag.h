#pragma once

#include "activities/list/EventPage.h"

struct BlessBagAnswer;
namespace engine {
class Armature;
}

// The page of the red envelopes: a large one that shakes while it can be opened, and tears open at a tap; and
// the day's ten in a row.
class ActivityBlessBag : public EventPage {
 public:
  static ActivityBlessBag* create() { return engine::make<ActivityBlessBag>(); }
  ActivityBlessBag();

  void update() override;

 private:
  void open();
  void opened(const BlessBagAnswer& answer);
  void torn();
  engine::Armature* envelope() const;

  SeaPrizes won_;  // shown when the envelope has torn open
};
