#include "room/shots/NetLayer.h"

#include <cmath>
#include <initializer_list>

#include "core/CGlobalUnits.h"
#include "core/SoundHelper.h"
#include "engine/base/Scheduler.h"
#include "progression/vip/CannonLooks.h"
#include "room/shots/FishBulletSprite.h"
#include "server/sea/VectorHelper.h"

using namespace engine;

namespace {

constexpr float kSoundPause = 0.1f;  // s
constexpr float kNetScale = 1;
constexpr float kFromHit = 44 * kNetScale;  // points between the hit and the middle of each of several nets
constexpr Color kSkillColor = {255, 180, 165};

// The player's nets stand out, and no net hides the fish.
constexpr uint8_t kOwnOpacity = 235;
constexpr uint8_t kOthersOpacity = 120;

// Where the nets of one bullet lie: degrees clockwise from its way.
std::initializer_list<float> directions(int count) {
  static constexpr std::initializer_list<float> kTwo = {-90, 90};
  static constexpr std::initializer_list<float> kThree = {-60, 60, 180};
  static constexpr std::initializer_list<float> kFour = {-45, 45, 135, 225};
  return count == 2 ? kTwo : count == 3 ? kThree : kFour;
}

}  // namespace

NetLayer* NetLayer::create(GameScene* scene) {
  return new NetLayer(scene);
}

void NetLayer::leave() {
  groups_.clear();
  FactoryLayer::leave();
}

void NetLayer::bulletHit(const FishBulletSprite& bullet) {
  int count = getPipeCount() - 1;
  NetGroup& group = groups_.emplace_back();
  group.chair = bullet.chair;
  group.shotId = bullet.shotId;
  if (count <= 1) {
    group.nets.push_back(createNet(bullet, bullet.position()));
    return;
  }
  for (float degrees : directions(count)) {
    float angle = bullet.angle() + degrees * VectorHelper::kPi / 180;
    group.nets.push_back(
        createNet(bullet, bullet.position() + Vec2{std::sin(angle), std::cos(angle)} * kFromHit));
  }
}

FishNetSprite* NetLayer::createNet(const FishBulletSprite& bullet, Vec2 point) {
  std::string picture = CannonLooks::GetFishNetName(bullet.chair, bullet.doubled);
  FishNetSprite* net =
      activeObject([&picture](const FishNetSprite& waiting) { return waiting.shownPicture() == picture; });
  if (!net) {
    net = FishNetSprite::create(picture);
    pushObject(net);
  }
  bool own = bullet.chair == g_GlobalUnits.chair;
  bool tinted = own && (getSkillStatus(SkillKind::kLock) || getSkillStatus(SkillKind::kFreeze));
  net->setColor(tinted ? kSkillColor : Color{});
  net->setPosition(point);
  net->SetNetInfo(bullet.shotId, bullet.cannon, bullet.doubled, kNetScale);
  net->play(own ? kOwnOpacity : kOthersOpacity);
  add(net);
  if (own && soundReady_) {
    SoundHelper::sharedEngine()->playNet(static_cast<uint16_t>(bullet.cannon));
    soundReady_ = false;
    Scheduler::once({this, &NetLayer::allowSound}, kSoundPause);
  }
  return net;
}

FishNetSprite* NetLayer::findNet(int shotId) const {
  for (const auto& net : live()) {
    if (net->shotId == shotId) return net.get();
  }
  return nullptr;
}

void NetLayer::freeNet() {
  std::erase_if(groups_, [this](const NetGroup& group) {
    for (const FishNetSprite* net : group.nets) {
      if (!net->checkOut()) return false;
    }
    for (FishNetSprite* net : group.nets) freeObject(net);
    return true;
  });
}
