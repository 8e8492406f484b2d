#include "activities/ballmatch/ActivityWordCupGuess.h"

#include <algorithm>
#include <array>

#include "activities/ballmatch/ActivityWordCupPop.h"
#include "activities/ballmatch/ActivityWorldCupHelper.h"
#include "core/DateHelper.h"
#include "core/texts/FileString.h"
#include "engine/base/Scheduler.h"
#include "store/shop/StoreDialog.h"
#include "ui/OpenOver.h"

using namespace engine;

namespace {

constexpr int kOverText = 2843;
constexpr int kOddsText = 2858;
constexpr int kBetText = 2859;

}  // namespace

ActivityWordCupGuess::ActivityWordCupGuess() : Dialog("ActivityWorldCupGuess.json") {
  closeBy("Btn_Closed");
  on("Btn_Buy", &ActivityWordCupGuess::openStore);
  on("Btn_Guess", &ActivityWordCupGuess::bet);
  notice::UpdateWorldCupUI.listen({this, &ActivityWordCupGuess::fill});
}

void ActivityWordCupGuess::enter() {
  Dialog::enter();
  Scheduler::every({this, &ActivityWordCupGuess::UpdateCountDown}, 1);
}

void ActivityWordCupGuess::fill() {
  UpdateBall();
  loadGameInfo();
  openItems_.clear();
  setRows("Row_Match", rows_.size(), &ActivityWordCupGuess::updateItemInfo);
}

void ActivityWordCupGuess::UpdateBall() {
  write(get("AtlasLabel_BallCount"), ActivityWorldCupHelper::share()->GetGoldBallCount());
  write(get("AtlasLabel_GetCount"), ActivityWorldCupHelper::share()->HasGetGoldBallCount());
}

void ActivityWordCupGuess::loadGameInfo() {
  rows_.clear();
  const BallMatches& matches = ActivityWorldCupHelper::share()->matches();
  int count = BallMatches::GetShowGameCount();
  std::string newest = count > 0 ? BallMatches::GetPlayTime(count - 1) : "";
  for (int match = count - 1; match >= 0; --match) {
    const WorldCupGameInfo& game = matches.GetGameInfo(match);
    bool hasBet = game.redInvest != 0 || game.blueInvest != 0;
    Group group = BallMatches::GetCountDown(match) > 0        ? kOpen
                  : BallMatches::GetPlayTime(match) == newest ? kNewest
                  : hasBet                                    ? kBetOn
                                                              : kOthers;
    rows_.push_back({match, group});
  }
  // Matches that take bets stand in the order in which they close, all others with the latest first.
  std::stable_sort(rows_.begin(), rows_.end(), [](const Row& a, const Row& b) {
    return a.group != b.group ? a.group < b.group : a.group == kOpen && a.match < b.match;
  });
}

void ActivityWordCupGuess::updateItemInfo(Widget* item, int row) {
  auto [match, group] = rows_[row];
  const WorldCupGameInfo& game = ActivityWorldCupHelper::share()->matches().GetGameInfo(match);
  if (group == kOpen && row == static_cast<int>(openItems_.size())) openItems_.push_back(item);
  showSide(item, 0, game.redTeam, game.redOdds, game.redInvest);
  showSide(item, 1, game.blueTeam, game.blueOdds, game.blueInvest);
  bool isWon = game.winTeam != WorldCupGameInfo::kNone;
  item->get("Img_Win_0")->setVisible(isWon && game.winTeam == game.redTeam);
  item->get("Img_Win_1")->setVisible(isWon && game.winTeam == game.blueTeam);

  int64_t left = BallMatches::GetCountDown(match);
  write(item->get("Label_StartTime"), BallMatches::GetGameTime(match));
  write(item->get("Label_CountDown"),
        left > 0 ? DateHelper::FormatToHour(left) : FileString::getStringByID(kOverText));
  bool hasResult = game.award != WorldCupGameInfo::kNone;
  showButton(item->get("Btn_Guess"), !hasResult && left > 0);
  std::string award = (game.award > 0 ? "+" : "") + std::to_string(game.award);
  write(item->get("Label_Result"), hasResult ? award : "");
}

void ActivityWordCupGuess::showSide(Widget* item, int side, int team, const std::string& odds, int64_t bet) {
  write(item->get(numbered("Label_Country_{}", side)), BallMatches::GetCountryName(team));
  write(item->get(numbered("Label_Odds_{}", side)), FileString::getStringByID(kOddsText, {odds}));
  write(item->get(numbered("Label_Count_{}", side)), FileString::getStringByID(kBetText, {bet}));
}

void ActivityWordCupGuess::UpdateCountDown(float) {
  for (size_t row = 0; row < openItems_.size(); ++row) updateItemInfo(openItems_[row], static_cast<int>(row));
}

void ActivityWordCupGuess::bet(int row) {
  ActivityWordCupPop* dialog = ActivityWordCupPop::create();
  dialog->SetGameId(rows_.at(row).match);
  openOver(this, dialog);
}

void ActivityWordCupGuess::openStore() {
  StoreDialog::open();
}
