#include "ui/effects/Wheel.h"

#include <cmath>

#include "core/SoundHelper.h"
#include "engine/action/Action.h"
#include "engine/scene/Node.h"

using namespace engine;

void spinWheel(Node* wheel, int slot, int slots, const Handler<>& stopped) {
  constexpr float kRound = 360;
  constexpr int kRounds = 7;
  constexpr float kSpinTime = 5;  // s
  constexpr int kPegsClick = 2401;
  float target = -kRound * (static_cast<float>(slot) - 0.5f) / static_cast<float>(slots);
  // Where the last spin has left the wheel, without the whole rounds.
  wheel->setRotation(std::remainder(wheel->rotation(), kRound));
  float rest = std::fmod(target - wheel->rotation() + 2 * kRound, kRound);
  SoundHelper::sharedEngine()->playEffect(kPegsClick);
  wheel->run(sequence({easeSineOut(rotateBy(kSpinTime, kRounds * kRound + rest)), call(stopped)}));
}
