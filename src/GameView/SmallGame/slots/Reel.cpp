#include "GameView/SmallGame/slots/Reel.h"

#include <algorithm>
#include <cmath>
#include <string>

#include "engine/action/Action.h"
#include "engine/base/Scheduler.h"

using namespace engine;

namespace {

constexpr float kSigns = SlotsGameLogic::kSigns;

}  // namespace

bool Reel::init() {
  for (size_t sign = 0; sign < signs_.size(); ++sign) {
    signs_[sign] = Sprite::create("Icon_Slots_" + std::to_string(sign) + ".png");
    add(signs_[sign]);
  }
  place(0);
  return true;
}

void Reel::spin(int sign, int turns, float seconds) {
  from_ = std::fmod(to_, kSigns);
  to_ = kSigns * static_cast<float>(turns) + static_cast<float>(sign);
  elapsed_ = 0;
  seconds_ = seconds;
  Scheduler::every({this, &Reel::step});
}

void Reel::cheer() {
  constexpr int kTimes = 4;
  constexpr float kBeat = 0.22f;
  Sprite* sign = signs_[static_cast<size_t>(to_) % signs_.size()];
  sign->run(repeat(sequence({scaleTo(kBeat, 1.25f), scaleTo(kBeat, 1)}), kTimes));
}

// Fast at first, and ever slower towards the end.
void Reel::step(float dt) {
  elapsed_ = std::min(elapsed_ + dt, seconds_);
  float left = 1 - elapsed_ / seconds_;
  place(to_ - (to_ - from_) * left * left * left);
  if (elapsed_ == seconds_) Scheduler::stop({this, &Reel::step});
}

// Places the signs after that many rows have gone by: sign 0 is in the middle at 0, sign 1 at 1, and so on.
void Reel::place(float rows) {
  for (size_t sign = 0; sign < signs_.size(); ++sign) {
    float above = std::fmod(static_cast<float>(sign) - rows, kSigns);
    if (above < -kSigns / 2) above += kSigns;
    if (above > kSigns / 2) above -= kSigns;
    signs_[sign]->setPosition({0, kRow * above});
  }
}
