#pragma once

#include "engine/scene/DigitLabel.h"
#include "engine/ui/Widget.h"

namespace engine {

// A number on a screen, set in characters from a picture.
class DigitText : public Widget {
 public:
  // The picture's cells follow the character codes from `first` on, row by row.
  static DigitText* create(const std::string& text = "", const std::string& picture = "", float cellWidth = 0,
                           float cellHeight = 0, char first = '0');
  DigitText();
  DigitText* clone() const override { return copied(new DigitText); }

  void setText(const std::string& text);
  const std::string& text() const { return label_->text(); }
  // If the first picture is missing, a placeholder shows; later an unknown name changes nothing.
  void setCells(const std::string& picture, float cellWidth, float cellHeight, char first = '0');

  // A wider text shrinks to this width, in points; 0 = any width.
  void setWidest(float points);

  std::string shownText() const override { return text(); }

 protected:
  void copyTo(Widget& copy) const override;
  void draw(Painter& painter, const Affine& local) override;

 private:
  void fit();

  Ref<DigitLabel> label_;
  float widest_ = 0;
};

}  // namespace engine
