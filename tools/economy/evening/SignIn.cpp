#include "Pastime.h"
#include "progression/signin/DailyLandHelper.h"
#include "server/Talk.h"

namespace {

class SignIn : public Pastime {
 public:
  using Pastime::Pastime;

  void inLobby() override {
    earn([this] { sign(); });
  }

 private:
  void sign() {
    constexpr int kDue = 1;
    DailyLandHelper* days = DailyLandHelper::share();
    ask(SignInRequest{life_.watches() ? SignInRequest::kTodayDoubled : SignInRequest::kToday});
    for (uint8_t i = 0; i < DailyLandHelper::kContinuTasks; ++i) {
      if (days->GetContinuSignTask(i).cbStatus == kDue) ask(SignInRequest{SignInRequest::kInARow, i});
    }
    for (uint8_t i = 0; i < DailyLandHelper::kTotalTasks; ++i) {
      if (days->GetTotalSignTask(i).cbStatus == kDue) ask(SignInRequest{SignInRequest::kInTheMonth, i});
    }
  }
};

}  // namespace

Pastime* signIn(Life& life, double& earned) {
  return new SignIn(life, earned);
}
