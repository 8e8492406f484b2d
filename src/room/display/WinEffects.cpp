#include "room/display/WinEffects.h"

#include <algorithm>
#include <cmath>
#include <cstdlib>

#include "core/CGlobalUnits.h"
#include "core/SoundHelper.h"
#include "core/texts/Texts.h"
#include "engine/action/Action.h"
#include "engine/base/Scheduler.h"
#include "engine/draw/FrameAnimation.h"
#include "engine/scene/DigitLabel.h"
#include "engine/scene/Label.h"
#include "engine/scene/Particles.h"
#include "engine/scene/Sprite.h"
#include "room/cannon/GunLayer.h"
#include "room/coins/GoldSuperposition.h"
#include "room/display/RoomDisplay.h"
#include "server/payout/DropPrize.h"
#include "ui/GameTools.h"
#include "ui/numbers/NumberHelper.h"

using namespace engine;

namespace {

constexpr int kBigWin = 100;  // times the cannon
constexpr float kToSea = 150;
constexpr int kBigTag = 478;    // + chair
constexpr int kSmallTag = 482;  // + chair

constexpr int kSmallSound = 71;
constexpr int kBigSound = 70;

constexpr float kStackTime = 3;  // s, until a single stack of coins moves on

struct Flight {
  int kind;
  const char* picture;
  float up;
  float down;
};
constexpr Flight kFlights[] = {{DropPrize::RaffleTicket, "Lottery.png", 1.5f, 0.7f},
                               {DropPrize::LotteryProp, "Img_GameView_SeaLottery.png", 1.5f, 0.7f},
                               {DropPrize::RScore, "Img_GameView_RB.png", 1, 0.35f},
                               {DropPrize::Firecracker, "Img_GameView_Banger.png", 1.5f, 0.7f},
                               {DropPrize::Football, "Img_GameView_FootBall.png", 1.5f, 0.7f},
                               {DropPrize::Gift, "Img_GameView_ADFish.png", 1.5f, 0.7f},
                               {DropPrize::FirstYachtPart, "Img_YachtMain_21.png", 1.5f, 0.7f},
                               {DropPrize::FirstYachtPart + 1, "Img_YachtMain_22.png", 1.5f, 0.7f},
                               {DropPrize::FirstYachtPart + 2, "Img_YachtMain_23.png", 1.5f, 0.7f},
                               {DropPrize::FirstYachtPart + 3, "Img_YachtMain_18.png", 1.5f, 0.7f},
                               {DropPrize::FirstYachtPart + 4, "Img_YachtMain_19.png", 1.5f, 0.7f},
                               {DropPrize::FirstYachtPart + 5, "Img_YachtMain_20.png", 1.5f, 0.7f}};

Action* swing() {
  return forever(
      sequence({rotateBy(0.1f, 20), rotateBy(0.1f, -20), rotateBy(0.1f, -20), rotateBy(0.1f, 20)}));
}

// The sign shrinks while it fades in, so that it never hides the sea.
void shrinkIn(Node* sign, float seconds, float stays) {
  sign->setScale(2.5f);
  sign->setOpacity(0);
  sign->run(fadeIn(0.35f));
  sign->run(sequence({scaleTo(seconds, 0.8f), delay(stays), fadeOut(0.2f), removeSelf()}));
}

}  // namespace

void WinEffects::addRoundEffect(uint16_t chair, int special, int score, uint16_t cannon, bool doubled,
                                int shown) {
  if (cannon == 0) return;
  bool big = score / cannon >= kBigWin;
  if (!big && display_->child(kBigTag + chair)) return;  // a small plate would replace the big one
  int tag = (big ? kBigTag : kSmallTag) + chair;
  for (int shown : {kBigTag, kSmallTag}) {
    while (Node* old = display_->child(shown + chair)) display_->remove(old);
  }
  Vec2 place = display_->guns()->GetBasePoint(chair) + Vec2{0, chair < 2 ? kToSea : -kToSea};

  bool ring = !big && special != -1;
  Sprite* plate = Sprite::create(ring ? "circle_ring.png" : big ? "blasting_1.png" : "color_plate_1.png");
  if (ring) {
    plate->run(forever(rotateBy(1, 720)));
  } else if (FrameAnimation* frames =
                 GameTools::GetAnimationByName(big ? "blasting_anim" : "color_plate_anim")) {
    plate->run(forever(animate(frames)));
  }
  plate->setPosition(place);
  shrinkIn(plate, ring ? 0.5f : 0.35f, big ? 4 : 2);
  display_->add(plate, 2, tag);
  if (big) {
    plate->run(blink(5, 10));
    Label* words = GameTools::createWords(text::kBigWin, 40, {255, 192, 46}, 230);
    words->setPosition(place);
    shrinkIn(words, 0.35f, 4);
    display_->add(words, 2, tag);
  } else {
    bool own = chair == g_GlobalUnits.chair;
    const char* digits = !own ? "ScoreNumOther.png" : doubled ? "ScoreNumDouble.png" : "ScoreNumNormal.png";
    showWonNumber(display_, digits, special == -1 ? score : shown, place, 2, tag);
  }
  playWinSound(big);
}

