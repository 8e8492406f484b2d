#include "activities/ballmatch/ActivityWorldCupRank.h"

#include <algorithm>
#include <cstdlib>

#include "activities/ballmatch/ActivityWorldCupHelper.h"
#include "core/DateHelper.h"
#include "core/texts/FileString.h"
#include "core/texts/Texts.h"
#include "engine/base/Scheduler.h"
#include "progression/profile/UserHeadLayer.h"
#include "progression/profile/UserInfoHelper.h"
#include "rewards/exchange/ExchangeHelper.h"
#include "rewards/exchange/ExchangeTelDialog.h"
#include "rewards/prizes/GetSeaPrizeLayer.h"
#include "rewards/prizes/PrizeCell.h"
#include "server/Talk.h"
#include "ui/OpenOver.h"
#include "ui/PopDialog.h"

using namespace engine;

// What one board has other than the other.
struct ActivityWorldCupRank::Board {
  int title;                   // a text
  std::vector<int> lastPlace;  // of each prize
  int perPage;                 // in the service's answers
};

namespace {

constexpr int kNotRankedText = 2853;
constexpr int kOrderedText = 2856;
constexpr int kRowsAtOnce = 100;

using Ball = ActivityWorldCupHelper;

// The prizes of the whole event are ordered: 16 for the first place, and so on.
constexpr int kFirstOrder = 16;

std::string pictureOf(int avatar) {
  constexpr int kHeads = 5;
  return UserHeadLayer::pictureOf(avatar > -100 && avatar < 100 ? 0 : 1, std::abs(avatar % 100) % kHeads);
}

}  // namespace

ActivityWorldCupRank::ActivityWorldCupRank() : Dialog("ActivityWorldCupRank.json") {
  on("Button_140", &ActivityWorldCupRank::claim);
  hear(&ActivityWorldCupRank::GetPrizeSuccess);
  notice::UpdateWorldCupUI.listen({this, &ActivityWorldCupRank::ShowPrizeInfo});
  notice::ExchangeSuccess.listen({this, &ActivityWorldCupRank::exchangeSuccess});
  notice::ExchangeError.listen({this, &ActivityWorldCupRank::exchangeError});
}

const ActivityWorldCupRank::Board& ActivityWorldCupRank::board() const {
  static const Board day = {2840, {1, 2, 3, 100, 1000}, 100};
  static const Board total = {2841, {1, 2, 3, 10, 50, 100}, 25};
  return rank_ == Ball::kTotalRank ? total : day;
}

int ActivityWorldCupRank::prizePlace() const {
  return rank_ == Ball::kTotalRank ? position_ : dayPosition_;
}

bool ActivityWorldCupRank::mayClaim() const {
  bool isTime = rank_ == Ball::kDayRank || Ball::IsGetPrizeDay();
  return isTime && Ball::share()->GetWorldCupPrize(rank_) && prizePlace() >= 1 &&
         prizePlace() <= board().lastPlace.back();
}

void ActivityWorldCupRank::enter() {
  Dialog::enter();
  Scheduler::every({this, &ActivityWorldCupRank::onUpdateBangerRankTime}, 1);
  Ball::share()->AsyncGetRank(rank_, pages_);
}

void ActivityWorldCupRank::fill() {
  write(get("Label_Title"), FileString::getStringByID(board().title));
  get<ScrollView>("ListView_0")->setScrollListener({this, &ActivityWorldCupRank::onScroll});
  setRows("Row_Prize", board().lastPlace.size(), &ActivityWorldCupRank::fillPrize);
  ShowPrizeInfo();
  ShowRankSelfInfo();
  createRank();
}

void ActivityWorldCupRank::CallBackAsyncHttpRes(const std::string& data, const std::string&, int requestId,
                                                int code) {
  constexpr int kRankRequest = 100;
  if (code != 0) return void(PopDialog::createSimpleMsg(FileString::getStringByID(text::kNoConnection)));
  if (requestId != kRankRequest) return;
  initRankDay(data);
  fill();
}

// The first entry is the player's own.
void ActivityWorldCupRank::initRankDay(const std::string& answer) {
  Json::Value read = json::parse(answer);
  const Json::Value& content = json::list(read, "content");
  if (content.empty()) return;
  goldBalls_ = json::number32(content[0], "goldBallCount");
  position_ = goldBalls_ == 0 ? 0 : json::number32(content[0], "position");
  dayPosition_ = json::number32(content[0], "beforePosition");
  entries_.clear();
  for (Json::ArrayIndex i = 1; i < content.size(); ++i) {
    entries_.push_back({static_cast<int>(i), json::number32(content[i], "avatar"),
                        json::number32(content[i], "goldBallCount"), json::text(content[i], "nickname")});
  }
}

void ActivityWorldCupRank::ShowPrizeInfo() {
  bool isRanked = prizePlace() >= 1 && prizePlace() <= board().lastPlace.back();
  write(get("Label_140"),
        isRanked ? std::to_string(prizePlace()) : FileString::getStringByID(kNotRankedText));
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

void ActivityWorldCupRank::ShowRankSelfInfo() {
  UserInfoHelper* user = UserInfoHelper::share();
  Widget* own = get("self_info");
  showPicture(own->get("head"), UserHeadLayer::pictureOf(user->GetSex(), user->GetHeadDex()));
  write(own->get("name"), user->GetNickName());
  write(own->get("feat"), goldBalls_);
  write(own->get("rank_num"), position_ > 0 ? std::to_string(position_) : "-");
}

void ActivityWorldCupRank::createRank() {
  size_t count = std::min(entries_.size(), static_cast<size_t>(pages_ * kRowsAtOnce));
  setRows("Row_Rank", count, &ActivityWorldCupRank::fillRank);
  get("Label_None")->setVisible(entries_.empty());
}

void ActivityWorldCupRank::fillRank(Widget* row, int number) {
  const WorldCupInfo& entry = entries_[number];
  write(row->get("rank_num"), entry.rank);
  write(row->get("name"), entry.nickname);
  write(row->get("feat"), entry.goldBallCount);
  showPicture(row->get("head"), pictureOf(entry.avatar));
}

void ActivityWorldCupRank::onScroll(ScrollView*, ScrollEvent event) {
  if (event != ScrollEvent::Bottom || entries_.size() <= static_cast<size_t>(pages_ * kRowsAtOnce)) return;
  ++pages_;
  createRank();
}

void ActivityWorldCupRank::onUpdateBangerRankTime(float) {
  write(get("Label_139"), DateHelper::FormatToHour(mayClaim() ? Ball::share()->secondsToClaim(rank_) : 0));
}

void ActivityWorldCupRank::claim() {
  if (!mayClaim()) return;
  if (rank_ == Ball::kDayRank) return void(ask(BallRankRequest{prizePlace()}));
  const std::vector<int>& places = board().lastPlace;
  auto prize = std::lower_bound(places.begin(), places.end(), prizePlace()) - places.begin();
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
