#include "ui/scene/SubLayer.h"

#include "core/SoundHelper.h"
#include "engine/action/Action.h"
#include "engine/scene/Menu.h"
#include "ui/GameTools.h"
#include "ui/PopDialog.h"

void SubLayer::removeAllChildByTag(int tag) {
  while (child(tag)) removeByTag(tag);
}

void SubLayer::alertMessage(const std::string& text) {
  PopDialog::createSimpleMsg(text);
}

engine::Menu* SubLayer::CustomButton(const std::string& frame, engine::Vec2 point, int tag) {
  void (SubLayer::*clicked)(engine::Node*) = &SubLayer::callbackBt;
  engine::Menu* button = GameTools::Button(frame, point, {this, clicked}, tag);
  button->setTag(tag);
  button->setTouchPriority(touchPriority() - 1);
  return button;
}

void SubLayer::callbackBt(engine::Node* sender) {
  SoundHelper::sharedEngine()->playClick();
  callbackBt(sender->tag());
}

void SubLayer::delayRemove(float seconds) {
  run(engine::sequence({engine::delay(seconds), engine::removeSelf()}));
}

void SubLayer::fadeIn(engine::Node* node, float seconds) {
  for (const auto& child : node->children()) {
    if (child->hasColor()) {
      child->setOpacity(0);
      child->run(engine::fadeIn(seconds));
    } else {
      fadeIn(child.get(), seconds);
    }
  }
}

void SubLayer::fadeOut(engine::Node* node, float seconds) {
  for (const auto& child : node->children()) {
    if (child->hasColor()) {
      child->run(engine::fadeOut(seconds));
    } else {
      fadeOut(child.get(), seconds);
    }
  }
}
