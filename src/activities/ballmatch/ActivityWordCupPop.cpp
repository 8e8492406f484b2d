#include "activities/ballmatch/ActivityWordCupPop.h"

#include "activities/ballmatch/ActivityWorldCupHelper.h"
#include "core/texts/FileString.h"
#include "core/texts/Texts.h"
#include "store/shop/StoreDialog.h"
#include "ui/LoadDialog.h"
#include "ui/PopDialog.h"

namespace {

constexpr int kChooseSideText = 2847;
constexpr int kChooseBallsText = 2848;
constexpr int kTooFewText = 2849;
constexpr int kLeast = 100;  // golden balls; bets are made in hundreds

using Ball = ActivityWorldCupHelper;

}  // namespace

ActivityWordCupPop::ActivityWordCupPop() : Dialog("ActivityWorldCupPop.json") {
  closeBy("Btn_Closed");
  on("Btn_Country_{}", &ActivityWordCupPop::choose);
  on("Btn_Reset", &ActivityWordCupPop::OnReset);
  on("Btn_100", &ActivityWordCupPop::add100);
  on("Btn_1000", &ActivityWordCupPop::add1000);
  on("Btn_10000", &ActivityWordCupPop::add10000);
  on("Btn_All", &ActivityWordCupPop::OnAllIn);
  on("Btn_Shop", &ActivityWordCupPop::openStore);
  on("Btn_OK", &ActivityWordCupPop::bet);
  notice::UpdateWorldCupUI.listen({this, &ActivityWordCupPop::UpdateUIInfo});
  notice::OnResetWorldCupPOP.listen({this, &ActivityWordCupPop::OnReset});
}

void ActivityWordCupPop::fill() {
  const WorldCupGameInfo& game = Ball::share()->matches().GetGameInfo(match_);
  write(get("Label_Country_0"), BallMatches::GetCountryName(game.redTeam));
  write(get("Label_Country_1"), BallMatches::GetCountryName(game.blueTeam));
  UpdateUIInfo();
}

void ActivityWordCupPop::UpdateUIInfo() {
  write(get("AtlasLabel_BallCount"), Ball::share()->GetGoldBallCount());
  write(get("AtlasLabel_GuessCount"), balls_);
  chooseOne(root(), "Btn_Country_{}", side_);
}

void ActivityWordCupPop::choose(int side) {
  side_ = side;
  UpdateUIInfo();
}

void ActivityWordCupPop::OnReset() {
  LoadDialog::removeLoadLayer();
  balls_ = 0;
  choose(kNoSide);
}

bool ActivityWordCupPop::hasBalls() const {
  bool has = Ball::share()->GetGoldBallCount() >= kLeast;
  if (!has) PopDialog::say(kTooFewText);
  return has;
}

void ActivityWordCupPop::OnAddBall(int balls) {
  if (!hasBalls()) return;
  if (balls > Ball::share()->GetGoldBallCount() - balls_) {
    // When too few balls are left, a step of one hundred changes nothing; larger steps bet all that are left.
    if (balls > kLeast) OnAllIn();
    return;
  }
  balls_ += balls;
  UpdateUIInfo();
}

void ActivityWordCupPop::OnAllIn() {
  if (!hasBalls()) return;
  balls_ = Ball::share()->GetGoldBallCount() / kLeast * kLeast;
  UpdateUIInfo();
}

void ActivityWordCupPop::bet() {
  if (side_ == kNoSide) return PopDialog::say(kChooseSideText);
  if (balls_ == 0) return PopDialog::say(kChooseBallsText);
  const WorldCupGameInfo& game = Ball::share()->matches().GetGameInfo(match_);
  if (Ball::share()->AsyncPostGuess(match_, side_ == 0 ? game.redTeam : game.blueTeam, balls_)) {
    LoadDialog::create(FileString::getStringByID(text::kWait));
  } else {
    PopDialog::say(text::kNoConnection);
  }
}

void ActivityWordCupPop::openStore() {
  StoreDialog::open();
}
