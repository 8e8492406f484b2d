#include "room/fish/FishLayer.h"

#include <algorithm>

#include "engine/action/Action.h"
#include "progression/vip/VipLevelHelper.h"
#include "room/fish/BossPot.h"
#include "server/messages/FishCallback.h"
#include "server/sea/FishTask.h"
#include "server/sea/VectorHelper.h"
#include "ui/GameTools.h"

using namespace engine;
using FishSpace::FishBase;
using FishSpace::FishTask;

namespace {

constexpr int kLightningZ = 3000;
constexpr int kPotZ = 2500;

// Whether a fish of that kind looks like an ordinary one, apart from its ring.
bool looksOrdinary(int kind) {
  return kind == FishBase::kOrdinary || kind == FishTask::kChain || kind == FishTask::kBigThree ||
         kind == FishTask::kBigFour || kind == FishTask::kSameBomb;
}

// The ring that marks a special fish.
struct Ring {
  int firstKind;
  int lastKind;
  const char* picture;
  float scale;
};
constexpr Ring kRings[] = {{FishTask::kChain, FishTask::kChain, "task_10_01.png", 0.7f},
                           {FishTask::kBigThree, FishTask::kBigThree, "task_15_01.png", 1.2f},
                           {FishTask::kBigFour, FishTask::kBigFour, "task_16_01.png", 1.2f},
                           {FishTask::kSameBomb, FishTask::kSameBomb, "task_frame_18_01.png", 1.2f},
                           {FishTask::kFirstGem, FishTask::kLastGem, "task_frame_Bg_0.png", 0.88f},
                           {FishTask::kBag, FishTask::kBag, "task_frame_Bg_1.png", 0.88f}};

}  // namespace

FishLayer* FishLayer::create(GameScene* scene, FishCallback* room) {
  return new FishLayer(scene, room);
}

void FishLayer::enter() {
  FactoryLayer::enter();
  GameTools::addSpriteFrame("task_frame_bg.plist");
  constexpr int kFullSea = 200;
  for (int i = 0; i < kFullSea; ++i) prepareObject(FishSprite::create());
}

FishSprite* FishLayer::createFish(const FishBase& model) {
  if (!model.fishInfo) return nullptr;
  FishSprite* fish = getFreeFish(model);
  if (!fish->swimming()) {
    releaseObject(fish);
    return nullptr;
  }
  int z = fish->getFishZOrder();
  add(fish->shadow(), z - 1);
  add(fish, z);
  addFishTask(fish);
  if (VipLevelHelper::hasBossPot(*fish)) add(BossPot::create(fish), kPotZ);
  if (paused_) fish->pauseSwimming(true);
  return fish;
}

FishSprite* FishLayer::getFreeFish(const FishBase& model) {
  FishSprite* fish = nullptr;
  if (looksOrdinary(model.kind)) {
    fish = activeObject([&](const FishSprite& waiting) { return waiting.fishType == model.fishType; });
    if (!fish) fish = activeObject();
  }
  if (!fish) {
    fish = looksOrdinary(model.kind) ? FishSprite::create() : TaskSprite::create();
    pushObject(fish);
  }
  fish->setFishInfo(model);
  return fish;
}

void FishLayer::addFishTask(FishSprite* fish) {
  for (const Ring& ring : kRings) {
    if (fish->kind < ring.firstKind || fish->kind > ring.lastKind) continue;
    Sprite* frame = Sprite::create(ring.picture);
    frame->setScale(ring.scale);
    add(frame, fish->getFishZOrder() - 2);
    fish->addTask(frame);
  }
}

FishSprite* FishLayer::findFish(int mainId, int subId) const {
  for (const auto& fish : live()) {
    if (fish->mainId == mainId && fish->subId == subId) return fish.get();
  }
  return nullptr;
}

std::vector<FishSprite*> FishLayer::findTaskFish(int kind) const {
  std::vector<FishSprite*> found;
  for (const auto& fish : live()) {
    if (fish->kind == kind) found.push_back(fish.get());
  }
  return found;
}

void FishLayer::pauseAll(bool pause) {
  paused_ = pause;
  for (const auto& fish : live()) {
    if (fish->checkValid()) fish->pauseSwimming(pause);
  }
}

void FishLayer::freeFish() {
  leaving_.clear();
  for (const auto& fish : live()) {
    if (fish->freeStatus()) leaving_.push_back(fish);
  }
  for (const auto& fish : leaving_) remove(fish.get());
  leaving_.clear();
}

void FishLayer::freeFish(const FishBase& model) {
  FishSprite* fish = findFish(model.mainId, model.subId);
  if (fish && fish->status != FishBase::kDead) remove(fish);
}

void FishLayer::freeAllFish() {
  Sprites all = live();
  for (const auto& fish : all) remove(fish.get());
}

void FishLayer::tideFreeFish(float front) {
  constexpr float kLargest = 200;  // from the middle of a fish to its end
  tideFront_ = std::max(front, 0.0f);
  leaving_.clear();
  for (const auto& fish : live()) {
    if (fish->position().x >= front + kLargest) leaving_.push_back(fish);
  }
  for (const auto& fish : leaving_) remove(fish.get());
  leaving_.clear();
}

void FishLayer::visit(Painter& painter, const Affine& parent) {
  if (tideFront_ == kNoTide) return FactoryLayer::visit(painter, parent);
  painter.pushClip(apply(parent.after(toParent()), Rect({}, {tideFront_, kDesignHeight})));
  FactoryLayer::visit(painter, parent);
  painter.popClip();
}

// Ordinary fish go back to the pool, up to the number that their type may keep there. Special ones are too
// rare for that.
void FishLayer::remove(FishSprite* fish) {
  room_->freeFishCallback(fish);
  if (fish->kind == FishBase::kOrdinary && freeObject(fish)) {
    shiftFish(*fish);
  } else {
    releaseObject(fish);
  }
}

void FishLayer::shiftFish(const FishBase& model) {
  auto isOfType = [&model](const Ref<FishSprite>& fish) { return fish->fishType == model.fishType; };
  auto count = std::count_if(waiting().begin(), waiting().end(), isOfType);
  if (!model.fishInfo || count <= model.fishInfo->maxFree) return;
  for (; count > model.fishInfo->minFree; --count) {
    releaseObject(std::find_if(waiting().rbegin(), waiting().rend(), isOfType)->get());
  }
}

void FishLayer::taskFinish(int kind, int mainId, int subId) {
  FishSprite* caught = findFish(mainId, subId);
  if (kind != FishTask::kChain || !caught) return;
  for (FishSprite* fish : findTaskFish(kind)) {
    if (fish != caught) startLightning(caught->position(), fish->position());
  }
}

void FishLayer::startLightning(Vec2 from, Vec2 to) {
  Sprite* bolt = Sprite::create("dian.png");
  Vec2 way = to - from;
  float turn = VectorHelper::angel(way, {0, 1}) * 180 / VectorHelper::kPi;
  bolt->setPosition((from + to) / 2);
  bolt->setScale(length(way) / std::max(bolt->size().width, 1.0f), 1);
  bolt->setRotation((way.x < 0 ? 360 - turn : turn) + 90);
  constexpr float kFlicker = 0.06f;  // s
  bolt->run(forever(sequence({delay(kFlicker), flipY(true), delay(kFlicker), flipY(false), delay(kFlicker),
                              flipX(true), delay(kFlicker), flipX(false)})));
  bolt->run(sequence({engine::fadeOut(2), engine::removeSelf()}));
  add(bolt, kLightningZ);
}
