#include "engine/draw/Sliced.h"

#include <algorithm>
#include <array>

namespace engine {
namespace {

// One of the three slices along a side: where it starts and how long it is, in the picture and in the box it
// fills.
struct Slice {
  float from, fromLength;
  float to, toLength;
};

// `start` and `length` are the middle's. In a box too small for both ends, the ends shrink alike.
std::array<Slice, 3> cut(float pictureLength, float start, float length, float boxLength) {
  float rest = pictureLength - start - length;
  float shrink = start + rest > boxLength ? boxLength / (start + rest) : 1;
  float low = start * shrink;
  float high = rest * shrink;
  float between = boxLength - low - high;
  // When the middle is stretched, its first and last pixel would mix with the ends beside them.
  float margin = between > length ? std::min(0.5f, length * 0.49f) : 0;
  return {{{0, start, 0, low},
           {start + margin, length - 2 * margin, low, between},
           {start + length, rest, low + between, high}}};
}

}  // namespace

void Sliced::drawColumns(Painter& painter, const Affine& local, Color color, uint8_t opacity, float left,
                         float right) const {
  for (const Slice& x : cut(picture.size.width, middle.x, middle.width, box.width)) {
    float start = std::max(x.to, left);
    float end = std::min(x.to + x.toLength, right);
    if (end <= start) continue;
    float scale = x.fromLength / x.toLength;
    for (const Slice& y : cut(picture.size.height, middle.y, middle.height, box.height)) {
      Rect from = {x.from + (start - x.to) * scale, y.from, (end - start) * scale, y.fromLength};
      Rect to = {start, y.to, end - start, y.toLength};
      if (to.height > 0) painter.part(picture, from, to, local, color, opacity);
    }
  }
}

}  // namespace engine
