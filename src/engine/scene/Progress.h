#pragma once

#include <string>

#include "engine/draw/Picture.h"
#include "engine/scene/Node.h"

namespace engine {

// A picture of which only a share shows: loading bars, cooling-down skills, a sea that is uncovered by the
// tide.
class Progress : public Node {
 public:
  enum class Kind { Bar, Pie };

  static Progress* create(const std::string& picture);
  static Progress* create(Picture* picture);
  Progress();

  void setPicture(const std::string& picture);
  void setPicture(Picture* picture);
  Picture* picture() const { return picture_.get(); }

  void setPercent(float percent);  // 0 to 100
  float percent() const { return percent_; }

  void setKind(Kind kind) { kind_ = kind; }
  Kind kind() const { return kind_; }
  // A pie starts at the top and grows clockwise, or the other way.
  void setReversed(bool reversed) { reversed_ = reversed; }
  // A bar grows from the midpoint, given as parts of the size, in the directions whose rate is 1. Midpoint
  // (1, 0) and rate (1, 0) let it grow from the right edge, (0, 0) and (0, 1) from the bottom.
  void setMidpoint(Vec2 midpoint) { midpoint_ = midpoint; }
  void setChangeRate(Vec2 rate) { changeRate_ = rate; }

  bool hasColor() const override { return true; }
  std::string shownPicture() const override { return picture_ ? picture_->name : std::string(); }

 protected:
  void draw(Painter& painter, const Affine& local) override;

 private:
  Ref<Picture> picture_;
  float percent_ = 0;
  Kind kind_ = Kind::Pie;
  bool reversed_ = false;
  Vec2 midpoint_ = {0.5f, 0.5f};
  Vec2 changeRate_ = {1, 1};
};

}  // namespace engine
