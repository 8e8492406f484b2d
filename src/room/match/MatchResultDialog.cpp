#include "room/match/MatchResultDialog.h"

#include "core/SoundHelper.h"
#include "core/texts/FileString.h"
#include "engine/animation/Timelines.h"
#include "progression/medals/MedalLevelHelper.h"
#include "server/specialrooms/MatchHelper.h"
#include "ui/SocketSink.h"

using namespace engine;

namespace {
constexpr int kMusic = 800;
constexpr int kFanfare = 805;
constexpr int kFirstPlaceText = 2240;
constexpr int kMedalsARoom = 10;  // numbers of the medals for places
}  // namespace

MatchResultDialog::MatchResultDialog() : Dialog(kLayout) {
  on("Btn_Close", &MatchResultDialog::close);
}

void MatchResultDialog::fill() {
  int place = 0;
  int64_t prize = 0;
  int cut = 0;
  int feat = 0;
  MatchHelper* match = MatchHelper::share();
  match->getResult(place, prize, cut, feat);
  MedalLevelHelper::share()->checkMedal(Medal::kMatchRank, place + kMedalsARoom * (match->getRoom() - 1));
  bool isWinner = prize > 0;
  write(get("rank"), FileString::getStringByID(kFirstPlaceText + place - 1));
  write(get("num_1"), feat);
  write(get("num_2"), grouped(prize));
  write(get("num_3"), cut);
  get("Panel_Winner")->setVisible(isWinner);
  get("Label_Loser")->setVisible(!isWinner);
  get("Img_Laurel")->setVisible(isWinner);
  if (isWinner) showPicture(get("Img_Laurel"), numbered("Img_Match_Laurel_{}.png", place));
  SoundHelper* sound = SoundHelper::sharedEngine();
  sound->stopAllEffects();
  sound->playBackMusic(kMusic, true);
  sound->playEffect(kFanfare);
  if (isWinner) Timelines::play(kLayout, "Animation0");
  Timelines::play(kLayout, "Animation1", {this, &MatchResultDialog::showAni});
}

void MatchResultDialog::showAni() {
  Timelines::play(kLayout, "Animation2");
}

void MatchResultDialog::close() {
  destroy();
  if (SocketSink::g_pSocketSink) SocketSink::g_pSocketSink->ExitToll();
}

void MatchResultDialog::leave() {
  for (const char* timeline : {"Animation0", "Animation1", "Animation2"}) Timelines::stop(kLayout, timeline);
  Dialog::leave();
}
