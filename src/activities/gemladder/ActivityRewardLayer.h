#pragma once

#include "server/CLobbyDataSink.h"
#include "ui/Dialog.h"

struct RechargeAnswer;

// The recharge ladder: three columns side by side, each at the step where the player stands. The next step is
// whole, those behind it are pale, and what he has taken has a check mark.
class ActivityRewardLayer : public Dialog, public CLobbyDataSink {
 public:
  static ActivityRewardLayer* create() { return engine::make<ActivityRewardLayer>(); }
  ActivityRewardLayer();

 private:
  void fill() override;
  void update();
  void showTime();
  template <int Column>
  void updateColumn();
  template <int Column>
  void fillStep(engine::Widget* row, int step);
  // A new day begins, or the event ends.
  void look(float);
  void gemsBought(int) { update(); }

  // The buttons count from 1.
  template <int Column>
  void press(int number);
  void given(const RechargeAnswer& answer);

  int64_t today_ = 0;
};
