#include "room/match/MatchEnrollDialog.h"

#include "core/texts/FileString.h"
#include "engine/animation/Timelines.h"
#include "server/player/UserScoreHelper.h"
#include "server/specialrooms/MatchHelper.h"
#include "store/IDFAHelper.h"
#include "ui/PopDialog.h"
#include "ui/Ways.h"
#include "ui/Widgets.h"

using namespace engine;

namespace {

constexpr int kEnrolReport = 10;
constexpr int kTooPoorText = 163;
constexpr int kTooRichText = 164;

}  // namespace

int MatchEnrollDialog::nameText(int room) {
  constexpr int kNames[] = {2220, 160, 161, 162};
  return kNames[room - 1];
}

MatchEnrollDialog::MatchEnrollDialog() : Dialog(kLayout) {
  on("Btn_Enroll", &MatchEnrollDialog::enroll);
  on("Btn_Show", &MatchEnrollDialog::showHelp);
  on("Btn_Hide", &MatchEnrollDialog::hideHelp);
}

void MatchEnrollDialog::fill() {
  const MatchEnrollInfo& match = *MatchHelper::getEnrollInfo(room_);
  write(get("title"), FileString::getStringByID(nameText(room_)));
  write(get("Num_Enroll"), grouped(match.fee));
  write(get("Num_Reward1"), grouped(match.firstPrize));
  write(get("Num_Reward2"), grouped(match.secondPrize));
  write(get("Num_Feat_1"), match.firstFeat);
  write(get("Num_Feat_2"), match.secondFeat);
  Timelines::play(kLayout, "Animation1");
  Timelines::play(kLayout, "Animation0", {this, &MatchEnrollDialog::showAni});
}

void MatchEnrollDialog::showAni() {
  Timelines::play(kLayout, "Animation2");
}

void MatchEnrollDialog::enroll() {
  IDFAHelper::share()->reportTruePlay(kEnrolReport);
  int64_t gold = ownGold();
  if (gold < MatchHelper::getEnrollInfo(room_)->fee) {
    PopDialog::say(kTooPoorText);
    return;
  }
  if (int lowest = MatchHelper::lowestRoomFor(gold); room_ < lowest) {
    PopDialog::createSimpleMsg(
        FileString::getStringByID(kTooRichText, {FileString::getStringByID(nameText(lowest))}));
    return;
  }
  MatchHelper::share()->setRoom(room_);
  MatchHelper::share()->init();
  Ways::straightToRoom(room_);
}

void MatchEnrollDialog::showHelp() {
  Timelines::play(kLayout, "helpin");
}

void MatchEnrollDialog::hideHelp() {
  Timelines::play(kLayout, "helpout");
}

void MatchEnrollDialog::leave() {
  for (const char* timeline : {"Animation0", "Animation1", "Animation2"}) Timelines::stop(kLayout, timeline);
  Dialog::leave();
}
