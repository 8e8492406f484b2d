#pragma once

#include "server/CLobbyDataSink.h"
#include "ui/Dialog.h"

class ADPopDialog;
struct TimedBagAnswer;

// The timed gold bags of the day: which are taken, and how long it is to the next. It can be opened here when
// its time has come.
class TimeRewards : public Dialog, public CLobbyDataSink {
 public:
  static TimeRewards* create() { return engine::make<TimeRewards>(); }
  TimeRewards();

  // Opens the next bag, which is due. Where adverts may double it, the answer asks the player first.
  static ADPopDialog* openNext();

  void SetRemainTime(int seconds) { seconds_ = seconds; }  // until the next bag

 private:
  void fill() override;
  void UpdateInfo();
  void RemainGetRewardTime(float);
  void showNext();
  void openBag(int bag);
  void opened(const TimedBagAnswer& answer);

  int seconds_ = 0;
};
