#pragma once

#include "engine/ui/Widget.h"
#include "engine/ui/WidgetPicture.h"

namespace engine {

// A picture on a screen. Unless it was given a size it takes that of each new picture.
class ImageView : public Widget {
 public:
  static ImageView* create(const std::string& picture = "");
  ImageView* clone() const override { return copied(new ImageView); }

  // An unknown name changes nothing.
  void setPicture(const std::string& name);
  void setPicture(Picture* picture);
  // Stretches the middle region only, counted from the picture's lower left corner.
  void setMiddle(const Rect& middle) { picture_.setMiddle(middle); }
  void setBorder(float sides, float ends) { picture_.setBorder(sides, ends); }

  std::string shownPicture() const override { return picture_.name(); }

 protected:
  void copyTo(Widget& copy) const override;
  void draw(Painter& painter, const Affine& local) override;

 private:
  WidgetPicture picture_;
};

}  // namespace engine
