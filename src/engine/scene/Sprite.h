#pragma once

#include <string>

#include "engine/draw/Painter.h"
#include "engine/draw/Picture.h"
#include "engine/scene/Node.h"

namespace engine {

// A picture on the stage, anchored in its middle. It takes the size of each new picture.
class Sprite : public Node {
 public:
  // A name as Pictures::find() reads it; what is missing shows as a placeholder.
  static Sprite* create(const std::string& picture);
  static Sprite* create(Picture* picture);
  static Sprite* create();  // shows nothing yet
  Sprite();
  using Node::init;
  bool init(Picture* picture);

  // An unknown name changes nothing.
  virtual void setPicture(const std::string& name);
  virtual void setPicture(Picture* picture);
  Picture* picture() const { return picture_.get(); }
  bool showsPlaceholder() const;
  // Shows only that part of the picture, in points from its lower left corner.
  void setPart(const Rect& part);
  void setFlipped(bool x, bool y);
  bool isFlippedX() const { return flippedX_; }
  bool isFlippedY() const { return flippedY_; }
  void setBlend(Blend blend) { blend_ = blend; }
  Blend blend() const { return blend_; }

  bool hasColor() const override { return true; }
  std::string shownPicture() const override { return picture_ ? picture_->name : std::string(); }

 protected:
  void draw(Painter& painter, const Affine& local) override;

 private:
  Ref<Picture> picture_;
  Rect part_;  // no width = all of it
  Blend blend_ = Blend::Normal;
  bool flippedX_ = false;
  bool flippedY_ = false;
};

}  // namespace engine
