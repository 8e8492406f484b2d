#include "room/unused/match/MatchRankDialog.h"

#include <algorithm>

#include "app/bridge/JniSink.h"
#include "core/config/Settings.h"
#include "core/saved/Json.h"
#include "engine/base/Scheduler.h"
#include "progression/profile/UserHeadLayer.h"
#include "progression/profile/UserInfoHelper.h"
#include "progression/titles/HonorHelper.h"
#include "rewards/exchange/ExchangeHelper.h"
#include "rewards/exchange/ExchangeTelDialog.h"
#include "rewards/prizes/GetSeaPrizeLayer.h"
#include "server/PanStatisticsHelper.h"
#include "server/Talk.h"
#include "ui/OpenOver.h"
#include "ui/PopDialog.h"

using namespace engine;

namespace {

constexpr int kUse = 1502;  // in the usage counters
constexpr int kNoAnswerText = 128;
constexpr int kWeekRequest = 100;
constexpr int kDayRequest = 101;
constexpr int kLastRank = 50;         // with a prize
constexpr int kPhoneCreditOrder = 6;  // as the exchange numbers it
constexpr int kPrizesInARow = 4;

struct Places {
  int first;
  int last;
};
constexpr std::array<Places, 6> kPlaces = {{{1, 1}, {2, 2}, {3, 3}, {4, 10}, {11, 20}, {21, kLastRank}}};

// The phone credit of a first place is shown with the other prizes, but has to be ordered.
SeaPrizes shownPrizes(const RankPrizeInfo& prize) {
  SeaPrizes shown = prize.prizes();
  shown.push_back({kPhoneCreditPrize, prize.iFourth});
  std::erase_if(shown, [](const SeaPrizeInfo& each) { return each.count < 1; });
  return shown;
}

bool hasPrize(int rank) {
  return rank >= 1 && rank <= kLastRank;
}

// What isn't shown takes no touches either.
void showPanel(Widget* panel, bool on) {
  panel->setVisible(on);
  panel->setEnabled(on);
}

}  // namespace

MatchRankDialog::MatchRankDialog() : Dialog("MatchRankDialog.json") {
  on("Btn_ListView{}", &MatchRankDialog::ShowRankBtn);
  on("Btn_Rank", &MatchRankDialog::ShowRankDialog);
  on("Btn_Back", &MatchRankDialog::ShowPrizeDialog);
  on("Btn_GetPrize", &MatchRankDialog::getPrize);
  hear(&MatchRankDialog::claimed);
  notice::ShowPrizeInfo.listen({this, &MatchRankDialog::ordered});
}

// The player waits for both boards, but not for ever.
void MatchRankDialog::fill() {
  constexpr float kMostWait = 5;  // s
  std::string question = "?type=2&strIDFA=" + percentEncoded(JniSink::share()->getIDFA());
  std::string service = Settings::text("web.rankBase") + "/rankQianScore/";
  boards_[FeatHelper::kWeekly].request = service + "daysApi1" + question;
  boards_[FeatHelper::kDaily].request = service + "daysApi2" + question;
  for (const char* hidden : {"Image_Prize", "Image_Rank", "self_info"}) showPanel(get(hidden), false);
  for (const char* later : {"Btn_ListView0", "Btn_ListView1", "Btn_Close"}) get(later)->setTouchable(false);
  Scheduler::once({this, &MatchRankDialog::ShowCloseBtn}, kMostWait);
  PanStatisticsHelper::share()->useFunction(kUse, 0);
}

void MatchRankDialog::ShowCloseBtn(float) {
  get("Btn_Close")->setTouchable(true);
}

// --- The rank service ---

void MatchRankDialog::CallBackAsyncHttpRes(const std::string& data, const std::string&, int requestId,
                                           int code) {
  if (code != 0) {
    PopDialog::say(kNoAnswerText);
    return;
  }
  if (requestId != kWeekRequest && requestId != kDayRequest) return;
  initRank(requestId == kWeekRequest ? FeatHelper::kWeekly : FeatHelper::kDaily, data);
  if (!boards_[FeatHelper::kDaily].answered || !boards_[FeatHelper::kWeekly].answered) return;
  ShowRankBtn(FeatHelper::kDaily);
  ShowCloseBtn(0);
}

