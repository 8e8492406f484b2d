#pragma once

#include "server/CLobbyDataSink.h"
#include "ui/Dialog.h"

class ADPopDialog;
struct TimedBagAnswer;

// The timed gold bags of the day: which are taken, and how long it is to the next, which can be opened here
// when its time has come.
class TimeRewards : public Dialog, public CLobbyDataSink {
 public:
  static TimeRewards* create() { return engine::make<TimeRewards>(); }
  TimeRewards();

  // Opens the next bag, which has to be due. Where an advert can double it, returns the dialog that asks the
  // player first; otherwise null.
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
