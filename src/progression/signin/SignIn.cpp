// Signing in, and what it pays: for today, for days in a row, and for days of the month.
#include "core/DateHelper.h"
#include "progression/medals/MedalLevelHelper.h"
#include "progression/signin/DailyLandHelper.h"
#include "progression/signin/SignInPrize.h"
#include "progression/signin/TotalSignLayer.h"
#include "progression/vip/VipLevelHelper.h"
#include "rewards/prizes/Prizes.h"
#include "server/Features.h"
#include "server/Requests.h"
#include "server/ServerConfig.h"
#include "server/Talk.h"
#include "ui/DialogWords.h"

namespace {

constexpr uint8_t kDue = 1;
constexpr uint8_t kClaimed = 2;
// From these VIP levels on, the month's two rewards are doubled.
constexpr int kDoubledFrom[] = {3, 6};

void signToday(bool doubled, SignInAnswer& answer) {
  DailyLandHelper* days = DailyLandHelper::share();
  if (!days->CheckDailySign()) return;
  int today = days->GetTodayDate() - 1;
  const ScoreConfig& prizes = ServerConfig::share()->GetScoreCfg();
  answer.type = prizes.iDailyNewSignPrizeType[today];
  answer.count = prizes.iDailyNewSignPrizeCount[today] * (doubled ? 2 : 1);
  if (answer.type == 0) answer.gold = answer.count;
  days->UpdateDailySignTask();
  days->SetSignTime();
  days->UpdateContinuSignTask();
  days->UpdateTotalSignTask();
  Features::share().signedIn();
}

void claimRow(int step, SignInAnswer& answer) {
  DailyLandHelper* days = DailyLandHelper::share();
  if (step >= DailyLandHelper::kContinuTasks || days->GetContinuSignTask(step).cbStatus != kDue) return;
  answer.gold = ServerConfig::share()->GetScoreCfg().iDailyContinueScore[step];
  days->SetContinuSignTask(step, kClaimed);
}

void claimMonth(int step, SignInAnswer& answer) {
  DailyLandHelper* days = DailyLandHelper::share();
  if (step >= DailyLandHelper::kTotalTasks || days->GetTotalSignTask(step).cbStatus != kDue) return;
  const ScoreConfig& prizes = ServerConfig::share()->GetScoreCfg();
  bool doubled = VipLevelHelper::share()->getVipLevel() >= kDoubledFrom[step];
  answer.type = prizes.iDailyTotalType[step];
  answer.count = prizes.iDailyTotalCount[step] * (doubled ? 2 : 1);
  answer.gold = prizes.iDailyTotalScore[step] + (answer.type == 0 ? answer.count : 0);
  days->SetTotalSignTask(step, kClaimed);
  MedalLevelHelper::share()->checkMedal(step == 0 ? Medal::kMonthsFirstReward : Medal::kMonthsSecondReward,
                                        1);
}

void OnReceiveLand(const SignInRequest& request) {
  if (DateHelper::GetWebTime() == 0) return;
  DailyLandHelper::share()->turnToMonth();
  SignInAnswer answer;
  answer.kind = request.kind;
  switch (request.kind) {
    case SignInRequest::kToday:
    case SignInRequest::kTodayDoubled:
      signToday(request.kind == SignInRequest::kTodayDoubled, answer);
      break;
    case SignInRequest::kInARow:
      claimRow(request.step, answer);
      break;
    case SignInRequest::kInTheMonth:
      claimMonth(request.step, answer);
      break;
  }
  Prizes::give(answer.prizes());
  tell(answer);
}

}  // namespace

SeaPrizes SignInAnswer::prizes() const {
  SeaPrizes prizes;
  if (gold > 0) prizes.push_back(signInPrize(0, gold));
  if (count > 0 && type > 0) prizes.push_back(signInPrize(type, count));
  return prizes;
}

void DailyLandHelper::turnToMonth() {
  if (CheckSignSameMonth()) return;
  auto take = [this](auto claim, int steps) {
    for (int step = 0; step < steps; ++step) {
      SignInAnswer answer;
      claim(step, answer);
      Prizes::give(answer.prizes());
      for (const SeaPrizeInfo& prize : answer.prizes()) Prizes::add(late_, prize);
    }
  };
  take(claimRow, kContinuTasks);
  take(claimMonth, kTotalTasks);
  RestDailyLand();
}

void DailyLandHelper::registerFeature() {
  Requests::lobby().answer<SignInRequest>(OnReceiveLand);
  DialogWords::open("TotalSignLayer", &TotalSignLayer::SetShowDex);
}
