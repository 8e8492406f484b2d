#include "activities/unused/phoneprize/ActivityYarvelRank.h"

#include "activities/calendar/Events.h"
#include "activities/calendar/HolidayActiveHelper.h"
#include "activities/unused/phoneprize/ActivityYarvelHelper.h"
#include "activities/unused/phoneprize/ActivityYarvelPastRank.h"
#include "activities/unused/phoneprize/YarvelKeys.h"
#include "activities/unused/phoneprize/YarvelMessages.h"
#include "core/DateHelper.h"
#include "core/texts/FileString.h"
#include "engine/base/Scheduler.h"
#include "engine/ui/Button.h"
#include "rewards/exchange/ExchangeHelper.h"
#include "rewards/exchange/ExchangeTelDialog.h"
#include "rewards/prizes/GetSeaPrizeLayer.h"
#include "rewards/service/CustomLayer.h"
#include "server/Talk.h"
#include "ui/OpenOver.h"
#include "ui/PopDialog.h"

using namespace engine;

namespace {

constexpr int kTitleText[] = {2774, 2775};
constexpr int kPlaceText[] = {2776, 2777};  // the place that is paid: yesterday's, the event's
constexpr int kNoPlaceText = 2778;
constexpr int kTimeLeftText = 2779;
constexpr int kOrderedText = 2006;
constexpr int kServiceText = 1210;

using Shells = ActivityYarvelHelper;

}  // namespace

ActivityYarvelRank::ActivityYarvelRank()
    : RankList("ActivityYarvelRank.json", kTitleText[0], kYarvelKeys, kYarvelRankRequest) {
  on("Btn_Get", &ActivityYarvelRank::take);
  on("Btn_PastRank", &ActivityYarvelRank::showPastDays);
  hear(&ActivityYarvelRank::given);
  notice::ShowPrizeInfo.listen({this, &ActivityYarvelRank::ordered});
  notice::ExchangeSuccess.listen({this, &ActivityYarvelRank::confirmed});
  notice::ExchangeError.listen({this, &ActivityYarvelRank::refused});
}

void ActivityYarvelRank::SetShowDex(int board) {
  board_ = board == Shells::kYear ? Shells::kYear : Shells::kDay;
  setTitle(kTitleText[board_]);
}

void ActivityYarvelRank::fill() {
  RankList::fill();
  if (board_ == Shells::kDay) {
    Json::Value own;
    own[kYarvelKeys.points] = Shells::share()->GetYarvelCount();
    showRanks({}, own);
  } else {
    get<Button>("Btn_PastRank")->setTitle(FileString::getStringByID(kServiceText));
  }
  showPrizes();
  Scheduler::every({this, &ActivityYarvelRank::UpdateYarvelRankTime}, 1);
}

void ActivityYarvelRank::answered(const Json::Value& answer) {
  const Json::Value& data = answer["data"];
  Json::Value own;
  if (board_ == Shells::kYear) {
    place_ = json::number32(data, "ranking");
    own[kYarvelKeys.place] = place_;
    own[kYarvelKeys.points] = json::number32(data, "integral");
  } else {
    place_ = json::number32(data, "yesterdayRank");
    own[kYarvelKeys.place] = json::number32(data, "todayRank");
    own[kYarvelKeys.points] = Shells::share()->GetYarvelCount();
  }
  showRanks(json::list(data, "dataList"), own);
  showPrizes();
}

void ActivityYarvelRank::showPrizes() {
  setRows("Row_Prize", YarvelPlace::of(board_).size(), &ActivityYarvelRank::fillPrize);
  bool hasPlace = YarvelPlace::of(board_, place_);
  write(get("Label_PaidPlace"),
        FileString::getStringByID(hasPlace ? kPlaceText[board_] : kNoPlaceText, {place_}));
  showUsable(get("Btn_Get"), isDue());
  UpdateYarvelRankTime(0);
}

void ActivityYarvelRank::fillPrize(Widget* row, int number) {
  const YarvelPlace& place = YarvelPlace::of(board_)[number];
  std::string first = std::to_string(place.first);
  write(row->get("Label_Places"),
        place.first == place.last ? first : first + " - " + std::to_string(place.last));
  write(row->get("Label_Prize"), place.goods == 0 ? grouped(place.gold) : GetPrzieName(place.goods));
  row->get("Img_Gold")->setVisible(place.goods == 0);
}

bool ActivityYarvelRank::isDue() const {
  HolidayActiveHelper* calendar = HolidayActiveHelper::share();
  bool pays = board_ == Shells::kYear ? calendar->IsGetPrizeDay(event::kPhonePrize)
                                      : calendar->IsOpenHolidayActive(event::kPhonePrize);
  return pays && YarvelPlace::of(board_, place_) && Shells::share()->GetYarvelPrize(board_);
}

// How long the prize can still be taken: the day's until midnight, the event's until its end.
void ActivityYarvelRank::UpdateYarvelRankTime(float) {
  constexpr int64_t kDay = 24 * 3600;
  get("Label_Time")->setVisible(isDue());
  int64_t left = HolidayActiveHelper::share()->GetCountDown(event::kPhonePrize) - 1;
  if (board_ == Shells::kDay) left %= kDay;
  write(get("Label_Time"), FileString::getStringByID(kTimeLeftText, {DateHelper::FormatToHour(left)}));
}

void ActivityYarvelRank::take() {
  const YarvelPlace* place = YarvelPlace::of(board_, place_);
  if (!isDue() || !place) return;
  if (place->goods == 0) return void(ask(YarvelPlaceRequest{board_, place_}));
  ExchangeHelper::share()->SetExchangeType(ExchangeHelper::kEvent);
  ExchangeTelDialog* order = ExchangeTelDialog::create();
  order->setType(place->goods);
  order_ = order;
  openOver(this, order);
}

void ActivityYarvelRank::given(const YarvelPlaceAnswer& answer) {
  showPrizes();
  GetSeaPrizeLayer* won = GetSeaPrizeLayer::create();
  won->SetSeaPrizeInfo({{kGoldPrize + 2, answer.gold}});
  won->SetAutoGet(false);
  openOver(this, won);
}

void ActivityYarvelRank::confirmed() {
  refused(kOrderedText);
}

void ActivityYarvelRank::refused(int text) {
  if (order_) order_->removeFromParent();
  PopDialog::say(text);
}

// On the board of the whole event the button leads to customer service instead, which sends its prizes.
void ActivityYarvelRank::showPastDays() {
  if (board_ == Shells::kYear) return openOver(this, CustomLayer::create());
  if (Shells::share()->GetPastRankCount() == 0) {
    constexpr int kNoPastDaysText = 2780;
    return PopDialog::say(kNoPastDaysText);
  }
  openOver(this, ActivityYarvelPastRank::create());
}
