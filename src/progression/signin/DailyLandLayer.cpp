#include "progression/signin/DailyLandLayer.h"

#include <algorithm>

#include "core/DateHelper.h"
#include "core/texts/FileString.h"
#include "core/texts/Texts.h"
#include "engine/action/Action.h"
#include "engine/ui/Widgets.h"
#include "progression/freegold/adverts/ADPopDialog.h"
#include "progression/signin/DailyLandHelper.h"
#include "progression/signin/SignInPrize.h"
#include "progression/signin/TotalSignLayer.h"
#include "rewards/prizes/GetSeaPrizeLayer.h"
#include "rewards/prizes/Prizes.h"
#include "server/PanStatisticsHelper.h"
#include "server/ServerConfig.h"
#include "server/Talk.h"
#include "store/latesign/RetroActiveLayer.h"
#include "ui/OpenOver.h"
#include "ui/PopDialog.h"
#include "ui/numbers/GameScoreProxy.h"

using namespace engine;

namespace {

constexpr int kFirstMonthText = 1450;
constexpr int kNoneMissedText = 2457;
constexpr int kSignInUse = 1102;  // in the usage counters

constexpr Color kTaken = {190, 190, 190};
constexpr Color kNothingToDo = {150, 150, 150};
constexpr Color kSignedCount = {210, 108, 8};
constexpr Color kOpenCount = {9, 138, 134};

// SignTaskInfo::cbStatus
enum Reward : uint8_t { kNotReached = 0, kDue = 1, kClaimed = 2 };

void tint(Widget* widget, Color color) {
  widget->setColor(color);
  for (Widget* child : widget->widgets()) {
    if (dynamic_cast<ImageView*>(child)) child->setColor(color);
  }
}

}  // namespace

DailyLandLayer::DailyLandLayer() : StudioLayer("DailyLand.json") {
  on("Btn_DailyLandLayer_DailySign", &DailyLandLayer::signToday);
  on("Btn_DailyLandLayer_RetroActive", &DailyLandLayer::signLate);
  on("Btn_Award_{}", &DailyLandLayer::claimRow);
  on("Btn_Month_{}", &DailyLandLayer::showMonthReward);
  hear(&DailyLandLayer::signedIn);
  hear(&DailyLandLayer::signedLate);
  notice::SecondPassed.listen({this, &DailyLandLayer::turnDay});
}

void DailyLandLayer::fill() {
  constexpr float kOpening = 0.3f;  // s; nobody sees what is added to a page while it pops in
  UpdateDailyLand();
  run(sequence({delay(kOpening), call({this, &DailyLandLayer::showLatePrizes})}));
}

void DailyLandLayer::turnDay() {
  if (DailyLandHelper::share()->GetTodayDate() == day_) return;
  UpdateDailyLand();
  showLatePrizes();
}

void DailyLandLayer::UpdateDailyLand() {
  DailyLandHelper::share()->turnToMonth();
  day_ = DailyLandHelper::share()->GetTodayDate();
  UpdateContinuSignPrize();
  UpdateTotalSignPrize();
  UpdateDate();
  UpdateSignStatus();
  UpdateBtn();
}

// Adds the prizes that were left over from the last month.
void DailyLandLayer::showPrizes(SeaPrizes prizes) {
  for (const SeaPrizeInfo& late : DailyLandHelper::share()->takeLatePrizes()) Prizes::add(prizes, late);
  if (prizes.empty()) return;
  GetSeaPrizeLayer* won = GetSeaPrizeLayer::create();
  won->SetSeaPrizeInfo(prizes);
  openOver(this, won);
}

void DailyLandLayer::UpdateContinuSignPrize() {
  // The last reward is far away; a bar tells how far.
  constexpr int kLast = DailyLandHelper::kContinuTasks - 1;
  constexpr int kLastButOneDays = 7;
  DailyLandHelper* days = DailyLandHelper::share();
  for (int step = 0; step <= kLast; ++step) {
    SignTaskInfo reward = days->GetContinuSignTask(step);
    bool reached = reward.cbStatus != kNotReached;
    Widget* button = get("Btn_Award_{}", step);
    if (step > 0 && step < kLast) get("Img_Day_{}", step)->setVisible(reached);
    if (step == kLast) {
      int done = std::clamp(days->GetMaxContinuDay() - kLastButOneDays, 0, 3);
      get<LoadingBar>("ProgressBar_Day_{}", step)->setPercent(reached || done == 3 ? 100 : 33 * done);
    }
    write(button->get("Img_Day"), FileString::getStringByID(text::kDays, {reward.iNeedDay}));
    write(button->get("AtlasLabel_ScoreCount"),
          ServerConfig::share()->GetScoreCfg().iDailyContinueScore[step]);
    tint(button, reward.cbStatus == kClaimed ? kTaken : Color());
    button->get("Img_Taken")->setVisible(reward.cbStatus == kClaimed);
    button->setTouchable(reward.cbStatus == kDue);
    showDue(button, reward.cbStatus == kDue);
  }
}

void DailyLandLayer::UpdateTotalSignPrize() {
  for (int step = 0; step < DailyLandHelper::kTotalTasks; ++step) {
    int status = DailyLandHelper::share()->GetTotalSignTask(step).cbStatus;
    Widget* button = get("Btn_Month_{}", step);
    button->setTouchable(status != kClaimed);
    tint(button, status == kClaimed ? kNothingToDo : Color());
    showDue(button, status == kDue);
  }
}

