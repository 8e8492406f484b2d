#include "ui/LoadDialog.h"

#include "engine/action/Action.h"
#include "engine/base/Scheduler.h"
#include "engine/scene/Director.h"
#include "engine/scene/Label.h"
#include "engine/scene/Sprite.h"
#include "ui/PopDialog.h"
#include "ui/scene/GameScene.h"

using namespace engine;

namespace {

constexpr int kOverlayZ = 10000;
constexpr int kOverlayPriority = -1152;
constexpr int kPanelTag = 10;
constexpr uint8_t kDimming = 80;
constexpr Color kGround = {10, 33, 69};
constexpr uint8_t kGroundOpacity = 225;
constexpr float kTextSize = 24;
constexpr Size kTextRoom = {460, 62};  // below the wheel
constexpr float kWheelStep = 0.1f;     // s
constexpr float kWheelDegrees = 45;    // a step

}  // namespace

LoadDialog* LoadDialog::create(const std::string& text, int seconds) {
  removeLoadLayer();
  Scene* scene = Director::runningScene();
  if (!scene) return nullptr;
  LoadDialog* overlay = new LoadDialog(dynamic_cast<GameScene*>(scene));
  overlay->text_ = text;
  overlay->seconds_ = seconds;
  scene->add(overlay);
  return overlay;
}

void LoadDialog::removeLoadLayer() {
  Scene* scene = Director::runningScene();
  if (!scene) return;
  std::vector<Ref<Node>> children = scene->children();
  for (const auto& child : children) {
    if (dynamic_cast<LoadDialog*>(child.get())) child->removeFromParent();
  }
}

void LoadDialog::enter() {
  GameLayer::enter();
  setZ(kOverlayZ);
  add(ColorLayer::create({0, 0, 0}, kDimming));
  if (!text_.empty()) {
    Sprite* panel = Sprite::create("AlertSmallBG.png");
    panel->setPosition({568, 320});
    add(panel, 0, kPanelTag);
    Label* label = Label::create(text_, "Arial", kTextSize, kTextRoom, AlignX::Center, AlignY::Center);
    label->setColor(PopDialog::kTextColor);
    label->setPosition({568, 284});
    add(label);
  } else {
    // The wheel needs a dark ground, whatever is below.
    Sprite* ground = Sprite::create("yuan120.png");
    ground->setColor(kGround);
    ground->setOpacity(kGroundOpacity);
    ground->setPosition({568, 320});
    add(ground);
  }
  Sprite* wheel = Sprite::create("waiting.png");
  wheel->setPosition({568, text_.empty() ? 320.0f : 366.0f});
  add(wheel);
  wheel->run(forever(sequence({engine::delay(kWheelStep), call({this, &LoadDialog::changeRotate})})));
  setTouchEnabled(true);
  setKeysEnabled(!(scene() && scene()->keepsKeys()));
  constexpr float kLong = 10;  // s
  Scheduler::once({this, &LoadDialog::waitedLong}, kLong);
  if (seconds_ != 0) Scheduler::every({this, &LoadDialog::delayTime}, static_cast<float>(seconds_));
}

void LoadDialog::keyPressed(Key key) {
  if (key == Key::Back && waitedLong_) removeFromParent();
}

void LoadDialog::registerTouches() {
  Touches::add(this, kOverlayPriority, true);
}

void LoadDialog::delayTime(float) {
  removeFromParent();
}

void LoadDialog::changeRotate(Node* node) {
  node->setRotation(node->rotation() + kWheelDegrees);
}
