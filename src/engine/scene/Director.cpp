#include "engine/scene/Director.h"

#include <utility>
#include <vector>

#include "engine/action/Action.h"
#include "engine/base/Clock.h"
#include "engine/base/Scheduler.h"
#include "engine/files/Files.h"
#include "engine/touch/Touch.h"
#include "engine/web/HttpClient.h"

namespace engine {
namespace {

Ref<Scene>& running() {
  static auto* scene = new Ref<Scene>;
  return *scene;
}

Ref<Scene>& next() {
  static auto* scene = new Ref<Scene>;
  return *scene;
}

std::vector<Key>& keys() {
  static auto* all = new std::vector<Key>;
  return *all;
}

constexpr float kFlipTime = 0.4f;

bool withFlip = false;
float flipLeft = 0;  // seconds until the new scene has turned into view
bool stepping = false;
bool paused = false;
bool returned = false;  // from a pause, and no step since
bool ending = false;

// The top-most layer below the node that has keys on, or null.
Layer* keyLayer(const Node* node) {
  const std::vector<Ref<Node>>& children = node->children();
  for (auto child = children.rbegin(); child != children.rend(); ++child) {
    if (Layer* above = keyLayer(child->get())) return above;
    Layer* layer = dynamic_cast<Layer*>(child->get());
    if (layer && layer->areKeysEnabled()) return layer;
  }
  return nullptr;
}

void deliverKeys() {
  for (Key key : std::exchange(keys(), {})) {
    Layer* layer = running() ? keyLayer(running().get()) : nullptr;
    if (layer) layer->keyPressed(key);
  }
}

void changeScene() {
  if (!next()) return;
  if (running()) {
    running()->leave();
    running()->cleanUp();
  }
  running() = std::exchange(next(), nullptr);
  flipLeft = std::exchange(withFlip, false) ? kFlipTime : 0;
  running()->enter();
  if (flipLeft == 0) running()->entered();
}

void turnFlip(float dt) {
  if (flipLeft == 0) return;
  flipLeft -= dt;
  if (flipLeft > 0) return;
  flipLeft = 0;
  running()->entered();
}

}  // namespace

Scene* Scene::create() {
  return make<Scene>();
}

Scene::Scene() {
  setSize({kDesignWidth, kDesignHeight});
}

bool Director::open(const WindowOptions&) {
  return false;
}

void Director::close() {
  if (running()) running()->leave();
  running() = nullptr;
  next() = nullptr;
  Object::sweep();
}

void Director::step(float dt, bool) {
  if (paused || stepping) return;
  stepping = true;
  if (std::exchange(returned, false)) dt = kFrameTime;
  Clock::advance(dt);
  Scheduler::beginFrame();
  Actions::beginFrame();
  HttpClient::deliver();
  Touches::deliver();
  deliverKeys();
  Scheduler::step(dt);
  Actions::step(dt);
  turnFlip(dt);
  changeScene();
  Files::saveDue();
  Object::sweep();
  stepping = false;
}

void Director::replaceScene(Scene* scene) {
  next() = scene;
  withFlip = false;
}

void Director::replaceSceneWithFlip(Scene* scene) {
  next() = scene;
  withFlip = true;
}

Scene* Director::runningScene() {
  return running().get();
}

void Director::pause() {
  paused = true;
}

void Director::resume() {
  if (std::exchange(paused, false)) returned = true;
}

bool Director::isPaused() {
  return paused;
}

void Director::end() {
  ending = true;
}

bool Director::isEnding() {
  return ending;
}

void Director::pressKey(Key key) {
  keys().push_back(key);
}

bool Director::savePicture(const std::string&) {
  return false;
}

}  // namespace engine
