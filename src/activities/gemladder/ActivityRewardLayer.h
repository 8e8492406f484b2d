#pragma once

#include "server/CLobbyDataSink.h"
#include "ui/Dialog.h"

struct RechargeAnswer;

// The recharge ladder: three columns side by side, each scrolled to the step that the player has reached. The
// steps after the next one are pale, and those whose prizes he has taken have a check mark.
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
  // Looks whether a new day has begun, or the event has ended.
  void look(float);
  void gemsBought(int) { update(); }

  // The buttons count from 1.
  template <int Column>
  void press(int number);
  void given(const RechargeAnswer& answer);

  int64_t today_ = 0;
};