void MatchRankDialog::initRank(int number, const std::string& text) {
  Board& board = boards_[number];
  board.answered = true;
  Json::Value answer = json::parse(text);
  if (!answer.isObject()) return;
  board.rows.clear();
  for (const Json::Value& row : json::list(answer, "week")) {
    board.rows.push_back({json::number32(row, "rank"), json::number32(row, "head"),
                          json::number32(row, "feat"), json::text(row, "name")});
  }
  const Json::Value& self = answer["self"];
  board.rank = json::number32(self, "rankweek");
  board.feat = json::number32(self, "featweek");
  for (const Json::Value& last : json::list(answer, "afterweek")) {
    board.lastRank = json::number32(last, "rank");
    board.lastFeat = json::number32(last, "feat");
  }
  int best = json::number32(self, "rank");
  if (number == FeatHelper::kDaily) HonorHelper::share()->CheckFishRank(best);
  HonorHelper::share()->SetHonorRank(number, best, json::number32(self, "feat"));
}

// --- The pages ---

void MatchRankDialog::ShowRankBtn(int board) {
  board_ = board;
  chooseOne(root(), "Btn_ListView{}", board);
  ShowPrizeDialog();
}

void MatchRankDialog::showPage(bool prizes) {
  get("wait")->setVisible(false);
  showPanel(get("Image_Prize"), prizes);
  showPanel(get("Image_Rank"), !prizes);
}

void MatchRankDialog::ShowPrizeDialog() {
  showPage(true);
  showSelfInfo(boards_[board_].lastRank, boards_[board_].lastFeat);
  setRows("Row_Prize", kPlaces.size(), &MatchRankDialog::fillPrizeRow);
}

void MatchRankDialog::ShowRankDialog() {
  showPage(false);
  showSelfInfo(boards_[board_].rank, boards_[board_].feat);
  setRows("Row_Rank", boards_[board_].rows.size(), &MatchRankDialog::fillRankRow);
}

void MatchRankDialog::fillPrizeRow(Widget* row, int number) {
  const Places& places = kPlaces[number];
  std::string ranks = NumberToChar(places.first);
  if (places.last > places.first) ranks += " - " + NumberToChar(places.last);
  write(row->get("Label_Places"), ranks);
  SeaPrizes prizes = shownPrizes(FeatHelper::GetRanPrizeInfo(board_, places.first));
  prizes.resize(kPrizesInARow);
  for (int i = 0; i < kPrizesInARow; ++i) {
    Widget* picture = row->get(numbered("Img_Prize_{}", i));
    if (prizes[i].count > 0) showPicture(picture, SeaPrizeLook::of(prizes[i].type).picture);
    showCount(picture, row->get(numbered("Num_Prize_{}", i)), prizes[i].count);
  }
}

void MatchRankDialog::fillRankRow(Widget* row, int number) {
  const MatchFeatRankInfo& player = boards_[board_].rows[number];
  write(row->get("rank_num"), player.rank);
  showPicture(row->get("head"), UserHeadLayer::pictureOf(player.head));
  write(row->get("name"), player.name);
  write(row->get("feat"), grouped(player.feat));
}

void MatchRankDialog::showSelfInfo(int rank, int feat) {
  UserInfoHelper* user = UserInfoHelper::share();
  Widget* self = get("self_info");
  showPanel(self, true);
  showPicture(self->get("head"), UserHeadLayer::pictureOf(user->look()));
  write(self->get("name"), user->GetNickName());
  write(self->get("feat"), grouped(feat));
  write(self->get("rank_num"), rank);
  self->get("rank_num")->setVisible(hasPrize(rank));
  self->get("Label_NoRank")->setVisible(!hasPrize(rank));
  bool hasWon = hasPrize(boards_[board_].lastRank);
  bool isThere = FeatHelper::share()->CheckLastRankPrizeTime(board_);
  showButton(self->get("Btn_GetPrize"), hasWon && isThere);
  self->get("Img_Taken")->setVisible(hasWon && !isThere);
}

// --- The prize ---

// A first place also wins phone credit, for which the player enters a phone number.
void MatchRankDialog::getPrize() {
  if (boards_[board_].lastRank != 1) return claim();
  bool isWeek = board_ == FeatHelper::kWeekly;
  ExchangeHelper::share()->SetExchangeType(isWeek ? ExchangeHelper::kWeekRank : ExchangeHelper::kDayRank);
  ExchangeTelDialog* tel = ExchangeTelDialog::create();
  tel->setType(kPhoneCreditOrder);
  openOver(this, tel);
  tel_ = tel;
}

void MatchRankDialog::ordered(int prize) {
  if (prize != kPhoneCreditOrder || !tel_) return;
  tel_->destroy();
  claim();
}

void MatchRankDialog::claim() {
  ask(RankPrizeRequest{board_, boards_[board_].lastRank});
}

void MatchRankDialog::claimed(const RankPrizeAnswer& answer) {
  GetSeaPrizeLayer* prizes = GetSeaPrizeLayer::create();
  prizes->SetSeaPrizeInfo(shownPrizes(answer.prize));
  openOver(this, prizes);
  ShowPrizeDialog();
}
