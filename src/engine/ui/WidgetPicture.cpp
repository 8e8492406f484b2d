#include "engine/ui/WidgetPicture.h"

#include <algorithm>

namespace engine {
namespace {

// Where the two inner lines of a nine-piece picture lie, in the picture and in the widget. Corners that don't
// fit into a small widget shrink.
struct Cuts {
  float from[4];
  float to[4];

  Cuts(float start, float length, float whole, float target) {
    float end = whole - start - length;
    float shrink = std::min(1.0f, target / std::max(start + end, 1.0f));
    from[0] = to[0] = 0;
    from[1] = start;
    from[2] = start + length;
    from[3] = whole;
    to[1] = start * shrink;
    to[2] = target - end * shrink;
    to[3] = target;
  }
};

// Leaves of a piece, and of what it shows of the picture, what lies between two places.
void cutColumns(Rect& from, Rect& to, float left, float right) {
  float start = std::max(to.x, left);
  float end = std::min(to.right(), right);
  float scale = from.width / to.width;
  from = {from.x + (start - to.x) * scale, from.y, (end - start) * scale, from.height};
  to = {start, to.y, end - start, to.height};
}

}  // namespace

void WidgetPicture::set(const std::string& name) {
  if (name.empty()) {
    picture_ = nullptr;
    return;
  }
  Picture* found = picture_ ? Pictures::find(name) : Pictures::findOrPlaceholder(name);
  if (found) picture_ = found;
}

void WidgetPicture::drawColumns(Painter& painter, const Affine& local, Size size, Color color,
                                uint8_t opacity, float left, float right) const {
  if (!picture_ || opacity == 0) return;
  Size whole = picture_->size;
  Rect middle = middle_.width > 0 ? middle_ : Rect({}, whole);
  if (border_.width > 0 || border_.height > 0) {
    middle = {border_.width, border_.height, whole.width - 2 * border_.width,
              whole.height - 2 * border_.height};
  }
  bool fits = middle.width >= 0 && middle.height >= 0 && middle.right() <= whole.width &&
              middle.top() <= whole.height;
  if (!fits) middle = Rect({}, whole);
  Cuts x(middle.x, middle.width, whole.width, size.width);
  Cuts y(middle.y, middle.height, whole.height, size.height);
  for (int row = 0; row < 3; ++row) {
    for (int column = 0; column < 3; ++column) {
      Rect from(x.from[column], y.from[row], x.from[column + 1] - x.from[column],
                y.from[row + 1] - y.from[row]);
      Rect to(x.to[column], y.to[row], x.to[column + 1] - x.to[column], y.to[row + 1] - y.to[row]);
      if (to.width <= 0 || to.height <= 0) continue;
      cutColumns(from, to, left, right);
      if (to.width > 0) painter.part(*picture_, from, to, local, color, opacity);
    }
  }
}

}  // namespace engine
