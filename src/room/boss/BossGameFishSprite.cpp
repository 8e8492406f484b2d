#include "room/boss/BossGameFishSprite.h"

#include <array>

#include "core/SoundHelper.h"
#include "engine/action/Action.h"
#include "engine/base/Text.h"
#include "engine/draw/FrameAnimation.h"
#include "engine/scene/Particles.h"
#include "room/boss/Notices.h"
#include "ui/GameTools.h"

using namespace engine;

namespace {

constexpr int kIdle = 200;
constexpr int kComesSound = 43;
constexpr int kBurstsSound = 22;
constexpr Vec2 kAbove = {kDesignWidth / 2, 390};
constexpr Vec2 kDrop = {0, -70};
constexpr float kLookRight = -90;  // they are drawn head down
constexpr Vec2 kKick = {0, 18};
constexpr Color kHit = {255, 80, 60};
constexpr Color kPlain = {255, 255, 255};

// The pictures differ in size; on the screen all bosses are equally large.
float scaleOf(int kind) {
  constexpr std::array<float, 3> kScales = {1.2f, 0.9f, 1.1f};
  return kScales[kind - 1];
}

}  // namespace

void BossGameFishSprite::creatBossFish(int kind) {
  if (m_pBossSprite) m_pBossSprite->removeFromParent();
  m_iBossKind = kind;
  Sprite* boss = Sprite::create(format("bossgame_frame_%d_01.png", kind));
  boss->setPosition(kAbove);
  boss->setScale(scaleOf(kind));
  boss->setRotation(kLookRight);
  add(boss, 1);
  m_pBossSprite = boss;
  reset();
}

void BossGameFishSprite::AppearEffer() {
  constexpr float kTime = 0.5f;
  if (!m_pBossSprite) return;
  SoundHelper::sharedEngine()->playEffect(kComesSound);
  m_pBossSprite->setScale(5);
  m_pBossSprite->run(sequence({spawn({scaleTo(kTime, scaleOf(m_iBossKind)), moveBy(kTime, kDrop)}),
                               call({this, &BossGameFishSprite::AppearBossFish})}));
}

void BossGameFishSprite::AppearBossFish() {
  notice::ShakeScreen.post();
  notice::AppearBossFish.post();
}

void BossGameFishSprite::hitEffer() {
  if (!m_pBossSprite) return;
  m_pBossSprite->stopAction(kIdle);
  m_pBossSprite->setColor(kHit);
  m_pBossSprite->run(sequence({delay(0.12f), tintTo(0.4f, kPlain)}));
  // The blow comes from below.
  m_pBossSprite->run(sequence({moveBy(0.06f, kKick), easeOut(moveBy(0.3f, kKick * -1), 2)}));
}

void BossGameFishSprite::reset() {
  if (!m_pBossSprite) return;
  m_pBossSprite->setColor(kPlain);
  m_pBossSprite->stopAction(kIdle);
  Action* idle = forever(animate(GameTools::GetAnimationByName(format("ani_bossgame_%d", m_iBossKind))));
  idle->setTag(kIdle);
  m_pBossSprite->run(idle);
}

void BossGameFishSprite::DeadEffer() {
  if (!m_pBossSprite) return;
  Particles* burst = Particles::create("baozha.plist");
  burst->setPosition(m_pBossSprite->position());
  burst->keepSize();
  burst->setRemovesItself(true);
  add(burst, 2);
  SoundHelper::sharedEngine()->playEffect(kBurstsSound);
  m_pBossSprite->run(sequence({fadeOut(1.5f), removeSelf()}));
  m_pBossSprite = nullptr;
}
