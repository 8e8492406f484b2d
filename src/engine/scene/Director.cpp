#include "engine/scene/Director.h"

#include <algorithm>
#include <cmath>
#include <numbers>
#include <utility>
#include <vector>

#include "engine/action/Action.h"
#include "engine/base/Clock.h"
#include "engine/base/Scheduler.h"
#include "engine/draw/Leftovers.h"
#include "engine/draw/Painter.h"
#include "engine/draw/Window.h"
#include "engine/files/Files.h"
#include "engine/scene/Canvas.h"
#include "engine/touch/Touch.h"
#include "engine/web/HttpClient.h"

namespace engine {
namespace {

// The old scene turns away like the page of a calendar, and the new one turns into view.
struct Flip {
  static constexpr float kSeconds = 0.4f;

  Ref<Canvas> oldScene;  // as it looked at the end; null without a window
  float left = 0;        // seconds; 0 = no flip
};

struct Stage {
  Ref<Scene> running;
  Ref<Scene> next;
  bool nextFlips = false;
  Flip flip;
  std::vector<Key> keys;  // pressed since the last step
  bool stepping = false;
  bool paused = false;
  bool justResumed = false;
  bool ending = false;
};

Stage& stage() {
  static auto* theStage = new Stage;
  return *theStage;
}

// The top-most layer below the node that has keys on, or null.
Layer* keyLayer(const Node& node) {
  const std::vector<Ref<Node>>& children = node.children();
  for (auto child = children.rbegin(); child != children.rend(); ++child) {
    if (Layer* above = keyLayer(**child)) return above;
    auto* layer = dynamic_cast<Layer*>(child->get());
    if (layer && layer->areKeysEnabled()) return layer;
  }
  return nullptr;
}

void deliverKeys() {
  if (stage().keys.empty()) return;
  for (Key key : std::exchange(stage().keys, {})) {
    if (!stage().running || stage().flip.left > 0) continue;
    if (Layer* layer = keyLayer(*stage().running)) layer->keyPressed(key);
  }
}

Canvas* stillPicture(Scene* scene) {
  if (!Window::isOpen()) return nullptr;
  constexpr float kSharpest = (Texture::kLargestSide - 1) / kDesignWidth;
  Canvas* canvas =
      Canvas::create(kDesignWidth, kDesignHeight, std::min(kSharpest, Window::painter().scale()));
  canvas->setPosition({kDesignWidth / 2, kDesignHeight / 2});
  canvas->paint(scene);
  return canvas;
}

void changeScene() {
  if (!stage().next) return;
  Ref<Scene> scene = std::exchange(stage().next, nullptr);
  bool flips = stage().nextFlips;
  if (Scene* old = stage().running.get()) {
    stage().flip = {flips ? stillPicture(old) : nullptr, 0};
    old->leave();
    old->cleanUp();
    Files::startSaving();  // what happened on the old screen is kept
  }
  Touches::endQuickTaps();
  stage().running = scene;
  stage().flip.left = flips ? Flip::kSeconds : 0;
  scene->enter();
  if (!flips) scene->entered();
}

void turnFlip(float dt) {
  Flip& flip = stage().flip;
  if (flip.left <= 0) return;
  flip.left -= dt;
  if (flip.left > 0) return;
  flip = {};
  stage().running->entered();
}

void draw(Painter& painter) {
  if (!stage().running) return;
  const Flip& flip = stage().flip;
  if (flip.left <= 0) return stage().running->visit(painter, {});
  // From -1 to 0 the old scene shows, from 0 to 1 the new one.
  float width = std::cos(flip.left / Flip::kSeconds * std::numbers::pi_v<float>);
  Affine turned{std::abs(width), 0, 0, 1, (1 - std::abs(width)) * kDesignWidth / 2, 0};
  Node* shown = width < 0 ? static_cast<Node*>(flip.oldScene.get()) : stage().running.get();
  if (!shown) return;
  // What lies beside the screen stays unseen when the page is narrow.
  painter.pushClip({turned.apply({}), {std::abs(width) * kDesignWidth, kDesignHeight}});
  shown->visit(painter, turned);
  painter.popClip();
}

}  // namespace

Scene* Scene::create() {
  return make<Scene>();
}

Scene::Scene() {
  setSize({kDesignWidth, kDesignHeight});
}

bool Director::open(const WindowOptions& options) {
  return Window::open(options.title, options.width, options.height, options.offscreen);
}

void Director::close() {
  if (stage().running) stage().running->leave();
  stage() = {};
  Object::sweep();
}

void Director::step(float dt, bool draws) {
  if (stage().paused || stage().stepping) return;
  stage().stepping = true;
  if (std::exchange(stage().justResumed, false)) dt = kFrameTime;
  Clock::advance(dt);
  Scheduler::beginFrame();
  Actions::beginFrame();
  HttpClient::deliver();
  Touches::deliver(dt, stage().flip.left <= 0);
  deliverKeys();
  Scheduler::step(dt);
  Actions::step(dt);
  turnFlip(dt);
  bool isNewScene = stage().next.get();
  changeScene();
  if (draws && Window::isOpen()) {
    draw(Window::beginFrame());
    Window::endFrame();
  }
  Files::saveDue();
  Object::sweep();
  if (isNewScene) Leftovers::drop();
  stage().stepping = false;
}

void Director::replaceScene(Scene* scene) {
  stage().next = scene;
  stage().nextFlips = false;
}

void Director::replaceSceneWithFlip(Scene* scene) {
  stage().next = scene;
  stage().nextFlips = true;
}

Scene* Director::runningScene() {
  return stage().running.get();
}

void Director::pause() {
  stage().paused = true;
}

void Director::resume() {
  if (std::exchange(stage().paused, false)) stage().justResumed = true;
}

bool Director::isPaused() {
  return stage().paused;
}

void Director::end() {
  stage().ending = true;
}

bool Director::isEnding() {
  return stage().ending;
}

void Director::pressKey(Key key) {
  stage().keys.push_back(key);
}

bool Director::savePicture(const std::string& path) {
  if (!Window::isOpen()) return false;
  draw(Window::beginFrame());
  Image picture = Window::pixels();
  Window::endFrame();
  return picture.save(path);
}

}  // namespace engine
