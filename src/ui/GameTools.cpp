#include "ui/GameTools.h"

#include "core/texts/FileString.h"
#include "engine/action/Action.h"
#include "engine/draw/FrameAnimation.h"
#include "engine/draw/Leftovers.h"
#include "engine/scene/Label.h"
#include "engine/scene/Menu.h"
#include "engine/scene/Sprite.h"

using namespace engine;

namespace {

constexpr Color kPressedColor = {150, 150, 150};

Sprite* darkened(const std::string& frame) {
  Sprite* sprite = Sprite::create(frame);
  sprite->setColor(kPressedColor);
  return sprite;
}

Menu* menuOf(MenuItem* item, Vec2 point, int tag) {
  Menu* menu = Menu::create({item});
  item->setUserData(menu);
  if (tag != Node::kNoTag) item->setTag(tag);
  menu->setPosition(point);
  return menu;
}

}  // namespace

Menu* GameTools::Button(const std::string& frame, Vec2 point, const Clicked& clicked, int tag) {
  return menuOf(MenuItem::create(Sprite::create(frame), darkened(frame), nullptr, clicked), point, tag);
}

Menu* GameTools::Button(const std::string& frame, Vec2 point, const Clicked& clicked, int tag, float scale) {
  Sprite* small = Sprite::create(frame);
  Size size = small->size();
  small->setScale(scale);
  MenuItem* item = MenuItem::create(Sprite::create(frame), small, nullptr, clicked);
  small->setPosition(Vec2{size.width, size.height} * ((1 - scale) / 2));
  return menuOf(item, point, tag);
}

Menu* GameTools::Button(const std::string& normal, const std::string& pressed, Vec2 point,
                        const Clicked& clicked, int tag) {
  return menuOf(MenuItem::create(Sprite::create(normal), Sprite::create(pressed), nullptr, clicked), point,
                tag);
}

MenuItem* GameTools::Button(const std::string& normal, const std::string& pressed,
                            const std::string& disabled, const Clicked& clicked, int tag) {
  MenuItem* item =
      MenuItem::create(Sprite::create(normal), Sprite::create(pressed), Sprite::create(disabled), clicked);
  item->setUserData(item);
  if (tag != Node::kNoTag) item->setTag(tag);
  return item;
}

bool GameTools::changeButtonImage(Menu* menu, const std::string& frame) {
  auto* item = dynamic_cast<MenuItem*>(menu->child(menu->tag()));
  if (!item || !Pictures::find(frame)) return false;
  item->setNormal(Sprite::create(frame));
  item->setPressed(darkened(frame));
  return true;
}

void GameTools::addSpriteFrame(const std::string& sheet) {
  Leftovers::keepOnce(sheet);
  Pictures::addSheet(sheet);
}

Label* GameTools::createLabel(const std::string& text, int size, Color color, bool centred) {
  Label* label =
      Label::create(text, "Arial", static_cast<float>(size), {}, centred ? AlignX::Center : AlignX::Left);
  label->setColor(color);
  label->setAnchor(centred ? Vec2{0.5f, 0.5f} : Vec2{0, 0});
  return label;
}

Label* GameTools::createWords(int text, int size, Color color, float widest) {
  Label* label = createLabel(FileString::getStringByID(text), size, color, true);
  label->setMerry(true);
  label->setWidest(widest);
  return label;
}

FrameAnimation* GameTools::GetAnimationByName(const std::string& name) {
  FrameAnimation* animation = FrameAnimations::find(name);
  if (animation) animation->restoresOld = true;
  return animation;
}
