#include "GameView/SmallGame/Feast.h"

#include <algorithm>
#include <iterator>

#include "core/SoundHelper.h"
#include "core/texts/FileString.h"
#include "core/texts/Texts.h"
#include "engine/action/Action.h"
#include "engine/animation/Armature.h"
#include "engine/base/Scheduler.h"
#include "engine/scene/Particles.h"
#include "engine/ui/DigitText.h"
#include "ui/numbers/NumberScroll.h"

using namespace engine;

namespace {

constexpr int kHugeWinText = 1771;
constexpr int kBigWinSound = 2390;
constexpr int kHugeWinSound = 2391;

constexpr float kPop = 0.35f;   // s until it has grown to its full size
constexpr float kLeave = 0.2f;  // s until it has shrunk away

}  // namespace

struct Feast::Grade {
  int64_t times;  // how many times the stake a win has to be, at least
  int text;
  int sound;
  int fountains;
  float seconds;
};

// The first is for whoever gets back less than he staked.
const Feast::Grade Feast::kGrades[] = {
    {0, 0, 0, 0, 2},
    {1, 0, 0, 2, 2.4f},
    {5, text::kBigWin, kBigWinSound, 4, 3.2f},
    {20, kHugeWinText, kHugeWinSound, 11, 4.8f},
};

Feast* Feast::create(int64_t win, int64_t stake, Vec2 middle, int title) {
  Feast* feast = new Feast;
  feast->grade_ =
      std::find_if(std::rbegin(kGrades), std::rend(kGrades),
                   [&](const Grade& grade) { return win >= grade.times * stake || grade.times == 0; })
          .base() -
      1;
  if (title != 0) feast->grade_ = std::end(kGrades) - 1;
  feast->win_ = win;
  feast->title_ = title;
  feast->middle_ = middle;
  return feast;
}

float Feast::seconds() const {
  return grade_->seconds;
}

bool Feast::isHuge() const {
  return grade_ == std::end(kGrades) - 1;
}

void Feast::fill() {
  constexpr float kCountTime = 0.35f;  // the part of the feast in which the gold counts up
  constexpr Size kPlateMargin = {60, 14};
  int text = title_ != 0 ? title_ : grade_->text;
  get("Img_Title")->setVisible(text != 0);
  if (text != 0) write(get("Label_Title"), FileString::getStringByID(text));

  Widget* feast = get("Panel_Feast");
  feast->setPosition(middle_);
  feast->setScale(0);
  feast->run(sequence({easeBackOut(scaleTo(kPop, 1)), delay(grade_->seconds - kPop - kLeave),
                       easeBackIn(scaleTo(kLeave, 0)), call({this, &Feast::destroy})}));
  DigitText* gold = get<DigitText>("AtlasLabel_Gold");
  write(gold, win_);
  get("Img_Plate")
      ->setSize({gold->size().width + kPlateMargin.width, gold->size().height + kPlateMargin.height});
  NumberScroll::create(gold, 0, win_, kCountTime * grade_->seconds)->run();

  if (isHuge()) play("luckjiesuantexiao", "Animation6");
  if (text != 0) play("putongjiesuan", "Animation2");
  if (grade_->fountains > 0) play("putongjiesuan", "Animation1");
  if (grade_->sound != 0) SoundHelper::sharedEngine()->playEffect(grade_->sound);
  if (grade_->fountains > 0) throwCoins(0);
}

void Feast::play(const char* armature, const char* movement) {
  Armature* effect = Armature::create(armature);
  effect->setPosition(middle_);
  effect->play(movement);
  add(effect, -1);
}

// Coins spring up left and right in turn, so that they don't hide the picture that won.
void Feast::throwCoins(float) {
  constexpr float kPause = 0.3f;
  constexpr float kSides[] = {-320, 320, -200, 200, -420, 420};
  Particles* coins = Particles::create("FeastCoins.plist");
  coins->setPosition(middle_ + Vec2{kSides[fountains_ % std::size(kSides)], 0});
  coins->setRemovesItself(true);
  add(coins, -1);
  if (++fountains_ < grade_->fountains) return Scheduler::every({this, &Feast::throwCoins}, kPause);
  Scheduler::stop({this, &Feast::throwCoins});
}
