#include "room/skills/CannonBans.h"

#include <cmath>
#include <vector>

#include "core/CGlobalUnits.h"
#include "engine/animation/Armature.h"
#include "engine/base/Random.h"
#include "engine/scene/DigitLabel.h"
#include "room/cannon/GunLayer.h"
#include "room/display/UIGameLayer.h"
#include "server/ServerConfig.h"
#include "ui/numbers/NumberHelper.h"

using namespace engine;

namespace {

constexpr float kSeconds = 10;
constexpr float kRingsStay = 6;  // s

bool isAbove(uint16_t chair) {
  return chair >= 2;
}

// How the chain lies between two seats.
struct Chain {
  uint16_t caster;
  uint16_t target;
  float rotation;
  bool sideways;  // between neighbours on one edge
};
constexpr Chain kChains[] = {{0, 2, 40, false}, {1, 3, -40, false}, {2, 0, -140, false}, {3, 1, 140, false},
                             {0, 1, 90, true},  {1, 0, -90, true},  {2, 3, -90, true},   {3, 2, 90, true}};

}  // namespace

CannonBans* CannonBans::create(GameScene* scene, GunLayer* guns) {
  return new CannonBans(scene, guns);
}

void CannonBans::enter() {
  BaseViewLayer::enter();
  Scheduler::every({this, &CannonBans::tick}, 0.1f);
}

void CannonBans::StartSklllJinPao(uint16_t caster, uint16_t target) {
  if (target >= kChairs || caster >= kChairs) return;
  removeByTag(kMarks + target);
  bans_[target].countdown = nullptr;
  bans_[target].caster = caster;
  bans_[target].seconds = kSeconds;
  hold(target, true);
  if (target != g_GlobalUnits.chair) ReJinPao(caster, target);
  addJinPaoEffect(caster, target);
  showSeconds(target);
}

void CannonBans::hold(uint16_t chair, bool banned) {
  if (chair == g_GlobalUnits.chair) {
    display_->SetJinPao(banned);
  } else {
    guns_->SetPlayerJinPao(chair, banned);
  }
}

// A banned table-mate may ban the caster's cannon in return, at times twice. If the caster has left, he may
// ban that of a third seat instead.
void CannonBans::ReJinPao(uint16_t caster, uint16_t target) {
  const SystemConfig& config = ServerConfig::share()->getSysCfg();
  int temper = Random::below(100);
  int set = temper < config.ReRandType[0] ? 0 : temper < config.ReRandType[1] ? 1 : 2;
  auto happens = [](int percent) { return Random::below(100) < percent; };
  auto strike = [&](uint16_t chair) {
    if (happens(config.ReRandOne[set]))
      guns_->useStopSkill(target, chair, static_cast<float>(config.ReTime + Random::below(3)));
    if (happens(config.ReRandTwo[set])) bans_[chair].rounds = 2;
  };
  if (getState(caster) != kEmptySeat) return strike(caster);
  if (!happens(config.ReRandMove[set])) return;
  std::vector<uint16_t> others;
  for (uint16_t chair = 0; chair < kChairs; ++chair) {
    if (chair != caster && chair != target && getState(chair) != kEmptySeat) others.push_back(chair);
  }
  if (!others.empty()) strike(others[Random::below(static_cast<int64_t>(others.size()))]);
}

void CannonBans::addJinPaoEffect(uint16_t caster, uint16_t target) {
  if (!g_GlobalUnits.armatureEffects) return;
  Node* marks = Node::create();
  add(marks, 0, kMarks + target);
  Armature* chain = Armature::create("jp");
  Vec2 from = guns_->GetBasePoint(caster);
  chain->setAnchor({0.5f, 0});
  chain->setRotation(isAbove(caster) ? 180 : 0);
  const char* movement = "Animation1";
  for (const Chain& each : kChains) {
    if (each.caster != caster || each.target != target) continue;
    chain->setRotation(each.rotation);
    if (!each.sideways) continue;
    movement = "Animation2";
    from.y += isAbove(caster) ? -40 : 40;
  }
  chain->setPosition(from);
  marks->add(chain);
  chain->play(movement);
  Armature* lock = Armature::create("jp");
  lock->setPosition({guns_->GetBasePoint(target).x - 10, isAbove(target) ? offTop(10) : offBottom(90)});
  marks->add(lock);
  lock->play("Animation4");
}

void CannonBans::showSeconds(uint16_t chair) {
  Ban& ban = bans_[chair];
  int seconds = static_cast<int>(std::ceil(ban.seconds));
  if (!ban.countdown) {
    Node* marks = child(kMarks + chair);
    ban.countdown = marks ? NumberHelper::createNumberLabel(seconds, "JinPao_Num.png") : nullptr;
    if (!ban.countdown) return;
    ban.countdown->setAnchor({0.5f, 0.5f});
    ban.countdown->setPosition(
        {guns_->GetBasePoint(chair).x + 5, isAbove(chair) ? offTop(-90) : offBottom(90)});
    marks->add(ban.countdown, 10);
  }
  ban.countdown->setText(std::to_string(seconds));
}

void CannonBans::tick(float dt) {
  for (uint16_t chair = 0; chair < kChairs; ++chair) {
    if (!isBanned(chair)) continue;
    bans_[chair].seconds -= dt;
    if (bans_[chair].seconds > 0) {
      showSeconds(chair);
    } else {
      end(chair);
    }
  }
}

void CannonBans::end(uint16_t chair) {
  uint16_t caster = bans_[chair].caster;
  int rounds = bans_[chair].rounds;
  forget(chair);
  hold(chair, false);
  if (rounds <= 1) return;
  // The second ban in return.
  const SystemConfig& config = ServerConfig::share()->getSysCfg();
  guns_->useStopSkill(caster, chair, static_cast<float>(config.ReTime + Random::below(3)));
}

void CannonBans::forget(uint16_t chair) {
  if (chair >= kChairs) return;
  removeByTag(kMarks + chair);
  removeByTag(kRing + chair);
  bans_[chair] = {};
}

void CannonBans::showTargetRings() {
  removeTargetRings();
  for (uint16_t chair = 0; chair < kChairs; ++chair) {
    if (chair == g_GlobalUnits.chair || getState(chair) == kEmptySeat || isBanned(chair)) continue;
    Armature* ring = Armature::create("xinjingpao");
    ring->setPosition({guns_->GetBasePoint(chair).x, isAbove(chair) ? offTop(-60) : offBottom(30)});
    add(ring, 0, kRing + chair);
    ring->play("Animation1");
  }
  Scheduler::once({this, &CannonBans::ringsOver}, kRingsStay);
}

void CannonBans::removeTargetRings() {
  for (uint16_t chair = 0; chair < kChairs; ++chair) removeByTag(kRing + chair);
}
