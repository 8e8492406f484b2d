#pragma once

#include <string>
#include <vector>

#include "engine/base/Geometry.h"
#include "engine/base/Object.h"

namespace engine {
class FrameAnimation;
class Label;
class Menu;
class MenuItem;
class Node;
class Sprite;
}  // namespace engine

// Small operations that all screens share.
class GameTools {
 public:
  // Buttons made of pictures. `clicked` gets the menu item, which has the tag and, as its user data, the
  // menu. While the button is pressed, its picture is darker, or shrinks about its middle to `scale`.
  using Clicked = engine::Handler<engine::Node*>;
  static engine::Menu* Button(const std::string& frame, engine::Vec2 point, const Clicked& clicked, int tag);
  static engine::Menu* Button(const std::string& frame, engine::Vec2 point, const Clicked& clicked, int tag,
                              float scale);
  static engine::Menu* Button(const std::string& normal, const std::string& pressed, engine::Vec2 point,
                              const Clicked& clicked, int tag);
  static engine::MenuItem* Button(const std::string& normal, const std::string& pressed,
                                  const std::string& disabled, const Clicked& clicked, int tag);
  // Changes the picture of the item that has the menu's own tag. False when there is no such item or picture.
  static bool changeButtonImage(engine::Menu* menu, const std::string& frame);

  // Preloads a sprite sheet, so that the game doesn't stutter when it first shows one of its pictures. They
  // can be shown without this, too.
  static void addSpriteFrame(const std::string& sheet);

  // A label in the style of titles and praise, by the number of its text. It shrinks to be no wider than
  // `widest`.
  static engine::Label* createWords(int text, int size, engine::Color color, float widest);
  static engine::Label* createLabel(const std::string& text, int size, engine::Color color, bool centred);
  // Null when there is none. A sprite that plays it shows its old picture again at the end.
  static engine::FrameAnimation* GetAnimationByName(const std::string& name);

  // --- Nothing in the game calls these (ui/unused/SpareTools.cpp) ---

  // Texts that are kept from one run to the next, by key. Features use LocalDataHelper, which names the keys.
  static void SaveDataByKey(const std::string& key, const std::string& value);
  static std::string LoadDataByKey(const std::string& key);
  // Drops the pictures of a sheet and, with `frames`, the names by which they are found. Pictures that are on
  // the screen stay.
  static void removeSpriteFrameCache(const std::string& sheet, bool frames);
  // True when the sprite's picture is missing.
  static bool checkDefaultTexture(const engine::Sprite* sprite);
  // Lays nodes out in a row, `gap` apart, to the right of the point or centred on it.
  static void NodeAlign(const std::vector<engine::Node*>& nodes, engine::Vec2 point, bool centred, float gap);
  // The same with two new pictures in `owner`.
  static void NodeAlign(engine::Node* owner, const std::string& first, const std::string& second,
                        engine::Vec2 point, bool centred, float gap);
  // Shows the animation's first picture, or its last.
  static void SetDisplayFrame(engine::Sprite* sprite, const engine::FrameAnimation* animation, bool first);
  // Saves the screen as a PNG file in the writable folder.
  static bool ScreenShoot(const std::string& file);
};
