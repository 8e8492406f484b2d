#include "room/unused/MenuController.h"

#include "engine/action/Action.h"
#include "engine/scene/Sprite.h"
#include "room/display/UIGameLayer.h"

using namespace engine;

namespace {

constexpr int kMenuTag = 1000;
constexpr int kZ = 31;
constexpr float kLongest = 0.3f;  // s
constexpr float kFold = 0.2f;

struct Item {
  const char* picture;
  int tag;
  float height;
  float seconds;
};
constexpr Item kItems[] = {
    {"Btn_Game_Exit.png", 80, 280, kLongest}, {"Help.png", 302, 190, 0.25f}, {"Btn_Set.png", 301, 100, 0.2f}};

}  // namespace

void MenuController::setUILayer(UIGameLayer* display, Vec2 point) {
  display_ = display;
  point_ = point;
  Sprite* menu = Sprite::create("Btn_Menu.png");
  menu->setPosition(point);
  display->add(menu, kZ, kMenuTag);
}

void MenuController::showMenu() {
  if (busy_ || !display_) return;
  busy_ = true;
  open_ = !open_;
  for (const Item& item : kItems) {
    if (open_) {
      Menu* button = display_->CustomButton(item.picture, point_, item.tag);
      display_->add(button, kZ - 1, item.tag);
      button->run(easeBackOut(moveBy(item.seconds, {0, item.height})));
    } else if (Node* button = display_->child(item.tag)) {
      button->run(sequence({easeBackIn(moveBy(kFold, {0, -item.height})), removeSelf()}));
    }
  }
  if (Node* menu = display_->child(kMenuTag)) {
    menu->run(spawn({rotateBy(kFold, open_ ? 180 : -180),
                     sequence({delay(kLongest), call({this, &MenuController::actionEnd})})}));
  }
}

void MenuController::actionEnd() {
  busy_ = false;
}
