#include "ui/PopDialog.h"

#include <algorithm>

#include "core/SoundHelper.h"
#include "core/texts/FileString.h"
#include "core/texts/GbkToUtf8.h"
#include "engine/action/Action.h"
#include "engine/scene/Director.h"
#include "engine/scene/Label.h"
#include "engine/scene/Menu.h"
#include "engine/scene/Sprite.h"
#include "engine/ui/TextLabel.h"
#include "ui/GameTools.h"
#include "ui/scene/GameScene.h"

using namespace engine;

namespace {

constexpr int kBoxZ = 60000;
constexpr int kPanelTag = 10;
constexpr Size kPanelSize = {571, 244};
constexpr Vec2 kCentre = {568, 320};
constexpr Vec2 kLeftButton = {438, 230};
constexpr Vec2 kRightButton = {698, 230};
constexpr Vec2 kCentreButton = {568, 230};

constexpr int kOkText = 1092;
constexpr int kCancelText = 1093;
constexpr float kCaptionRoom = 0.86f;  // of the button's width
constexpr float kCaptionSize = 32;
constexpr Color kCaptionLine = {20, 40, 84};

constexpr float kTextSize = 30;
constexpr Size kTextRoom = {501, 150};  // above the buttons
constexpr Vec2 kTextPlace = {568, 345};

constexpr float kToastScale = 0.5625f;  // of the panel
constexpr float kToastTextSize = 26;
constexpr Size kToastTextRoom = {268, 92};  // for two lines
constexpr Vec2 kToastTextPlace = {568, 335};
// A toast with more lines than this gets a larger panel.
constexpr float kFewLines = 1.8f;
constexpr float kLongToastScale = 0.9f;
constexpr Size kLongToastTextRoom = {440, 160};
constexpr float kToastTime = 1.5f;  // s
// Added for each line after the first: a line takes as long to read in every language, a letter doesn't.
constexpr float kToastTimeALine = 0.5f;
constexpr float kToastFade = 0.5f;

Label* addLabel(Node* box, const std::string& text, float fontSize, Size room, Vec2 place) {
  Label* label = Label::create(text, "Arial", fontSize, room, AlignX::Center, AlignY::Center);
  label->setPosition(place);
  label->setColor(PopDialog::kTextColor);
  box->add(label);
  return label;
}

}  // namespace

PopDialog* PopDialog::createOk(const std::string& text, const Answer& ok) {
  PopDialog* box = new PopDialog;
  box->ok_ = ok;
  box->addPanel(1);
  box->addMessage(text);
  box->addButton("AlertMessage_Btn1.png", kOkText, kCentreButton, {box, &PopDialog::DialogConfirm}, 0);
  return box->showOn(Director::runningScene());
}

PopDialog* PopDialog::createOkAndCancel(const std::string& text, const Answer& ok, const Answer& cancel,
                                        bool swap) {
  PopDialog* box = new PopDialog;
  box->ok_ = ok;
  box->cancel_ = cancel;
  box->swap_ = swap;
  box->addPanel(1);
  box->addMessage(text);
  // The left button has the tag 0, the right one 1.
  box->addButton("AlertMessage_Btn1.png", kOkText, swap ? kRightButton : kLeftButton,
                 {box, &PopDialog::DialogConfirm}, swap);
  box->addButton("AlertMessage_Btn2.png", kCancelText, swap ? kLeftButton : kRightButton,
                 {box, &PopDialog::DialogCancel}, !swap);
  return box->showOn(Director::runningScene());
}

PopDialog* PopDialog::createSimpleMsg(const std::string& text) {
  RemovePopDialog();
  PopDialog* toast = new PopDialog;
  toast->toast_ = true;
  toast->setDims(false);
  toast->toastText_ = GbkToUtf8::ConvertGBKToUtf8(text);
  toast->simpleMsg();
  return toast->showOn(Director::runningScene());
}

void PopDialog::simpleMsg() {
  Label* message = addLabel(this, toastText_, kToastTextSize, {}, kToastTextPlace);
  float lines = message->size().width / kToastTextRoom.width;
  bool isLong = lines > kFewLines;
  message->setBox(isLong ? kLongToastTextRoom : kToastTextRoom);
  addPanel(isLong ? kLongToastScale : kToastScale);
  run(sequence({delay(kToastTime + std::max(lines - 1, 0.0f) * kToastTimeALine),
                call({this, &PopDialog::fadeAway}), delay(kToastFade), removeSelf()}));
}

PopDialog* PopDialog::showOn(Node* scene) {
  if (!scene) return nullptr;
  scene->add(this);
  return this;
}

void PopDialog::addPanel(float scale) {
  Sprite* panel = Sprite::create("AlertSmallBG.png");
  panel->setPosition(kCentre);
  panel->setScale(scale * kPanelSize.width / panel->size().width,
                  scale * kPanelSize.height / panel->size().height);
  add(panel, -1, kPanelTag);
}

void PopDialog::addMessage(const std::string& text) {
  std::string message = GbkToUtf8::ConvertGBKToUtf8(text);
  if (!message.empty()) addLabel(this, message, kTextSize, kTextRoom, kTextPlace)->setTag(kMessageTag);
}

void PopDialog::addButton(const std::string& picture, int text, Vec2 place, const Answer& pressed, int tag) {
  Menu* button = GameTools::Button(picture, place, pressed, tag);
  button->setTouchPriority(kTouchPriority);
  button->setTag(tag);
  auto* item = button->find<MenuItem>();
  TextLabel* caption = TextLabel::create(FileString::getStringByID(text), kCaptionSize);
  caption->setOutline(kCaptionLine);
  caption->setWidest(item->size().width * kCaptionRoom);
  caption->setPosition({item->size().width / 2, item->size().height / 2 + 3});
  item->add(caption, 1);
  back_ = item;
  add(button);
}

PopDialog::PopDialog() {
  setInitalZOlder(kBoxZ);
}

void PopDialog::enter() {
  Dialog::enter();
  auto* scene = dynamic_cast<GameScene*>(parent());
  setKeysEnabled(!toast_ && !(scene && scene->keepsKeys()));
}

void PopDialog::keyPressed(Key key) {
  if (key == Key::Back && back_ && !isClosing()) back_->choose();
}

void PopDialog::registerTouches() {
  Touches::add(this, kTouchPriority, !toast_);
}

void PopDialog::display(float scale, bool shadow) {
  if (shadow) addShadow();
  popIn(scale);
}

void PopDialog::DialogConfirm(Node* item) {
  answer(ok_, item);
}

void PopDialog::DialogCancel(Node* item) {
  answer(cancel_, item);
}

void PopDialog::answer(const Answer& answer, Node* item) {
  SoundHelper::sharedEngine()->playClick();
  destroy();
  answer(item);
}

void PopDialog::fadeAway() {
  fadeOut(this, kToastFade);
}

void PopDialog::close() {
  if (!beginClosing()) return;
  run(sequence({easeExponentialIn(scaleBy(0.1f, 0)), removeSelf()}));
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

bool PopDialog::isHavePopDialog() {
  return !boxesOn(Director::runningScene()).empty();
}
