#pragma once

#include "engine/ui/Widget.h"
#include "engine/ui/WidgetPicture.h"

namespace engine {

// A background for other widgets, which are placed from its lower left corner. It may be coloured or show a
// picture, and setClips() hides what sticks out of it.
class Panel : public Widget {
 public:
  static Panel* create(Size size = {});
  Panel();
  Panel* clone() const override { return copied(new Panel); }

  void setClips(bool clips) { clips_ = clips; }
  void setFill(Color color, uint8_t opacity);
  void setPicture(const std::string& name) { picture_.set(name); }
  void setMiddle(const Rect& middle) { picture_.setMiddle(middle); }
  void setBorder(float sides, float ends) { picture_.setBorder(sides, ends); }

  std::string shownPicture() const override { return picture_.name(); }
  void visit(Painter& painter, const Affine& parent) override;

 protected:
  void copyTo(Widget& copy) const override;
  bool clips() const override { return clips_; }
  Vec2 childOrigin() const override { return {}; }
  void draw(Painter& painter, const Affine& local) override;

 private:
  WidgetPicture picture_;
  Color fill_;
  uint8_t fillOpacity_ = 0;
  bool clips_ = false;
};

}  // namespace engine
