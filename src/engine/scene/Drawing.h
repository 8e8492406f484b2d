#pragma once

#include <vector>

#include "engine/draw/Painter.h"
#include "engine/scene/Node.h"

namespace engine {

// Dots, lines and boxes of plain colour. Their points count from the node's lower left corner.
class Drawing : public Node {
 public:
  static Drawing* create();

  void dot(Vec2 middle, float radius, Color color, uint8_t opacity = 255);
  void line(Vec2 from, Vec2 to, float width, Color color, uint8_t opacity = 255);
  void box(const Rect& box, Color color, uint8_t opacity = 255);
  void polygon(const std::vector<Vec2>& corners, Color color, uint8_t opacity = 255);  // convex
  void clear();
  void setBlend(Blend blend) { blend_ = blend; }

 protected:
  void draw(Painter& painter, const Affine& local) override;

 private:
  void fill(const std::vector<Vec2>& corners, Color color, uint8_t opacity);
  void soften(const std::vector<Vec2>& corners, Color color, uint8_t opacity);

  std::vector<Vertex> hard_;  // triangles
  std::vector<Vertex> soft_;  // the same with soft edges
  std::vector<Vertex> onScreen_;
  Blend blend_ = Blend::Normal;
};

}  // namespace engine
