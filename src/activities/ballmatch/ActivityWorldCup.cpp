#include "activities/ballmatch/ActivityWorldCup.h"

#include "activities/ballmatch/ActivityWordCupGuess.h"
#include "activities/ballmatch/ActivityWordCupRule.h"
#include "activities/ballmatch/ActivityWorldCupHelper.h"
#include "activities/ballmatch/ActivityWorldCupRank.h"
#include "core/texts/FileString.h"
#include "core/texts/Texts.h"
#include "server/Talk.h"
#include "ui/LoadDialog.h"
#include "ui/OpenOver.h"
#include "ui/PopDialog.h"

using Ball = ActivityWorldCupHelper;

ActivityWorldCup::ActivityWorldCup() : EventPage("ActivityWorldCup.json") {
  on("Btn_Raffle", &ActivityWorldCup::Raffle);
  on("Btn_Rule", &ActivityWorldCup::openRules);
  on("Btn_Guess", &ActivityWorldCup::openMatches);
  on("Btn_DayRank", &ActivityWorldCup::openDayRank);
  on("Btn_TotalRank", &ActivityWorldCup::openTotalRank);
  hear(&ActivityWorldCup::RaffleOver);
  notice::UpdateWorldCupUI.listen({this, &ActivityWorldCup::update});
}

void ActivityWorldCup::enter() {
  EventPage::enter();
  Ball::share()->AsyncGetGoldBall();
  if (Ball::share()->AsyncGetGameInfo(Ball::kAllMatches))
    LoadDialog::create(FileString::getStringByID(text::kWait));
}

void ActivityWorldCup::update() {
  Ball* ball = Ball::share();
  write(get("AtlasLabel_BallCount_0"), ball->GetFootBallCount());
  write(get("AtlasLabel_BallCount_1"), ball->GetGoldBallCount());
  write(get("AtlasLabel_GetCount"), ball->HasGetGoldBallCount());
  showUsable(get("Btn_Raffle"), ball->GetFootBallCount() > 0);
}

void ActivityWorldCup::Raffle() {
  ask(FootballRequest{});
  update();
}

void ActivityWorldCup::RaffleOver(const FootballAnswer& answer) {
  celebrate({answer.prize}, kByTap);
}

void ActivityWorldCup::openRules() {
  openOver(this, ActivityWordCupRule::create());
}

void ActivityWorldCup::openMatches() {
  if (!Ball::share()->hasMatches()) return PopDialog::say(text::kNoConnection);
  openOver(this, ActivityWordCupGuess::create());
}

void ActivityWorldCup::openDayRank() {
  openRank(Ball::kDayRank);
}

void ActivityWorldCup::openTotalRank() {
  openRank(Ball::kTotalRank);
}

void ActivityWorldCup::openRank(int rank) {
  ActivityWorldCupRank* board = ActivityWorldCupRank::create();
  board->SetShowDex(rank);
  openOver(this, board);
}
