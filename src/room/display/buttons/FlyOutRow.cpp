#include "room/display/buttons/FlyOutRow.h"

#include "core/texts/FileString.h"
#include "engine/action/Action.h"
#include "engine/scene/Sprite.h"
#include "room/display/UIGameLayer.h"
#include "room/display/buttons/DisplayButton.h"
#include "ui/scene/GameScene.h"

using namespace engine;

namespace {

constexpr float kBarBeyond = 55;  // how far the bar reaches past the last button

bool isRight(const Node* opener) {
  return opener->position().x > kDesignWidth / 2;
}

}  // namespace

FlyOutRow::FlyOutRow(UIGameLayer* display, int opener, float step, float seconds)
    : display_(display), place_(display), opener_(opener), step_(step), seconds_(seconds) {}

void FlyOutRow::liftAboveSeats() {
  constexpr int kAboveCannons = 11;  // in the scene
  Ref<Menu> from = opener();
  from->removeFromParent();
  place_ = Node::create();
  place_->add(from.get(), 2, opener_);
  display_->scene()->add(place_, kAboveCannons);
}

Menu* FlyOutRow::opener() const {
  return button(opener_);
}

Menu* FlyOutRow::button(int tag) const {
  return dynamic_cast<Menu*>(place_->child(tag));
}

void FlyOutRow::open(const std::vector<Item>& items, int more) {
  Menu* from = opener();
  if (open_ || !from || !buttons_.empty()) return;
  open_ = true;
  Vec2 start = from->position();
  float step = isRight(from) ? -step_ : step_;
  if (!bar_) {
    bar_ = Sprite::create("Img_GameView_Menu_Bg.png");
    bar_->setAnchor({isRight(from) ? 0.0f : 1.0f, 0.5f});
    place_->add(bar_.get(), 0);
  }
  bar_->setPosition({isRight(from) ? kDesignWidth : 0, start.y});
  float reach = step * (static_cast<float>(items.size()) + static_cast<float>(more)) +
                (isRight(from) ? -kBarBeyond : kBarBeyond);
  bar_->run(easeBackOut(moveTo(seconds_, {start.x + reach, start.y})));
  for (size_t i = 0; i < items.size(); ++i) {
    const Item& item = items[i];
    Menu* button = display_->CustomButton(item.picture, start, item.tag);
    DisplayButton::item(button)->setScale(item.scale);
    if (item.caption != 0) DisplayButton::setCaption(button, FileString::getStringByID(item.caption));
    place_->add(button, 1);
    button->run(easeBackOut(moveTo(seconds_, {start.x + step * static_cast<float>(i + 1), start.y})));
    buttons_.emplace_back(button);
  }
  waitForArrival();
}

void FlyOutRow::close() {
  Menu* from = opener();
  if (!open_ || !from) return;
  open_ = false;
  bar_->run(easeBackIn(moveTo(seconds_, {isRight(from) ? kDesignWidth : 0, from->position().y})));
  for (const Ref<Menu>& button : buttons_) {
    button->stopAllActions();
    button->run(sequence({easeBackIn(moveTo(seconds_, from->position())), removeSelf()}));
  }
  waitForArrival();
}

// Blocks touches until the row has stopped moving. When it is closed while it opens, only the closing counts.
void FlyOutRow::waitForArrival() {
  constexpr int kFirstTag = 7000;
  allowTouch(false);
  display_->stopAction(kFirstTag + opener_);
  Action* arrival = sequence({delay(seconds_), call({this, &FlyOutRow::arrived})});
  arrival->setTag(kFirstTag + opener_);
  display_->run(arrival);
}

void FlyOutRow::allowTouch(bool allowed) {
  if (Menu* from = opener()) from->setEnabled(allowed);
  for (const Ref<Menu>& button : buttons_) button->setEnabled(allowed);
}

void FlyOutRow::arrived() {
  allowTouch(true);
  if (!open_) buttons_.clear();
}
