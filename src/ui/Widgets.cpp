#include "ui/Widgets.h"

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

std::string grouped(int64_t number) {
  std::string text = std::to_string(number);
  for (int at = static_cast<int>(text.size()) - 3; at > 0; at -= 3) text.insert(at, ",");
  return text;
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

void chooseOne(Widget* root, const std::string& name, int chosen) {
  eachNumbered(root, name, chosen, [](Widget* widget, bool isChosen) {
    widget->setBright(!isChosen);
    widget->setTouchable(!isChosen);
  });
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

void liftForKeyboard(Node* page, TextFieldEvent event) {
  constexpr float kKeyboard = 200;  // points
  constexpr int kLift = 1010;       // tag of the action
  if (event != TextFieldEvent::Attached && event != TextFieldEvent::Detached) return;
  page->stopAction(kLift);
  page->run(moveTo(0.2f, {page->position().x, event == TextFieldEvent::Attached ? kKeyboard : 0}))
      ->setTag(kLift);
}
