#include "room/match/MatchResultDialog.h"

#include "core/CGlobalUnits.h"
#include "core/SoundHelper.h"
#include "core/texts/FileString.h"
#include "engine/animation/Timelines.h"
#include "progression/profile/UserInfoHelper.h"
#include "room/tablemates/PlayerNames.h"
#include "server/specialrooms/MatchHelper.h"
#include "ui/SocketSink.h"
#include "ui/numbers/GameScoreProxy.h"

using namespace engine;

namespace {
constexpr int kMusic = 800;
constexpr int kFanfare = 805;
constexpr int kFirstPlaceText = 2240;
}  // namespace

MatchResultDialog::MatchResultDialog() : Dialog(kLayout) {
  on("Btn_Close", &MatchResultDialog::close);
}

void MatchResultDialog::fill() {
  int place = 0;
  int cut = 0;
  int feat = 0;
  MatchHelper::share()->getResult(place, prize_, cut, feat);
  bool isWinner = prize_ > 0;
  write(get("rank"), FileString::getStringByID(kFirstPlaceText + place - 1));
  write(get("num_1"), feat);
  write(get("num_2"), grouped(prize_));
  write(get("num_3"), cut);
  get("Panel_Winner")->setVisible(isWinner);
  get("Label_Loser")->setVisible(!isWinner);
  showAnglers();
  SoundHelper* sound = SoundHelper::sharedEngine();
  sound->stopAllEffects();
  sound->playBackMusic(kMusic, true);
  sound->playEffect(kFanfare);
  if (isWinner) Timelines::play(kLayout, "Animation0");
  Timelines::play(kLayout, "Animation1", {this, &MatchResultDialog::showAni});
}

void MatchResultDialog::showAnglers() {
  MatchHelper* match = MatchHelper::share();
  MatchRankInfo ranks[MatchHelper::kSeats];
  match->getRank(ranks);
  PlayerNames names;
  for (int i = 0; i < MatchHelper::kSeats; ++i) {
    bool isOwn = ranks[i].seat == g_GlobalUnits.chair;
    Widget* row = get(numbered("Row_{}", i + 1));
    if (isOwn) showPicture(row, "Img_Kit_Cell_Gold.png");
    write(row->get("name"), isOwn ? UserInfoHelper::share()->GetNickName() : names.draw());
    write(row->get("num"), grouped(ranks[i].score));
  }
}

void MatchResultDialog::showAni() {
  Timelines::play(kLayout, "Animation2");
  GameScoreProxy::share()->flyScore(GameScoreProxy::ownScore(), prize_, false);
}

void MatchResultDialog::close() {
  destroy();
  if (SocketSink::g_pSocketSink) SocketSink::g_pSocketSink->ExitToll();
}

void MatchResultDialog::leave() {
  for (const char* timeline : {"Animation0", "Animation1", "Animation2"}) Timelines::stop(kLayout, timeline);
  Dialog::leave();
}
