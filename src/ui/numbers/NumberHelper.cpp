#include "ui/numbers/NumberHelper.h"

#include "engine/action/Action.h"
#include "engine/draw/Picture.h"
#include "engine/scene/DigitLabel.h"
#include "engine/ui/DigitText.h"

using namespace engine;

namespace {

constexpr int kDigits = 10;
constexpr uint16_t kSmallMultiple = 10;
constexpr float kSmallScale = 0.6f;

}  // namespace

DigitLabel* NumberHelper::createNumberLabel(const std::string& text, const std::string& picture) {
  return createNumberLabel(text, picture, '0', kDigits);
}

DigitLabel* NumberHelper::createNumberLabel(int64_t value, const std::string& picture) {
  return createNumberLabel(std::to_string(value), picture);
}

DigitLabel* NumberHelper::createNumberLabel(const std::string& text, const std::string& picture,
                                            char firstChar, int glyphCount) {
  Picture* digits = Pictures::find(picture);
  if (!digits || glyphCount <= 0) return nullptr;
  int width = static_cast<int>(digits->size.width) / glyphCount;
  return DigitLabel::create(text, picture, static_cast<float>(width), digits->size.height, firstChar);
}

DigitLabel* NumberHelper::createFishScore(const std::string& text, uint16_t multiple, bool doubled) {
  DigitLabel* label = createNumberLabel(text, doubled ? "ScoreNumDouble.png" : "ScoreNumNormal.png");
  if (label && multiple <= kSmallMultiple) label->setScale(kSmallScale);
  return label;
}

void NumberHelper::showWon(Widget* page, Vec2 place, int64_t gold) {
  constexpr float kWobble = 20;  // degrees
  constexpr int kAbovePage = 20;
  DigitText* number = DigitText::create(std::to_string(gold), "ScoreNumNormal.png", 48, 73);
  number->setPosition(place);
  number->setScale(1.5f);
  page->add(number, kAbovePage);
  number->run(sequence({rotateBy(0.1f, kWobble), rotateBy(0.1f, -2 * kWobble), rotateBy(0.1f, kWobble),
                        delay(2), engine::fadeOut(0.2f), removeSelf()}));
}