void WinEffects::showWonNumber(Node* parent, const char* digits, int number, Vec2 place, int z, int tag) {
  DigitLabel* label = NumberHelper::createNumberLabel(number, digits);
  if (!label) return;
  label->setAnchor({0.5f, 0.5f});
  label->setPosition(place);
  label->setScale(1.5f);
  label->run(sequence({scaleTo(0.35f, 0.6f), delay(2), fadeOut(0.2f), removeSelf()}));
  label->run(swing());
  parent->add(label, z, tag);
}

void WinEffects::playWinSound(bool big) {
  if (!maySound_) return;
  maySound_ = false;
  Scheduler::once({this, &WinEffects::allowPlaySound}, 1);
  SoundHelper* sounds = SoundHelper::sharedEngine();
  big ? sounds->playEffectProtect(kBigSound, 3) : sounds->playEffectProtect(kSmallSound, 2);
  sounds->playPraise();
}

// --- Stacks of coins ---

void WinEffects::addGoldSuperposition(uint16_t chair, int coins, int score) {
  constexpr float kFromMiddle = 470;
  bool alone = GoldSuperposition::Count() == 0;
  float side = chair == 0 ? -1.0f : 1.0f;
  Vec2 place = {kDesignWidth / 2 + side * kFromMiddle, display_->offBottom(60)};
  // The next stack goes behind the last. When that place is off the screen, the row moves on first.
  while (GoldSuperposition::Count() > 0 && side * GoldSuperposition::GetLastPosition().x > side * place.x)
    GoldSuperposition::moveAll();
  if (GoldSuperposition::Count() > 0) place = GoldSuperposition::GetLastPosition();
  GoldSuperposition::create(display_, chair, coins, score, place);
  if (alone) Scheduler::once({this, &WinEffects::removeGold}, kStackTime);
}

// The more stacks there are, the faster they move on.
void WinEffects::removeGold(float) {
  GoldSuperposition::moveAll();
  int left = GoldSuperposition::Count();
  if (left == 0) return;
  Scheduler::once({this, &WinEffects::removeGold},
                  std::max(kStackTime / std::sqrt(2.5f * static_cast<float>(left)), 0.1f));
}

// --- Bursts and prizes ---

void WinEffects::AddBaoJiEffect(Vec2 point, bool critical) {
  Particles* burst = Particles::create(critical ? "baoji.plist" : "baozha.plist");
  burst->setPosition(point);
  burst->keepSize();
  burst->setRemovesItself(true);
  display_->add(burst);
}

void WinEffects::flyPrize(int kind, Vec2 from, Vec2 to, int count, const Handler<>& arrived) {
  auto flight =
      std::find_if(std::begin(kFlights), std::end(kFlights), [=](const Flight& f) { return f.kind == kind; });
  if (flight == std::end(kFlights)) return;
  Node* prize = Node::create();
  prize->setPosition(from);
  prize->add(Sprite::create(flight->picture));
  if (count != 0) {
    Sprite* times = Sprite::create("Img_GameView_X.png");
    times->setPosition({110, 0});
    prize->add(times);
    if (DigitLabel* number = NumberHelper::createNumberLabel(count, "Num_FruitionLayer_GetPrize.png")) {
      number->setAnchor({0, 0.5f});
      number->setPosition({140, 0});
      prize->add(number);
    }
  }
  float seconds = kind >= DropPrize::FirstYachtPart ? 2.5f : 2;
  prize->run(sequence({scaleTo(0.2f, flight->up), scaleTo(0.2f, flight->down), delay(1.6f),
                       easeSineInOut(moveTo(seconds, to)), call(arrived), removeSelf()}));
  display_->add(prize, 30);
}
