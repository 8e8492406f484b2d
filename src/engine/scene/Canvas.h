#pragma once

#include <string>

#include "engine/draw/Image.h"
#include "engine/scene/Sprite.h"

namespace engine {

// A picture that the game paints while it runs, and shows like a sprite: a scratch card, a screen shot. What
// has been painted stays until it is painted over or cleared.
class Canvas : public Sprite {
 public:
  // In points; `scale` = pixels per point.
  static Canvas* create(float width, float height, float scale = 1);

  void clear(Color color = {0, 0, 0}, uint8_t opacity = 0);
  // Paints a node, and all below it, as if the canvas were its parent: its position counts from the canvas's
  // lower left corner.
  void paint(Node* node);

  Image pixels() const;
  // Writes a PNG file. `path` is a full path, or a name in the writable folder.
  bool save(const std::string& path) const;

 private:
  float scale_ = 1;
};

}  // namespace engine
