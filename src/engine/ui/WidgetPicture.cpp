#include "engine/ui/WidgetPicture.h"

#include "engine/draw/Sliced.h"

namespace engine {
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
  Sliced sliced{*picture_, fits ? middle : Rect({}, whole), size};
  sliced.drawColumns(painter, local, color, opacity, left, right);
}

}  // namespace engine
