#pragma once

#include <string>

#include "engine/draw/Painter.h"
#include "engine/draw/Picture.h"

namespace engine {

// One of the pictures that a widget shows, stretched over the widget's whole size. With a border it is drawn
// in nine pieces: its corners keep their size, its edges and its middle stretch.
class WidgetPicture {
 public:
  // If the first picture is missing, a placeholder shows; later an unknown name changes nothing. An empty
  // name takes the picture away.
  void set(const std::string& name);
  void set(Picture* picture) { picture_ = picture; }
  Picture* get() const { return picture_.get(); }
  std::string name() const { return picture_ ? picture_->name : std::string(); }
  Size size() const { return picture_ ? picture_->size : Size(); }
  explicit operator bool() const { return bool(picture_); }

  // The middle region in points, from the picture's lower left corner; no width = the whole picture
  // stretches.
  void setMiddle(const Rect& middle) { middle_ = middle; }
  // The same, given by the width of the picture's border at the sides, and at the top and bottom.
  void setBorder(float sides, float ends) { border_ = {sides, ends}; }

  void draw(Painter& painter, const Affine& local, Size size, Color color, uint8_t opacity) const {
    drawColumns(painter, local, size, color, opacity, 0, size.width);
  }
  // Draws only what lies between `left` and `right`, counted from the widget's left edge.
  void drawColumns(Painter& painter, const Affine& local, Size size, Color color, uint8_t opacity, float left,
                   float right) const;

 private:
  Ref<Picture> picture_;
  Rect middle_;
  Size border_;
};

}  // namespace engine
