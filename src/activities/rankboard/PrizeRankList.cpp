#include "activities/rankboard/PrizeRankList.h"

#include <algorithm>

#include "activities/rankboard/DayPrizes.h"
#include "core/DateHelper.h"
#include "core/texts/FileString.h"
#include "engine/base/Scheduler.h"
#include "engine/ui/TextLabel.h"
#include "rewards/exchange/ExchangeHelper.h"
#include "rewards/exchange/ExchangeTelDialog.h"
#include "rewards/prizes/GetSeaPrizeLayer.h"
#include "rewards/prizes/PrizeCell.h"
#include "ui/OpenOver.h"
#include "ui/PopDialog.h"

using namespace engine;

namespace {

constexpr int kDayText = 2840;
constexpr int kTotalText = 2841;
constexpr int kNotRankedText = 2853;
constexpr int kOrderedText = 2856;

constexpr int kTotalPlaces[] = {1, 2, 3, 10, 50, 100};  // the last place for each prize

}  // namespace

PrizeRankList::PrizeRankList(const RankKeys& keys, int request, int firstOrder)
    : RankList("PrizeRankList.json", 0, keys, request), firstOrder_(firstOrder) {
  on("Button_140", &PrizeRankList::claim);
  notice::ExchangeSuccess.listen({this, &PrizeRankList::exchangeSuccess});
  notice::ExchangeError.listen({this, &PrizeRankList::exchangeError});
}

void PrizeRankList::fill() {
  setTitle(isTotal() ? kTotalText : kDayText);
  RankList::fill();
  setRows("Row_Prize", prizes(), &PrizeRankList::fillPrize);
  // Physical prizes are shown only when the service has answered: without it nobody would send them.
  if (isTotal()) {
    showPrizes(false);
    for (const char* part : {"Label_None", "Img_Self"})
      get(part)->setPosition({root()->size().width / 2, get(part)->position().y});
  }
  ShowPrizeInfo();
  Scheduler::every({this, &PrizeRankList::onUpdateBangerRankTime}, 1);
}

int PrizeRankList::prizes() const {
  return static_cast<int>(isTotal() ? std::size(kTotalPlaces) : std::size(kDayPrizes));
}

int PrizeRankList::lastPlace(int prize) const {
  return isTotal() ? kTotalPlaces[prize] : kDayPrizes[prize].lastPlace;
}

void PrizeRankList::fillPrize(Widget* row, int number) {
  constexpr float kIcon = 44;
  int last = lastPlace(number);
  int first = number == 0 ? 1 : lastPlace(number - 1) + 1;
  write(row->get("Label_Place"),
        first == last ? std::to_string(last) : std::to_string(first) + " - " + std::to_string(last));
  if (isTotal()) {
    write(row->get("Label_Order"), GetPrzieName(firstOrder_ + number));
  } else {
    showPrize(row, kDayPrizes[number].prize, kIcon);
  }
  row->get<TextLabel>("Label_Order")->setAlignY(AlignY::Center);
  row->get("Label_Order")->setVisible(isTotal());
  for (const char* name : {"Img_Icon", "Label_Count"}) row->get(name)->setVisible(!isTotal());
}

void PrizeRankList::showPrizes(bool shown) {
  for (const char* part : {"ListView_144", "Label_Own", "Label_140", "Button_140"})
    get(part)->setVisible(shown);
}

void PrizeRankList::setPlace(int place) {
  constexpr Vec2 kBelowTheList = {306, 94};
  get("Img_Self")->setPosition(kBelowTheList);
  showPrizes(true);
  place_ = place >= 1 && place <= lastPlace(prizes() - 1) ? place : 0;
  ShowPrizeInfo();
}

bool PrizeRankList::mayClaim() const {
  return place_ != 0 && isDue();
}

void PrizeRankList::ShowPrizeInfo() {
  write(get("Label_140"), place_ != 0 ? std::to_string(place_) : FileString::getStringByID(kNotRankedText));
  showUsable(get("Button_140"), mayClaim());
  onUpdateBangerRankTime();
}

void PrizeRankList::onUpdateBangerRankTime(float) {
  for (const char* label : {"Label_Left", "Label_139"}) get(label)->setVisible(mayClaim());
  if (mayClaim()) write(get("Label_139"), DateHelper::FormatToHour(secondsToClaim()));
}

void PrizeRankList::claim() {
  if (!mayClaim()) return;
  if (!isTotal()) return askForPrize(place_);
  auto prize = std::lower_bound(std::begin(kTotalPlaces), std::end(kTotalPlaces), place_) - kTotalPlaces;
  ExchangeHelper::share()->SetExchangeType(ExchangeHelper::kEvent);
  ExchangeTelDialog* phone = ExchangeTelDialog::create();
  phone->setType(firstOrder_ + static_cast<int>(prize));
  openOver(this, phone);
}

void PrizeRankList::celebrate(const SeaPrizeInfo& prize) {
  ShowPrizeInfo();
  GetSeaPrizeLayer* won = GetSeaPrizeLayer::create();
  won->SetSeaPrizeInfo({prize});
  won->SetAutoGet(false);
  openOver(this, won);
}

void PrizeRankList::exchangeSuccess() {
  PopDialog::say(kOrderedText);
}

void PrizeRankList::exchangeError(int text) {
  PopDialog::say(text);
}
