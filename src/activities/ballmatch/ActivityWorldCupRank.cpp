#include "activities/ballmatch/ActivityWorldCupRank.h"

#include <algorithm>

#include "activities/ballmatch/ActivityWorldCupHelper.h"
#include "core/DateHelper.h"
#include "core/texts/FileString.h"
#include "engine/base/Scheduler.h"
#include "rewards/exchange/ExchangeHelper.h"
#include "rewards/exchange/ExchangeTelDialog.h"
#include "rewards/prizes/GetSeaPrizeLayer.h"
#include "rewards/prizes/PrizeCell.h"
#include "server/Talk.h"
#include "ui/OpenOver.h"
#include "ui/PopDialog.h"

using namespace engine;

namespace {

constexpr int kNotRankedText = 2853;
constexpr int kOrderedText = 2856;
constexpr int kRankRequest = 100;
constexpr RankKeys kKeys = {"position", "avatar", "goldBallCount", "", 2860};

using Ball = ActivityWorldCupHelper;

// The prizes of the whole event are ordered: 16 for the first place, and so on.
constexpr int kFirstOrder = 16;

}  // namespace

ActivityWorldCupRank::ActivityWorldCupRank() : RankList("ActivityWorldCupRank.json", 0, kKeys, kRankRequest) {
  on("Button_140", &ActivityWorldCupRank::claim);
  hear(&ActivityWorldCupRank::GetPrizeSuccess);
  notice::UpdateWorldCupUI.listen({this, &ActivityWorldCupRank::ShowPrizeInfo});
  notice::ExchangeSuccess.listen({this, &ActivityWorldCupRank::exchangeSuccess});
  notice::ExchangeError.listen({this, &ActivityWorldCupRank::exchangeError});
}

const ActivityWorldCupRank::Board& ActivityWorldCupRank::board() const {
  static const Board day = {2840, {1, 2, 3, 100, 1000}};
  static const Board total = {2841, {1, 2, 3, 10, 50, 100}};
  return rank_ == Ball::kTotalRank ? total : day;
}

bool ActivityWorldCupRank::mayClaim() const {
  bool isTime = rank_ == Ball::kDayRank || Ball::IsGetPrizeDay();
  return isTime && isRanked() && Ball::share()->GetWorldCupPrize(rank_);
}

void ActivityWorldCupRank::fill() {
  setTitle(board().title);
  RankList::fill();
  setRows("Row_Prize", board().lastPlace.size(), &ActivityWorldCupRank::fillPrize);
  ShowPrizeInfo();
  Scheduler::every({this, &ActivityWorldCupRank::onUpdateBangerRankTime}, 1);
  Ball::share()->AsyncGetRank(rank_, 1);
}

// The first entry is the player's own, the others come by their places.
void ActivityWorldCupRank::answered(const Json::Value& answer) {
  const Json::Value& content = json::list(answer, "content");
  if (content.empty()) return;
  Json::Value own;
  own[kKeys.points] = json::number32(content[0], kKeys.points);
  // Without golden balls one has no place.
  own[kKeys.place] = own[kKeys.points] == 0 ? 0 : json::number32(content[0], kKeys.place);
  place_ =
      rank_ == Ball::kTotalRank ? own[kKeys.place].asInt() : json::number32(content[0], "beforePosition");
  Json::Value ranks(Json::arrayValue);
  for (Json::ArrayIndex i = 1; i < content.size(); ++i) {
    Json::Value player;
    player[kKeys.place] = i;
    player[kKeys.look] = json::number32(content[i], kKeys.look);
    player[kKeys.points] = json::number32(content[i], kKeys.points);
    player["nickName"] = json::text(content[i], "nickname");
    ranks.append(player);
  }
  showRanks(ranks, own);
  ShowPrizeInfo();
}

void ActivityWorldCupRank::ShowPrizeInfo() {
  write(get("Label_140"), isRanked() ? std::to_string(place_) : FileString::getStringByID(kNotRankedText));
  get("Button_140")->setBright(mayClaim());
  get("Button_140")->setTouchable(mayClaim());
  onUpdateBangerRankTime();
}

void ActivityWorldCupRank::fillPrize(Widget* row, int number) {
  constexpr float kIcon = 44;
  int last = board().lastPlace[number];
  int first = number == 0 ? 1 : board().lastPlace[number - 1] + 1;
  write(row->get("Label_Place"),
        first == last ? std::to_string(last) : std::to_string(first) + " - " + std::to_string(last));
  bool isOrdered = rank_ == Ball::kTotalRank;
  if (!isOrdered) showPrize(row, Ball::dayPrize(last).front(), kIcon);
  if (isOrdered) write(row->get("Label_Count"), GetPrzieName(kFirstOrder + number));
  row->get("Img_Icon")->setVisible(!isOrdered);
}

void ActivityWorldCupRank::onUpdateBangerRankTime(float) {
  write(get("Label_139"), DateHelper::FormatToHour(mayClaim() ? Ball::share()->secondsToClaim(rank_) : 0));
}

void ActivityWorldCupRank::claim() {
  if (!mayClaim()) return;
  if (rank_ == Ball::kDayRank) return void(ask(BallRankRequest{place_}));
  const std::vector<int>& places = board().lastPlace;
  auto prize = std::lower_bound(places.begin(), places.end(), place_) - places.begin();
  ExchangeHelper::share()->SetExchangeType(ExchangeHelper::kEvent);
  ExchangeTelDialog* phone = ExchangeTelDialog::create();
  phone->setType(kFirstOrder + static_cast<int>(prize));
  openOver(this, phone);
}

void ActivityWorldCupRank::GetPrizeSuccess(const BallRankAnswer& answer) {
  ShowPrizeInfo();
  GetSeaPrizeLayer* won = GetSeaPrizeLayer::create();
  won->SetSeaPrizeInfo({answer.prize});
  openOver(this, won);
}

void ActivityWorldCupRank::exchangeSuccess() {
  PopDialog::createSimpleMsg(FileString::getStringByID(kOrderedText));
}

void ActivityWorldCupRank::exchangeError(int text) {
  PopDialog::createSimpleMsg(FileString::getStringByID(text));
}
