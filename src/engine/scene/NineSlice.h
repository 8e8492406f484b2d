#pragma once

#include <string>

#include "engine/draw/Picture.h"
#include "engine/scene/Node.h"

namespace engine {

// A frame of any size from one small picture: its corners keep their size, its edges and its middle stretch.
class NineSlice : public Node {
 public:
  // The middle region in points, from the picture's lower left corner; without one, the middle third.
  static NineSlice* create(const std::string& picture, const Rect& middle = {});
  static NineSlice* create(Picture* picture, const Rect& middle = {});
  NineSlice();

  // An unknown name changes nothing. The size stays.
  void setPicture(const std::string& picture);
  void setPicture(Picture* picture);
  Picture* picture() const { return picture_.get(); }
  void setMiddle(const Rect& middle) { middle_ = middle; }
  const Rect& middle() const { return middle_; }

  bool hasColor() const override { return true; }
  std::string shownPicture() const override { return picture_ ? picture_->name : std::string(); }

 protected:
  void draw(Painter& painter, const Affine& local) override;

 private:
  Ref<Picture> picture_;
  Rect middle_;
};

}  // namespace engine
