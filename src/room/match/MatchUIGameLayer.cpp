#include "room/match/MatchUIGameLayer.h"

#include "core/CGlobalUnits.h"
#include "core/SoundHelper.h"
#include "core/texts/FileString.h"
#include "engine/action/Action.h"
#include "engine/animation/Timelines.h"
#include "engine/base/Scheduler.h"
#include "engine/base/Text.h"
#include "progression/ranks/FeatHelper.h"
#include "room/match/MatchEnrollDialog.h"
#include "room/match/MatchResultDialog.h"
#include "room/match/MatchWaitDialog.h"
#include "server/Notices.h"
#include "server/specialrooms/MatchHelper.h"
#include "store/IDFAHelper.h"
#include "ui/LayoutGroup.h"
#include "ui/SocketSink.h"
#include "ui/Widgets.h"
#include "ui/scene/GameScene.h"

using namespace engine;

namespace {

constexpr float kCountdown = 4;  // s
constexpr int kMusic = 806;
constexpr Color kOwn = {255, 228, 90};
constexpr Color kOthers = {255, 255, 255};

// Steps of a player's first day that the statistics ask for.
constexpr int kMatchReport = 11;
constexpr int kLongMatchReport = 12;
constexpr float kLongMatch = 120;  // s

MatchHelper* match() {
  return MatchHelper::share();
}

}  // namespace

MatchUIGameLayer::MatchUIGameLayer(GameScene* scene) : RoomDisplay(scene) {
  notice::MatchStart.listen({this, &MatchUIGameLayer::onMatchStart});
  notice::MatchTime.listen({this, &MatchUIGameLayer::onMatchTime});
  notice::MatchStop.listen({this, &MatchUIGameLayer::onMatchStop});
}

void MatchUIGameLayer::enter() {
  if (isRunning()) return;
  RoomDisplay::enter();
  layout_ = LayoutGroup::create();
  layout_->on("Btn_ShowHelp", this, &MatchUIGameLayer::showHelp);
  layout_->on("Btn_Hide", this, &MatchUIGameLayer::hideHelp);
  layout_->show(kLayout);
  add(layout_, 50);
  write(layout_->root()->get("title")->get("room"),
        FileString::getStringByID(MatchEnrollDialog::nameText(match()->getRoom())));
  // The player's own panel shows his feat points instead of his bullets, which have a panel to themselves.
  Widget* own = layout_->root()->get(numbered("ScoreInfo_{}", g_GlobalUnits.chair));
  showPicture(own, "MatchUIGameLayer_ScoreBGSelf.png");
  showPicture(own->get("Img_What"), "Img_Match_Feat.png");
}

void MatchUIGameLayer::entered() {
  RoomDisplay::entered();
  layout_->reportGaps();
  scene()->add(MatchWaitDialog::create());
  match()->ready(g_GlobalUnits.chair);
  IDFAHelper::share()->reportTruePlay(kMatchReport);
  Scheduler::once({this, &MatchUIGameLayer::reportLongMatch}, kLongMatch);
}

void MatchUIGameLayer::reportLongMatch(float) {
  IDFAHelper::share()->reportTruePlay(kLongMatchReport);
}

void MatchUIGameLayer::comeIn(uint16_t chair) {
  RoomDisplay::comeIn(chair);
  match()->ready(chair);
}

// --- The course of a match ---

void MatchUIGameLayer::onMatchStart() {
  Scheduler::once({this, &MatchUIGameLayer::initPlayerInfo}, kCountdown);
}

// The countdown is over: the fee is due, and all panels slide in.
void MatchUIGameLayer::initPlayerInfo(float) {
  sink()->SendMatchStart();
  SoundHelper::sharedEngine()->playBackMusic(kMusic, true);
  update();
  Timelines::play(kLayout, g_GlobalUnits.chair == 0 ? "startleft" : "startright");
  showOwnSeat();
}

void MatchUIGameLayer::onMatchTime() {
  updateRank();
}

void MatchUIGameLayer::onMatchStop() {
  layout_->root()->get("Img_Empty")->setVisible(false);
  update();
  scene()->add(MatchResultDialog::create());
  Touches::endQuickTaps(Touches::kUnasked);  // the player may still be shooting
  sink()->SendMatchEnd();
}

void MatchUIGameLayer::showWaitOtherPlayer() {
  layout_->root()->get("Img_Empty")->setVisible(match()->isStart());
}

// --- What is shown ---

void MatchUIGameLayer::update() {
  updatePlayerInfo();
  updateRank();
}

void MatchUIGameLayer::updatePlayerInfo() {
  for (int chair = 0; chair < kChairs; ++chair) {
    bool isOwn = chair == g_GlobalUnits.chair;
    Widget* panel = layout_->root()->get(numbered("ScoreInfo_{}", chair));
    write(panel->get("num_1"), match()->getScore(chair));
    write(panel->get("num_2"), isOwn ? FeatHelper::share()->getFeat() : match()->getBulletCount(chair));
    panel->get("num_1")->setColor(isOwn ? kOwn : kOthers);
  }
  write(layout_->root()->get("BulletCountBG")->get("num"), match()->getBulletCount(g_GlobalUnits.chair));
}

// The player's own line shines, and jumps when its place has changed.
void MatchUIGameLayer::updateRank() {
  Widget* board = layout_->root()->get("rank");
  int time = match()->getTime();
  std::string clock = format("%02d:%02d", time / 60, time % 60);
  write(board->get("time"), clock);
  write(layout_->root()->get("Img_Empty")->get("num"), clock);
  MatchRankInfo ranks[MatchHelper::kSeats];
  match()->getRank(ranks);
  for (int i = 0; i < MatchHelper::kSeats; ++i) {
    bool isOwn = ranks[i].seat == g_GlobalUnits.chair;
    Widget* line = board->get(numbered("item_{}", i + 1));
    write(line->get("num"), ranks[i].score);
    line->get("empty")->setVisible(match()->getBulletCount(ranks[i].seat) == 0);
    line->get("own")->setVisible(isOwn);
    line->get("num")->setColor(isOwn ? kOwn : kOthers);
    if (!isOwn || i + 1 == place_) continue;
    bool isBetter = i + 1 < place_;
    place_ = i + 1;
    line->run(sequence({scaleTo(0.12f, isBetter ? 1.35f : 0.85f), easeBounceOut(scaleTo(0.35f, 1))}));
  }
}

// --- The rules ---

void MatchUIGameLayer::showHelp() {
  Timelines::play(kLayout, "helpin");
}

void MatchUIGameLayer::hideHelp() {
  Timelines::play(kLayout, "helpout");
}
