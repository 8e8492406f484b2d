#pragma once

#include "activities/list/EventPage.h"

struct OverlordBoxAnswer;
struct OverlordFishAnswer;

// The page of the fish overlord: five fish in a ring around the great chest, and a box for each step.
class ActivityFishOverlord : public EventPage {
 public:
  static ActivityFishOverlord* create() { return engine::make<ActivityFishOverlord>(); }
  ActivityFishOverlord();

  void update() override;

 private:
  void showFish(int slot);
  void showBox(engine::Widget* box, int status);
  void open(int box);
  void openGreat();
  void buy(int slot);
  void showPrizes();
  void hidePrizes();
  void showRules();
  void opened(const OverlordBoxAnswer& answer);
  void bought(const OverlordFishAnswer& answer);
};
