#include "activities/packaday/ActivityEveryDayPay.h"

#include "activities/packaday/ActivityEveryDayPayHelper.h"
#include "core/Notices.h"
#include "core/texts/FileString.h"
#include "core/texts/Texts.h"
#include "engine/action/Action.h"
#include "server/PanStatisticsHelper.h"
#include "server/Talk.h"
#include "store/purchase/Purchases.h"
#include "store/shop/StoreDialog.h"

using namespace engine;

using Days5 = ActivityEveryDayPayHelper;

namespace {
constexpr int kDoneText = 2646;
constexpr int kPage = 8;  // in the statistics of purchases
}  // namespace

ActivityEveryDayPay::ActivityEveryDayPay() : EventPage("ActivityEveryDayPay.json") {
  on("Btn_Day_{}", &ActivityEveryDayPay::tapped);
  on("Btn_Mend_{}", &ActivityEveryDayPay::tapped);
  on("Btn_BigPrize", &ActivityEveryDayPay::takeGreat);
  on("Btn_Buy", &ActivityEveryDayPay::buy);
  hear(&ActivityEveryDayPay::given);
  PanStatisticsHelper::share()->setSub1ID(kPage);
  notice::PayAddScore.listen({this, &ActivityEveryDayPay::paid});
}

void ActivityEveryDayPay::update() {
  Days5* days = Days5::share();
  bool isToday = false;
  for (int day = 0; day < Days5::kDays; ++day) {
    showDay(day);
    isToday |= days->GetStatus(day) == Days5::kToday;
  }
  write(get("Label_Str_1"), FileString::getStringByID(kDoneText, {days->GetDoneStatusCount(), Days5::kDays}));
  showButton(get("Btn_Buy"), isToday);
  showButton(get("Btn_BigPrize"), days->isGreatPrizeDue());
  get("Img_BigTaken")->setVisible(days->isGreatPrizeTaken());
  SeaPrizes great = Days5::prizes(Days5::kGreatPrize);
  for (int i = 0; i < static_cast<int>(great.size()); ++i) showPrize(get("Great_{}", i), great[i], 62);
}

void ActivityEveryDayPay::showDay(int day) {
  Days5::Status status = Days5::share()->GetStatus(day);
  Widget* stone = get("Img_Day_{}", day);
  write(stone->get("Label_Day"), FileString::getStringByID(text::kDay, {day + 1}));
  showPrize(stone, Days5::prizes(day)[0], 62);
  showPicture(stone, status == Days5::kToday || status == Days5::kPaid ? "Img_Kit_Cell_Gold.png"
                                                                       : "Img_Kit_Cell.png");
  stone->get("Img_Taken")->setVisible(status == Days5::kTaken);
  showButton(get("Btn_Day_{}", day), status == Days5::kPaid);
  showButton(get("Btn_Mend_{}", day), status == Days5::kMissed);
  stone->stopAllActions();
  stone->setScale(1);
  if (status == Days5::kToday || status == Days5::kPaid)
    stone->run(forever(sequence({easeSineInOut(scaleTo(0.5f, 1.05f)), easeSineInOut(scaleTo(0.5f, 1))})));
}

void ActivityEveryDayPay::tapped(int day) {
  if (Days5::share()->GetStatus(day) != Days5::kMissed) return void(ask(EveryDayPayRequest{day}));
  Days5::share()->SetSaveIndex(day);
  PanStatisticsHelper::share()->setSub2ID(kPage);
  sell(PayId::DailyPayDay, SellerId::PackADay);
}

void ActivityEveryDayPay::takeGreat() {
  ask(EveryDayPayRequest{Days5::kGreatPrize});
}

void ActivityEveryDayPay::buy() {
  StoreDialog::open(StoreDialog::kGold);
}

void ActivityEveryDayPay::given(const EveryDayPayAnswer& answer) {
  celebrate(answer.won);
}
