#pragma once

#include <string>

#include "engine/draw/Picture.h"
#include "engine/scene/Node.h"

namespace engine {

// A number, or any short text, set in characters from a picture: gold, scores, cannon values.
//
// The picture's cells follow the character codes, row by row. A character that is not in the picture leaves
// an empty cell.
class DigitLabel : public Node {
 public:
  static DigitLabel* create(const std::string& text, const std::string& picture, float cellWidth,
                            float cellHeight, char firstCharacter);
  DigitLabel();

  void setText(const std::string& text);
  const std::string& text() const { return text_; }
  // If the first picture is missing, a placeholder shows; later an unknown name changes nothing.
  void setCells(const std::string& picture, float cellWidth, float cellHeight, char firstCharacter);
  // Takes the cells of another label.
  void setCells(const DigitLabel& other);

  bool hasColor() const override { return true; }
  std::string shownText() const override { return text_; }

 protected:
  void draw(Painter& painter, const Affine& local) override;

 private:
  std::string text_;
  Ref<Picture> picture_;
  Size cell_;
  unsigned char first_ = '0';
};

}  // namespace engine
