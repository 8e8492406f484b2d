#include "room/display/PanelParts.h"

#include "engine/action/Action.h"
#include "engine/scene/DigitLabel.h"
#include "ui/numbers/NumberHelper.h"

using namespace engine;

namespace {

constexpr int kZ = 5;
constexpr Color kLine = {10, 33, 69};

}  // namespace

TextLabel* PanelParts::addText(Node* panel, const std::string& text, float size, Vec2 place) {
  TextLabel* label = TextLabel::create(text, size);
  label->setOutline(kLine);
  label->setPosition(place);
  panel->add(label, 2 * kZ);
  return label;
}

DigitLabel* PanelParts::addNumber(Node* panel, int64_t number, Vec2 place, float scale, const char* digits) {
  DigitLabel* label = NumberHelper::createNumberLabel(number, digits);
  if (!label) return nullptr;
  label->setAnchor({0.5f, 0.5f});
  label->setScale(scale);
  label->setPosition(place);
  panel->add(label, 2 * kZ);
  return label;
}

Sprite* PanelParts::addPicture(Node* panel, const std::string& picture, Vec2 place, float scale) {
  Sprite* sprite = Sprite::create(picture);
  sprite->setPosition(place);
  sprite->setScale(scale);
  panel->add(sprite, kZ);
  return sprite;
}

void PanelParts::popUp(Node* panel) {
  panel->setScale(0.05f);
  panel->run(sequence({scaleTo(0.1f, 0.05f, 1.15f), scaleTo(0.1f, 1.1f, 0.95f), scaleTo(0.1f, 1, 1)}));
}
