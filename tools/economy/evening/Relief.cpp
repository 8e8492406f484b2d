#include "Pastime.h"
#include "progression/freegold/relief/FirstAidHelper.h"
#include "server/Talk.h"

namespace {

// A player without gold waits for relief in the first room.
class Relief : public Pastime {
 public:
  using Pastime::Pastime;

  void atTable() override {
    waited_ = life_.isPoor() ? waited_ + Fisher::kLook : 0;
    FirstAidHelper* relief = FirstAidHelper::share();
    if (waited_ == 0 || relief->getCount() == 0 || waited_ < relief->waitingTime()) return;
    earn([this] { ask(ReliefRequest{ReliefRequest::kInRoom, life_.watches()}); });
    waited_ = 0;
  }

 private:
  double waited_ = 0;  // s
};

}  // namespace

Pastime* takeRelief(Life& life, double& earned) {
  return new Relief(life, earned);
}
