#pragma once

#include "engine/ui/Widget.h"
#include "engine/ui/WidgetPicture.h"

namespace engine {

// A picture of which only a percentage is visible: progress, life, the way to the next level.
class LoadingBar : public Widget {
 public:
  static LoadingBar* create(const std::string& picture = "", int percent = 100);
  LoadingBar* clone() const override { return copied(new LoadingBar); }

  // A value outside 0 to 100 changes nothing.
  void setPercent(int percent);
  int percent() const { return percent_; }
  void setPicture(const std::string& name);
  void setMiddle(const Rect& middle) { picture_.setMiddle(middle); }
  void setBorder(float sides, float ends) { picture_.setBorder(sides, ends); }
  void setFromRight(bool fromRight) { fromRight_ = fromRight; }

  std::string shownPicture() const override { return picture_.name(); }
  std::string shownText() const override;

 protected:
  void copyTo(Widget& copy) const override;
  void draw(Painter& painter, const Affine& local) override;

 private:
  WidgetPicture picture_;
  int percent_ = 100;
  bool fromRight_ = false;
};

}  // namespace engine
