// What a play looks and sounds like once it lies on the table.

#include <algorithm>

#include "cardgame/table/CardGameLayer.h"
#include "core/SoundHelper.h"
#include "engine/action/Action.h"
#include "engine/base/Scheduler.h"

using namespace engine;

namespace KVCardGame {
namespace {

constexpr Vec2 kMiddle = {kDesignWidth / 2, kDesignHeight / 2};

struct Effect {
  int sound = 0;
  const char* armature = nullptr;  // none
  const char* movement = "";
  Vec2 place;
  float scale = 1;
  float lasts = 0.1f;  // s until the next seat's turn
};

Effect effectOf(CARDSTYLE style) {
  switch (style) {
    case CARDSTYLE::Bomb:
      return {1007, "ddz", "Animation1", kMiddle, 1, 1.5f};
    case CARDSTYLE::Rocket:
      return {1003, "ddz", "Animation8", kMiddle, 1, 1.8f};
    case CARDSTYLE::Straight:
      return {1006, "ddz", "Animation7", {260, 200}, 1, 1};
    case CARDSTYLE::PairRun:
      return {1005, "ddz", "Animation5", kMiddle - Vec2{0, 20}, 1, 1};
    case CARDSTYLE::TripleRun:
    case CARDSTYLE::TripleRunWithSingles:
    case CARDSTYLE::TripleRunWithPairs:
      return {1004, "fj", "Animation1", {0, kMiddle.y - 10}, 0.7f, 1.5f};
    case CARDSTYLE::TripleWithOne:
      return {0, "ddz", "Animation4", kMiddle - Vec2{0, 30}, 1, 1};
    case CARDSTYLE::TripleWithPair:
      return {0, "ddz", "Animation3", kMiddle - Vec2{0, 20}, 1, 1};
    case CARDSTYLE::FourWithTwo:
    case CARDSTYLE::FourWithTwoPairs:
      return {0, "ddz", "Animation2", kMiddle - Vec2{0, 50}, 1, 1};
    default:
      return {};
  }
}

bool isBang(CARDSTYLE style) {
  return style == CARDSTYLE::Bomb || style == CARDSTYLE::Rocket;
}

// The sound for "one left"; the next number says "two left".
constexpr int kOneLeft[] = {945, 993};  // male, female
constexpr int kAlert = 1001;
constexpr float kPlayCalled = 0.9f;  // s in which a voice names most plays

}  // namespace

void CardGameLayer::showOutCardAnimateWaitLater() {
  CARDSTYLE style = table_->lastStyle();
  Effect effect = effectOf(style);
  if (effect.sound) SoundHelper::sharedEngine()->playEffect(effect.sound);
  if (effect.armature) {
    Armature* armature = CardGameTool::sharedCardGameTool()->armatureFlash(effect.armature, effect.movement);
    armature->setPosition(effect.place);
    armature->setScale(effect.scale);
    if (effect.place.x == 0) armature->run(moveBy(effect.lasts, {kDesignWidth, 0}));
    root()->add(armature, 8);
    effect_ = armature;
  }
  if (isBang(style)) {
    bool rocket = style == CARDSTYLE::Rocket;
    Scheduler::once({this, &CardGameLayer::darkenFaces}, rocket ? 0.5f : 0.3f);
    Scheduler::once({this, &CardGameLayer::shakeScreenWaitLater}, rocket ? 1 : 0.5f);
  }
  // A player with one or two cards left says so next, after the voice has named his play.
  if (table_->hand(table_->lastPlayer()).size() <= 2) effect.lasts = std::max(effect.lasts, kPlayCalled);
  Scheduler::once({this, &CardGameLayer::changePlayIndexWaitlater}, effect.lasts);
}

// A bomb blackens the faces of the other side.
void CardGameLayer::darkenFaces(float) {
  bool byLandlord = table_->lastPlayer() == table_->landlord();
  for (int seat = 0; seat < CardTable::kSeats; ++seat) {
    if ((seat == table_->landlord()) != byLandlord) changePersonAnimate(seat, PERSONSTATE::Dark);
  }
}

// The table moves no farther than its picture reaches beyond the screen.
void CardGameLayer::shakeScreenWaitLater(float) {
  std::vector<Action*> jumps;
  for (Vec2 way : {Vec2{-6, -5.5f}, Vec2{3, 3.6f}, Vec2{3, -6.5f}, Vec2{-6, -2.5f}, Vec2{0, 0}}) {
    jumps.push_back(place(way));
    jumps.push_back(delay(0.07f));
  }
  root()->run(sequence(jumps));
}

void CardGameLayer::changePlayIndexWaitlater(float) {
  int seat = table_->lastPlayer();
  if (isBang(table_->lastStyle())) {
    for (int any = 0; any < CardTable::kSeats; ++any) changePersonAnimate(any, PERSONSTATE::Idle);
  }
  if (effect_) effect_->removeFromParent();
  effect_ = nullptr;
  if (table_->hand(seat).empty()) return stopPlay();
  warnOfLastCards(seat);
  turnBegun_ = false;
}

void CardGameLayer::warnOfLastCards(int seat) {
  size_t left = table_->hand(seat).size();
  bool alert = left <= 2;
  if (alert) {
    SoundHelper::sharedEngine()->playEffect(kOneLeft[isFemale(seat)] + static_cast<int>(left) - 1);
    if (seat != CardTable::kUser) {
      seats_[seat].showAlertAnimate();
      SoundHelper::sharedEngine()->playEffect(kAlert);
    }
  }
  if (alert || table_->lastStyle() == CARDSTYLE::Rocket) {
    Scheduler::once({this, &CardGameLayer::changeBackgroundMusicWaitLater}, 1.3f);
  }
}

void CardGameLayer::changeBackgroundMusicWaitLater(float) {
  if (tense_) return;
  tense_ = true;
  CardGameTool::sharedCardGameTool()->playBackgroundSound(CardGameTool::sharedCardGameTool()->isSoundOff(),
                                                          false);
}

}  // namespace KVCardGame
