#include "room/display/buttons/DisplayButton.h"

#include "engine/scene/DigitLabel.h"
#include "engine/scene/Sprite.h"
#include "engine/ui/TextLabel.h"
#include "ui/numbers/NumberHelper.h"

using namespace engine;

namespace {

constexpr int kCaptionTag = 90;
constexpr float kWidestCaption = 78;     // points; the next button is near
constexpr float kLittleTooWide = 1.25f;  // up to here the letters shrink; wider captions get two lines
constexpr int kDotTag = 91;
constexpr int kCountTag = 92;
constexpr int kBeadTag = 93;
constexpr Color kSoldOut = {130, 130, 150};
constexpr Color kLine = {10, 33, 69};

}  // namespace

MenuItem* DisplayButton::item(const Menu* button) {
  return dynamic_cast<MenuItem*>(button->child(button->tag()));
}

void DisplayButton::setCaption(Menu* button, const std::string& text) {
  MenuItem* on = item(button);
  if (!on) return;
  TextLabel* caption = TextLabel::create(text, 17);
  caption->setOutline(kLine);
  float height = caption->size().height;
  if (caption->size().width > kWidestCaption * kLittleTooWide) {
    caption->setSize({kWidestCaption, 0});  // two lines
  } else {
    caption->setWidest(kWidestCaption);
  }
  float middle = 6 + (caption->size().height - height) / 2;
  caption->setScale(1 / on->scaleX());
  caption->setPosition({on->size().width / 2, middle / on->scaleX() + 2});
  on->removeByTag(kCaptionTag);
  on->add(caption, 2, kCaptionTag);
}

void DisplayButton::setDot(Menu* button, bool on) {
  MenuItem* under = item(button);
  if (!under) return;
  Node* dot = under->child(kDotTag);
  if (!dot && on) {
    dot = Sprite::create("Img_NewPlayTask_Point.png");
    dot->setPosition({under->size().width - 14, under->size().height - 14});
    under->add(dot, 3, kDotTag);
  }
  if (dot) dot->setVisible(on);
}

void DisplayButton::setCount(Menu* button, int count) {
  MenuItem* on = item(button);
  if (!on) return;
  if (auto* shown = dynamic_cast<DigitLabel*>(on->child(kCountTag)))
    return shown->setText(std::to_string(count));
  DigitLabel* label = NumberHelper::createNumberLabel(count, "QuickNum.png");
  if (!label) return;
  label->setAnchor({1, 0});
  label->setPosition({on->size().width * 0.8f, on->size().height * 0.25f});
  on->add(label, 2, kCountTag);
}

void DisplayButton::setStock(Menu* button, int count) {
  if (MenuItem* on = item(button)) on->setColor(count > 0 ? Color{255, 255, 255} : kSoldOut);
  setBead(button, count);
}

void DisplayButton::setBead(Menu* button, int count) {
  MenuItem* on = item(button);
  if (!on) return;
  on->removeByTag(kBeadTag);
  if (count == 0) return;
  Sprite* bead = Sprite::create("SkillNumBG.png");
  bead->setPosition({on->size().width - 12, on->size().height - 12});
  bead->setScale(1 / on->scaleX());
  if (DigitLabel* label = NumberHelper::createNumberLabel(count, "skillNum.png")) {
    label->setAnchor({0.5f, 0.5f});
    label->setScale(0.7f);
    label->setPosition({bead->size().width / 2, bead->size().height / 2});
    bead->add(label);
  }
  on->add(bead, 3, kBeadTag);
}

void DisplayButton::show(Menu* button, bool shown) {
  button->setVisible(shown);
  button->setEnabled(shown);
}
