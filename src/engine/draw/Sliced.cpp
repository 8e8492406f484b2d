#include "engine/draw/Sliced.h"

#include <algorithm>

namespace engine {
namespace {

// Where the three slices of one side begin and end: in the picture, and in the box it fills.
struct Cuts {
  float from[4];
  float to[4];
};

// In a box too small for both corners they shrink alike.
Cuts cut(float pictureLength, float start, float length, float boxLength) {
  float rest = pictureLength - start - length;
  float shrink = start + rest > boxLength ? boxLength / (start + rest) : 1;
  return {{0, start, start + length, pictureLength},
          {0, start * shrink, boxLength - rest * shrink, boxLength}};
}

}  // namespace

void Sliced::drawColumns(Painter& painter, const Affine& local, Color color, uint8_t opacity, float left,
                         float right) const {
  Cuts x = cut(picture.size.width, middle.x, middle.width, box.width);
  Cuts y = cut(picture.size.height, middle.y, middle.height, box.height);
  for (int column = 0; column < 3; ++column) {
    float width = x.to[column + 1] - x.to[column];
    float start = std::max(x.to[column], left);
    float end = std::min(x.to[column + 1], right);
    if (end <= start) continue;
    float scale = (x.from[column + 1] - x.from[column]) / width;
    float fromStart = x.from[column] + (start - x.to[column]) * scale;
    for (int row = 0; row < 3; ++row) {
      Rect from = {fromStart, y.from[row], (end - start) * scale, y.from[row + 1] - y.from[row]};
      Rect to = {start, y.to[row], end - start, y.to[row + 1] - y.to[row]};
      if (to.height > 0) painter.part(picture, from, to, local, color, opacity);
    }
  }
}

}  // namespace engine
