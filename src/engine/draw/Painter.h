#pragma once

#include <vector>

#include "engine/base/Geometry.h"

struct SDL_Renderer;

namespace engine {

class Picture;
class Texture;

// How a picture goes onto what is already there. Colours are multiplied by their alpha.
enum class Blend {
  Normal,    // (one, 1 - source alpha)
  Additive,  // (one, one): glows
  Replace,   // (one, zero)
};

struct Vertex {
  Vec2 position;  // on the screen, y up
  Vec2 texture;   // 0 to 1, from the texture's top left
  Color color;    // already multiplied by the alpha
  uint8_t alpha = 255;
};

// One frame as one list of quads: neighbours with the same texture and blend mode are drawn together.
class Painter {
 public:
  // A picture with its lower left corner at the origin of `local`.
  void picture(const Picture& picture, const Affine& local, Color color, uint8_t opacity,
               Blend blend = Blend::Normal);
  // Four corners: lower left, lower right, upper right, upper left. No texture = plain colour.
  void quad(const Texture* texture, const Vertex (&corners)[4], Blend blend = Blend::Normal);
  // Any triangles, three vertices each.
  void triangles(const Texture* texture, const std::vector<Vertex>& vertices, Blend blend = Blend::Normal);

  // Only what lies in the box, on the screen, is drawn until the matching pop. Boxes cut each other.
  void pushClip(const Rect& screenBox);
  void popClip();

  // Sends what has gathered to the graphics card.
  void flush();
};

}  // namespace engine
