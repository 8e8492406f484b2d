#include "room/skills/LockFish.h"

#include <algorithm>
#include <cmath>

#include "core/CGlobalUnits.h"
#include "engine/action/Action.h"
#include "engine/base/Scheduler.h"
#include "engine/scene/Sprite.h"
#include "room/cannon/GunLayer.h"
#include "room/fish/FishSprite.h"
#include "ui/Table.h"

using namespace engine;

namespace {

constexpr float kPace = 0.04f;  // s
constexpr float kMarksSize = 0.4f;
constexpr float kDotGap = 50;  // points

}  // namespace

void LockFish::enter() {
  SubLayer::enter();
  Scheduler::every({this, &LockFish::autoLock}, kPace);
}

void LockFish::lockFish(FishSprite* fish, uint16_t) {
  if (!fish) return;
  fish_ = fish;
  gathered_ = 0;
  lock(fish->position());
}

void LockFish::lockRelease() {
  fish_ = nullptr;
  removeByTag(kMarks);
  if (Node* dots = child(kDots)) dots->setVisible(false);
}

Node* LockFish::createMarks(float seconds) {
  Node* marks = Node::create();
  for (int part : {3, 1, 0, 2}) {
    Sprite* mark = Sprite::create("Img_GameView_ZZ_" + std::to_string(part) + ".png");
    mark->run(forever(part == 2 ? rotateBy(seconds * 1.35f, -60) : rotateBy(seconds, 60)));
    marks->add(mark, part == 0);
  }
  return marks;
}

void LockFish::lock(Vec2 point) {
  Node* marks = child(kMarks);
  if (!marks) {
    marks = createMarks(0.9f);
    add(marks, 1, kMarks);
  }
  marks->stopAllActions();
  marks->setScale(kMarksSize);
  marks->setPosition(point);

  // All dots are made once. Those that the way to the fish needs are shown.
  Node* dots = child(kDots);
  if (!dots) {
    dots = Node::create();
    for (int i = 0; i < kMostDots; ++i) dots->add(Sprite::create("lock_pp.png"), 0, i);
    add(dots, 0, kDots);
  }
  dots->setVisible(true);
  Vec2 start = guns_->GetSelfBasePoint();
  Vec2 way = point - start;
  float length = std::max(1.0f, std::hypot(way.x, way.y));
  int count = std::clamp(static_cast<int>(length / kDotGap), 1, kMostDots);
  for (const auto& dot : dots->children()) {
    int i = dot->tag();
    dot->setVisible(i < count);
    dot->setPosition(start + way * (kDotGap * static_cast<float>(i) / length));
  }
}

bool LockFish::checkLockRelease() {
  if (!fish_) return false;
  Vec2 place = fish_->position();
  bool inSight = place.x > left() && place.x < right() && place.y > bottom() && place.y < top();
  if (fish_->checkValid() && inSight) return true;
  lockRelease();
  return false;
}

void LockFish::autoLock(float dt) {
  if (!checkLockRelease()) return;
  lock(fish_->position());
  if (Table::isCovered()) return;  // shots that nobody sees would cost gold
  gathered_ += dt;
  const UserGameInfo* own = Table::ownSeat();
  if (gathered_ <= guns_->fireInterval() || !own || own->score <= own->cannon) return;
  gathered_ -= guns_->fireInterval();
  guns_->fire(g_GlobalUnits.chair, fish_->position());
}

void LockFish::StartlockAni(Vec2 point) {
  removeByTag(kMarks);
  Node* marks = createMarks(0.8f);
  marks->setPosition(point);
  marks->setScale(8);
  marks->run(sequence({scaleTo(0.5f, kMarksSize), delay(2), call({this, &LockFish::CallStartlockAniFnish})}));
  add(marks, 1, kMarks);
}

// Removes the marks if no fish has been locked meanwhile.
void LockFish::CallStartlockAniFnish() {
  if (!fish_) removeByTag(kMarks);
}