void DailyLandLayer::UpdateDate() {
  int month = DailyLandHelper::share()->GetTodayMonth();
  write(get("Label_Str_3"), FileString::getStringByID(kFirstMonthText + month - 1));
  write(get("AtlasLabel_MaxContinuDay"), DailyLandHelper::share()->GetMaxContinuDay());
  write(get("AtlasLabel_MaxTotalDay"), DailyLandHelper::share()->GetMaxTotalDay());
}

void DailyLandLayer::UpdateSignStatus() {
  DailyLandHelper* calendar = DailyLandHelper::share();
  for (firstCell_ = 0; firstCell_ < 7 && calendar->GetDailySignTask(firstCell_).iDate != 1;) ++firstCell_;
  int days = 0;
  while (calendar->GetDailySignTask(firstCell_ + days).iDate == days + 1) ++days;
  setRows("Day", days, &DailyLandLayer::fillDay);
  jumpToToday();
}

// Also tells the calendar that today can be signed, or that a day has passed unsigned.
void DailyLandLayer::fillDay(Widget* item, int number) {
  DailyLandHelper* calendar = DailyLandHelper::share();
  int cell = firstCell_ + number;
  int today = calendar->GetTodayDate();
  DailySignCell day = calendar->GetDailySignTask(cell);
  if (day.iDate == today && day.cbStatus == DailyLandHelper::kAhead && !day.bFinish) {
    calendar->SetDailySignStatus(cell, DailyLandHelper::kTodayOpen);
  } else if (day.iDate < today &&
             (day.cbStatus == DailyLandHelper::kAhead || day.cbStatus == DailyLandHelper::kTodayOpen)) {
    calendar->SetDailySignStatus(cell, DailyLandHelper::kPast);
  }

  auto [type, count] = calendar->GetNewSignPrizeInfo(number);
  bool lit = day.bFinish || day.iDate == today;
  showPicture(item, lit ? "Cell_DailyLandLayer_Sign.png" : "Cell_DailyLandLayer_NULL.png");
  showPicture(item->get("Img_Icon"), GetIconImgName(type));
  write(item->get("Label_Day"), FileString::getStringByID(text::kDay, {day.iDate}));
  write(item->get("Label_Count"), count);
  item->get("Label_Count")->setColor(lit ? kSignedCount : kOpenCount);
  item->get("Img_Sign")->setVisible(day.bFinish);
}

void DailyLandLayer::jumpToToday() {
  constexpr int kInSight = 6;
  auto* list = get<ListView>("ListView_31");
  int today = DailyLandHelper::share()->GetTodayDate();
  if (list->count() <= kInSight) return;
  list->scrollAcross(100.0f * static_cast<float>(today - kInSight) /
                     static_cast<float>(list->count() - kInSight));
}

// The page has one button: sign today, sign late, or nothing left to do.
void DailyLandLayer::UpdateBtn() {
  bool today = DailyLandHelper::share()->CheckDailySign();
  bool late = !today && DailyLandHelper::share()->CheckForgetSign();
  Widget* sign = get("Btn_DailyLandLayer_DailySign");
  sign->setVisible(!late);
  showUsable(sign, today);
  showDue(sign, today);
  showButton(get("Btn_DailyLandLayer_RetroActive"), late);
}

void DailyLandLayer::signToday() {
  if (DateHelper::GetWebTime() == 0) {
    PopDialog::createOk(FileString::getStringByID(text::kNoTime));
    return;
  }
  auto [type, count] =
      DailyLandHelper::share()->GetNewSignPrizeInfo(DailyLandHelper::share()->GetTodayDate() - 1);
  ADPopDialog* film = ADPopDialog::offer({signInPrize(type, count)}, SignInRequest{SignInRequest::kToday},
                                         SignInRequest{SignInRequest::kTodayDoubled}, kSignInAdvert);
  if (film) openOver(this, film);
}

void DailyLandLayer::signLate() {
  if (DateHelper::GetWebTime() == 0) {
    PopDialog::createOk(FileString::getStringByID(text::kNoTime));
    return;
  }
  if (!DailyLandHelper::share()->CheckForgetSign()) return PopDialog::say(kNoneMissedText);
  openOver(this, RetroActiveLayer::create());
}

void DailyLandLayer::claimRow(int step) {
  ask(SignInRequest{SignInRequest::kInARow, static_cast<uint8_t>(step)});
}

void DailyLandLayer::showMonthReward(int step) {
  TotalSignLayer* reward = TotalSignLayer::create();
  reward->SetShowDex(step);
  openOver(this, reward);
}

void DailyLandLayer::signedLate(const LateSignInAnswer& answer) {
  if (answer.gold > 0) GameScoreProxy::share()->flyScore(GameScoreProxy::ownScore(), answer.gold, true);
  UpdateDailyLand();
  showLatePrizes();
}

void DailyLandLayer::signedIn(const SignInAnswer& answer) {
  if (answer.kind != SignInRequest::kInTheMonth)
    PanStatisticsHelper::share()->useFunction(kSignInUse, answer.gold);
  showPrizes(answer.prizes());
  UpdateDailyLand();
}
