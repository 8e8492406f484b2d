#include "ui/PopDialog.h"

#include <algorithm>

#include "core/GbkToUtf8.h"
#include "core/SoundHelper.h"
#include "engine/action/Action.h"
#include "engine/scene/Director.h"
#include "engine/scene/Label.h"
#include "engine/scene/Menu.h"
#include "engine/scene/Sprite.h"
#include "ui/GameTools.h"

using namespace engine;

namespace {

constexpr const char* kSheet = "AlertMessageLayer.plist";
constexpr const char* kPanel = "AlertSmallBG.png";
constexpr const char* kOkPicture = "AlertMessage_Btn1.png";
constexpr const char* kCancelPicture = "AlertMessage_Btn2.png";

constexpr int kBoxZ = 60000;
constexpr int kBoxPriority = -1280;
constexpr int kPanelTag = 10;
constexpr Size kPanelSize = {571, 244};
constexpr Vec2 kCentre = {568, 320};
constexpr Vec2 kLeftButton = {438, 230};
constexpr Vec2 kRightButton = {698, 230};
constexpr Vec2 kCentreButton = {568, 230};

constexpr Color kTextColor = {0, 95, 135};
constexpr float kTextSize = 30;
constexpr float kTextMargin = 70;  // of the panel, both sides together
constexpr Vec2 kTextPlace = {568, 345};
constexpr float kToastTextSize = 18;
constexpr Vec2 kToastTextPlace = {568, 335};
constexpr float kToastTextWidth = 571 * 0.75f - 160;
constexpr float kToastScale = 0.5625f;  // of the panel
constexpr float kToastTime = 1.5f;      // s
constexpr float kToastFade = 0.5f;

}  // namespace

PopDialog* PopDialog::createOk(const std::string& text, const Answer& ok) {
  return createOkAndCancel(text, ok, nullptr);
}

PopDialog* PopDialog::createOkAndCancel(const std::string& text, const Answer& ok) {
  PopDialog* box = new PopDialog;
  if (!box->showOn(Director::runningScene())) return nullptr;
  box->SetMessage(text, ok, {box, &PopDialog::DialogCancel});
  return box;
}

PopDialog* PopDialog::createOkAndCancel(const std::string& text, const Answer& ok, const Answer& cancel,
                                        bool swap) {
  PopDialog* box = new PopDialog;
  box->swap_ = swap;
  if (!box->showOn(Director::runningScene())) return nullptr;
  box->SetMessage(text, ok, cancel);
  return box;
}

PopDialog* PopDialog::createSimpleMsg(const std::string& text) {
  RemovePopDialog();
  PopDialog* toast = new PopDialog;
  toast->toast_ = true;
  if (!toast->showOn(Director::runningScene())) return nullptr;
  toast->message_ = GbkToUtf8::ConvertGBKToUtf8(text);
  toast->layOutToast();
  return toast;
}

std::vector<PopDialog*> PopDialog::boxesOn(const Node* scene) {
  std::vector<PopDialog*> boxes;
  if (!scene) return boxes;
  for (const auto& child : scene->children()) {
    if (auto* box = dynamic_cast<PopDialog*>(child.get())) boxes.push_back(box);
  }
  return boxes;
}

void PopDialog::RemovePopDialog() {
  for (PopDialog* box : boxesOn(Director::runningScene())) box->destroy();
}

void PopDialog::RemoveSimpleMsg() {
  for (PopDialog* box : boxesOn(Director::runningScene())) {
    if (box->toast_) box->destroy();
  }
}

bool PopDialog::isHavePopDialog() {
  return !boxesOn(Director::runningScene()).empty();
}

void PopDialog::DialogConfirm(Node*) {
  SoundHelper::sharedEngine()->playEffect(SoundHelper::kClick, false);
  RemovePopDialog();
}

void PopDialog::DialogCancel(Node* sender) {
  DialogConfirm(sender);
}

bool PopDialog::showOn(Node* scene) {
  if (!scene) return false;
  GameTools::addSpriteFrame(kSheet);
  scene->add(this);
  return true;
}

void PopDialog::enter() {
  Dialog::enter();
  Sprite* panel = Sprite::create(kPanel);
  panel->setPosition(kCentre);
  panel->setScale(kPanelSize.width / panel->size().width, kPanelSize.height / panel->size().height);
  add(panel, 0, kPanelTag);
  display(1, !toast_);
  setZ(kBoxZ);
}

void PopDialog::registerTouches() {
  Touches::add(this, kBoxPriority, !toast_);
}

void PopDialog::display(float scale, bool shadow) {
  if (shadow) addShadow();
  popIn(scale);
}

void PopDialog::show() {
  constexpr float kTime = 0.2f;
  setScale(0);
  fadeIn(this, kTime);
  run(easeBackOut(scaleTo(kTime, 1)));
}

void PopDialog::close() {
  run(sequence({easeExponentialIn(scaleBy(0.1f, 0)), removeSelf()}));
}

void PopDialog::SetMessage(const std::string& text, const Answer& ok, const Answer& cancel) {
  message_ = GbkToUtf8::ConvertGBKToUtf8(text);
  SetMultiRowInfo();
  if (!cancel) {
    addButton(kOkPicture, kCentreButton, ok, 0);
  } else {
    addButton(kOkPicture, swap_ ? kRightButton : kLeftButton, ok, swap_ ? 1 : 0);
    addButton(kCancelPicture, swap_ ? kLeftButton : kRightButton, cancel, swap_ ? 0 : 1);
  }
}

Menu* PopDialog::addButton(const std::string& picture, Vec2 place, const Answer& answer, int tag) {
  Menu* button = GameTools::Button(picture, place, answer, tag);
  button->setTouchPriority(kBoxPriority);
  button->setTag(tag);
  add(button);
  return button;
}

Label* PopDialog::addLabel(float size, Size box, Vec2 place) {
  Label* label = Label::create(message_, "Arial", size, box, AlignX::Center, AlignY::Center);
  label->setPosition(place);
  label->setColor(kTextColor);
  add(label);
  return label;
}

// As high as its rows: counted where the text has line ends, estimated from its length where it hasn't.
void PopDialog::SetMultiRowInfo() {
  if (message_.empty()) return;
  Label* label = addLabel(kTextSize, {}, kTextPlace);
  float width = kPanelSize.width - kTextMargin;
  float height = kTextSize * (label->size().width / width + 1);
  auto lineEnds = std::count(message_.begin(), message_.end(), '\n');
  if (lineEnds > 0) height = kTextSize * static_cast<float>(lineEnds + 1);
  label->setBox({width, height + 20});
}

void PopDialog::layOutToast() {
  if (Node* panel = child(kPanelTag)) {
    panel->setScale(panel->scaleX() * kToastScale, panel->scaleY() * kToastScale);
  }
  addLabel(kToastTextSize, {kToastTextWidth, 0}, kToastTextPlace);
  void (PopDialog::*fade)() = &PopDialog::fadeAway;
  run(sequence({delay(kToastTime), call({this, fade}), delay(kToastFade), removeSelf()}));
}
