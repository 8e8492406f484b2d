#include "activities/rankboard/PrizeRankList.h"

#include <algorithm>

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

constexpr int kNotRankedText = 2853;
constexpr int kOrderedText = 2856;

}  // namespace

PrizeRankList::PrizeRankList(const RankKeys& keys, int request)
    : RankList("PrizeRankList.json", 0, keys, request) {
  on("Button_140", &PrizeRankList::claim);
  notice::ExchangeSuccess.listen({this, &PrizeRankList::exchangeSuccess});
  notice::ExchangeError.listen({this, &PrizeRankList::exchangeError});
}

void PrizeRankList::fill() {
  setTitle(board().title);
  RankList::fill();
  setRows("Row_Prize", board().lastPlace.size(), &PrizeRankList::fillPrize);
  // Who promises things that are sent must be there to send them.
  if (board().firstOrder != 0) {
    get("ListView_144")->setVisible(false);
    get("Label_None")->setPosition({root()->size().width / 2, get("Label_None")->position().y});
  }
  ShowPrizeInfo();
  Scheduler::every({this, &PrizeRankList::onUpdateBangerRankTime}, 1);
}

void PrizeRankList::fillPrize(Widget* row, int number) {
  constexpr float kIcon = 44;
  int last = board().lastPlace[number];
  int first = number == 0 ? 1 : board().lastPlace[number - 1] + 1;
  write(row->get("Label_Place"),
        first == last ? std::to_string(last) : std::to_string(first) + " - " + std::to_string(last));
  bool isOrdered = board().firstOrder != 0;
  if (!isOrdered) showPrize(row, prizeOf(last), kIcon);
  if (isOrdered) write(row->get("Label_Order"), GetPrzieName(board().firstOrder + number));
  row->get<TextLabel>("Label_Order")->setAlignY(AlignY::Center);
  row->get("Label_Order")->setVisible(isOrdered);
  for (const char* name : {"Img_Icon", "Label_Count"}) row->get(name)->setVisible(!isOrdered);
}

void PrizeRankList::setPlace(int place) {
  get("ListView_144")->setVisible(true);
  place_ = place >= 1 && place <= board().lastPlace.back() ? place : 0;
  ShowPrizeInfo();
}

bool PrizeRankList::mayClaim() const {
  return place_ != 0 && isDue();
}

void PrizeRankList::ShowPrizeInfo() {
  write(get("Label_140"), place_ != 0 ? std::to_string(place_) : FileString::getStringByID(kNotRankedText));
  get("Button_140")->setBright(mayClaim());
  get("Button_140")->setTouchable(mayClaim());
  onUpdateBangerRankTime();
}

void PrizeRankList::onUpdateBangerRankTime(float) {
  for (const char* label : {"Label_Left", "Label_139"}) get(label)->setVisible(mayClaim());
  if (mayClaim()) write(get("Label_139"), DateHelper::FormatToHour(secondsToClaim()));
}

void PrizeRankList::claim() {
  if (!mayClaim()) return;
  if (board().firstOrder == 0) return askForPrize(place_);
  const std::vector<int>& places = board().lastPlace;
  auto prize = std::lower_bound(places.begin(), places.end(), place_) - places.begin();
  ExchangeHelper::share()->SetExchangeType(ExchangeHelper::kEvent);
  ExchangeTelDialog* phone = ExchangeTelDialog::create();
  phone->setType(board().firstOrder + static_cast<int>(prize));
  openOver(this, phone);
}

void PrizeRankList::celebrate(const SeaPrizeInfo& prize) {
  ShowPrizeInfo();
  GetSeaPrizeLayer* won = GetSeaPrizeLayer::create();
  won->SetSeaPrizeInfo({prize});
  openOver(this, won);
}

void PrizeRankList::exchangeSuccess() {
  PopDialog::createSimpleMsg(FileString::getStringByID(kOrderedText));
}

void PrizeRankList::exchangeError(int text) {
  PopDialog::createSimpleMsg(FileString::getStringByID(text));
}
