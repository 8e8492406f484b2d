#pragma once

#include "engine/draw/Painter.h"
#include "engine/draw/Picture.h"

namespace engine {

// How a picture fills a box of another size without looking stretched: in nine pieces, of which the corners
// keep their size and only the middle region, in points from the picture's lower left corner, grows both
// ways.
struct Sliced {
  const Picture& picture;
  Rect middle;
  Size box;

  void draw(Painter& painter, const Affine& local, Color color, uint8_t opacity) const {
    drawColumns(painter, local, color, opacity, 0, box.width);
  }
  // Draws only what lies between `left` and `right`, counted from the box's left edge.
  void drawColumns(Painter& painter, const Affine& local, Color color, uint8_t opacity, float left,
                   float right) const;
};

}  // namespace engine
