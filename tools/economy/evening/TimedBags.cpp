#include "Pastime.h"
#include "progression/freegold/timedbags/TimeBagHelper.h"
#include "server/Talk.h"

namespace {

class TimedBags : public Pastime {
 public:
  using Pastime::Pastime;

  void atTable() override {
    TimeBagHelper* bags = TimeBagHelper::share();
    if (life_.secondsInRoom() <= Fisher::kLook) left_ = bags->GetCurrentGetTime();  // he has just sat down
    left_ -= Fisher::kLook;
    if (left_ > 0 || bags->GetCurrentBagScore() == 0) return;
    earn([this] { ask(TimedBagRequest{life_.watches()}); });
    left_ = bags->GetCurrentGetTime();
  }

 private:
  double left_ = 0;  // s
};

}  // namespace

Pastime* openTimedBags(Life& life, double& earned) {
  return new TimedBags(life, earned);
}
