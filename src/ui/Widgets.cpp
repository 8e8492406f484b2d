#include "ui/Widgets.h"

#include <algorithm>

#include "engine/action/Action.h"
#include "engine/ui/Button.h"
#include "engine/ui/DigitText.h"
#include "engine/ui/ImageView.h"
#include "engine/ui/TextField.h"
#include "engine/ui/TextLabel.h"

using namespace engine;

namespace {

constexpr Color kTooDear = {255, 90, 70};
constexpr int kDotTag = 39034;
constexpr int kDueTag = 39035;  // of the light, and of the action that pulses

// The golden light behind a widget that showDue() marks. Both pulse together.
class DueLight : public ImageView {
 public:
  static void shineOn(Widget* widget) {
    constexpr float kRim = 9;       // points of the picture that lie around the widget
    constexpr float kBorder = 40;   // points at the picture's edges that aren't stretched
    constexpr float kBeat = 0.35f;  // s, each way
    constexpr float kLarger = 1.07f;
    auto* light = make<DueLight>();
    light->setPicture("Img_Kit_Due.png");
    light->setBorder(kBorder, kBorder);
    light->setSize({widget->size().width + 2 * kRim, widget->size().height + 2 * kRim});
    light->scale_ = {widget->scaleX(), widget->scaleY()};
    widget->add(light, -1, kDueTag);
    Vec2 scale = light->scale_;
    widget
        ->run(forever(sequence({easeInOut(scaleTo(kBeat, scale.x * kLarger, scale.y * kLarger), 2),
                                easeInOut(scaleTo(kBeat, scale.x, scale.y), 2)})))
        ->setTag(kDueTag);
  }
  void putOut(Widget* widget) {
    widget->stopAction(kDueTag);
    widget->setScale(scale_.x, scale_.y);
    removeFromParent();
  }

 private:
  Vec2 scale_;  // of the widget at rest
};

// Calls `change` with each widget of that name, and whether its number is the chosen one.
template <class Change>
void eachNumbered(Widget* root, const std::string& name, int chosen, Change change) {
  for (int number = 0;; ++number) {
    auto* widget = root->findBelow(numbered(name, number));
    if (!widget) return;
    change(widget, number == chosen);
  }
}

}  // namespace

std::string numbered(const std::string& name, int number) {
  std::string result = name;
  size_t mark = result.find("{}");
  return mark == std::string::npos ? result : result.replace(mark, 2, std::to_string(number));
}

void write(Widget* widget, const std::string& text) {
  if (auto* label = dynamic_cast<TextLabel*>(widget)) label->setText(text);
  if (auto* digits = dynamic_cast<DigitText*>(widget)) digits->setText(text);
  if (auto* button = dynamic_cast<Button*>(widget)) button->setTitle(text);
  if (auto* field = dynamic_cast<TextField*>(widget)) field->setText(text);
}

void write(Widget* widget, int64_t number) {
  write(widget, std::to_string(number));
}

void showPicture(Widget* widget, const std::string& picture) {
  if (auto* image = dynamic_cast<ImageView*>(widget)) image->setPicture(picture);
  if (auto* button = dynamic_cast<Button*>(widget)) button->setPicture(picture);
}

void showPicture(Widget* widget, const std::string& picture, float largest) {
  showPicture(widget, picture);
  widget->setScale(std::min(1.0f, largest / std::max({widget->size().width, widget->size().height, 1.0f})));
}

void chooseOne(Widget* root, const std::string& name, int chosen) {
  eachNumbered(root, name, chosen, [](Widget* widget, bool isChosen) { showUsable(widget, !isChosen); });
}

void showOne(Widget* root, const std::string& name, int shown) {
  eachNumbered(root, name, shown, [](Widget* widget, bool isShown) { widget->setVisible(isShown); });
}

bool showPrice(Widget* label, int64_t price, int64_t purse, Color payable) {
  write(label, price);
  label->setColor(price > purse ? kTooDear : payable);
  return price <= purse;
}

void showCount(Widget* image, Widget* label, int64_t count) {
  image->setVisible(count > 0);
  label->setVisible(count > 0);
  write(label, count);
}

void showUsable(Widget* button, bool on) {
  button->setTouchable(on);
  button->setBright(on);
}

void showButton(Widget* button, bool on) {
  button->setVisible(on);
  button->setTouchable(on);
}

void showDot(Widget* widget, bool on) {
  Widget* dot = widget->widget(kDotTag);
  if (!dot && on) {
    dot = ImageView::create("Img_RedDot.png");
    // A widget's children are placed from its middle.
    dot->setPosition({widget->size().width * 0.4f, widget->size().height * 0.38f});
    widget->add(dot, 1, kDotTag);
  }
  if (dot) dot->setVisible(on);
}

void showDue(Widget* widget, bool on) {
  auto* light = dynamic_cast<DueLight*>(widget->widget(kDueTag));
  if (!light && on) DueLight::shineOn(widget);
  if (light && !on) light->putOut(widget);
}
