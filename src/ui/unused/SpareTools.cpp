// Nothing in the game calls this: small operations that no screen needs.
#include <algorithm>
#include <bit>
#include <iterator>
#include <utility>

#include "core/CGlobalUnits.h"
#include "core/saved/Base64.h"
#include "engine/action/Action.h"
#include "engine/draw/FrameAnimation.h"
#include "engine/files/KeyValueStore.h"
#include "engine/scene/Director.h"
#include "engine/scene/Sprite.h"
#include "server/FishesManageServer.h"
#include "server/messages/GameMessages.h"
#include "server/sea/FishConfInfo.h"
#include "ui/GameHelper.h"
#include "ui/GameTools.h"
#include "ui/PopDialog.h"
#include "ui/SocketSink.h"
#include "ui/numbers/GameScoreProxy.h"
#include "ui/numbers/NumberScroll.h"
#include "ui/unused/GoldSimpleLayer.h"

using namespace engine;

namespace {

constexpr uint8_t kBosses[] = {6, 11, 12, 13, 19, 23};

}  // namespace

void GameTools::SaveDataByKey(const std::string& key, const std::string& value) {
  KeyValueStore::setText(key, base64_encode(value));
}

std::string GameTools::LoadDataByKey(const std::string& key) {
  return base64_decode(KeyValueStore::text(key));
}

void GameTools::removeSpriteFrameCache(const std::string& sheet, bool frames) {
  std::string name = sheet.substr(0, sheet.find('.'));
  if (frames) Pictures::dropSheet(name + ".plist");
  for (const char* ending : {".png", ".jpg"}) Pictures::dropTexture(name + ending);
}

bool GameTools::checkDefaultTexture(const Sprite* sprite) {
  return !sprite->picture() || sprite->showsPlaceholder();
}

void GameTools::NodeAlign(Node* owner, const std::string& first, const std::string& second, Vec2 point,
                          bool centred, float gap) {
  std::vector<Node*> pictures = {Sprite::create(first), Sprite::create(second)};
  for (Node* picture : pictures) owner->add(picture);
  NodeAlign(pictures, point, centred, gap);
}

void GameTools::NodeAlign(const std::vector<Node*>& nodes, Vec2 point, bool centred, float gap) {
  auto widthOf = [](const Node* node) { return node->size().width * node->scaleX(); };
  float whole = gap * (static_cast<float>(nodes.size()) - 1);
  for (Node* node : nodes) whole += widthOf(node);
  float x = point.x - (centred ? whole / 2 : 0);
  for (Node* node : nodes) {
    float width = widthOf(node);
    node->setAnchor({centred ? 0.5f : 0.0f, 0.5f});
    node->setPosition({x + (centred ? width / 2 : 0), point.y});
    x += width + gap;
  }
}

void GameTools::SetDisplayFrame(Sprite* sprite, const FrameAnimation* animation, bool first) {
  if (!animation || animation->frames.empty()) return;
  sprite->setPicture((first ? animation->frames.front() : animation->frames.back()).get());
}

bool GameTools::ScreenShoot(const std::string& file) {
  return Director::savePicture(file);
}

bool GameHelper::checkBoss(uint8_t kind) {
  return std::find(std::begin(kBosses), std::end(kBosses), kind) != std::end(kBosses);
}

std::string GameHelper::getFishFrame(const FishSpace::SingleFishInfo& fish) {
  return fish.framePrefix + (fish.animName.empty() ? ".png" : "_01.png");
}

std::string GameHelper::ToPngName(const std::string& name) {
  return name.substr(0, name.find('.')) + ".png";
}

float GameHelper::getScaleX(float width) {
  return width > kDesignWidth ? kDesignWidth / width : 1;
}

float GameHelper::getScaleY(float height) {
  return height > kDesignHeight ? kDesignHeight / height : 1;
}

void SocketSink::SendReceiveLand() {
  FishSpace::FishesManageServer::share(true)->OnGameNetMessage(GameRequest::ReceiveLand, nullptr, 0,
                                                               CGlobalUnits::kNoChair);
}

void LayoutLayer::breakOut(Node* node, float seconds) {
  constexpr float kStart = 0.3f;  // of the full size
  for (const auto& child : node->children()) {
    float x = child->scaleX();
    float y = child->scaleY();
    child->setScale(x * kStart, y * kStart);
    child->run(easeBackOut(scaleTo(seconds, x, y)));
  }
}

void PopDialog::delayDisplay() {
  if (!toast_ || isClosing()) return;
  stopAllActions();
  removeAll();
  setScale(1);
  simpleMsg();
}

void PopDialog::SetBtnMove(bool swap) {
  if (swap == std::exchange(swap_, swap)) return;
  Node* left = child(0);
  Node* right = child(1);
  if (!left || !right) return;
  left->setTag(1);
  right->setTag(0);
  Vec2 place = left->position();
  left->setPosition(right->position());
  right->setPosition(place);
}

void PopDialog::SetMessage(const std::string& text) {
  removeByTag(kMessageTag);
  addMessage(text);
}

void PopDialog::show() {
  constexpr float kTime = 0.2f;
  setScale(0);
  fadeIn(this, kTime);
  run(easeBackOut(scaleTo(kTime, 1)));
}

void PopDialog::RemoveSimpleMsg() {
  for (PopDialog* box : boxesOn(Director::runningScene())) {
    if (box->toast_) box->destroy();
  }
}

int64_t GameScoreProxy::getScore(emType type) {
  int64_t score = 0;
  eachRoll(Director::runningScene(), type, [&score](NumberScroll* roll) { score = roll->getEndScore(); });
  return score;
}

void GameScoreProxy::forFlyScore(Node* node, emType type, int64_t score, Vec2 from,
                                 const Handler<>& finished) {
  constexpr int kFlightTag = 6942;
  constexpr int kFlightZ = 10000;
  Scene* scene = Director::runningScene();
  if (!scene || score <= 0) return;
  Node* flights = scene->child(kFlightTag);
  if (!flights) scene->add(flights = Node::create(), kFlightZ, kFlightTag);
  int coins = std::bit_width(static_cast<uint64_t>(score) - 1);
  eachRoll(node, type, [&](NumberScroll* roll) {
    GoldSimpleLayer* flight = GoldSimpleLayer::create();
    Vec2 to = roll->toScreen({});
    type == kPearls ? flight->initPearl(coins, from, to) : flight->initGold(coins, from, to);
    flight->setCallFunc(finished);
    flights->add(flight);
  });
}
