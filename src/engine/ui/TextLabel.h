#pragma once

#include "engine/scene/Label.h"
#include "engine/ui/Widget.h"

namespace engine {

// A text on a screen, white unless it is given a colour. Its size is right at once after each change.
//
// Given a size, it breaks its lines to the width and stays in that box; a side of 0 is as long as the text
// needs.
class TextLabel : public Widget {
 public:
  static constexpr float kFontSize = 20;

  static TextLabel* create(const std::string& text = "", float fontSize = kFontSize);
  TextLabel();
  TextLabel* clone() const override { return copied(new TextLabel); }

  void setText(const std::string& text);
  const std::string& text() const { return label_->text(); }
  void setFont(const std::string& font);
  void setFontSize(float points);
  float fontSize() const { return label_->fontSize(); }
  void setAlign(AlignX align) { label_->setAlign(align, label_->alignY()); }
  void setAlignY(AlignY align) { label_->setAlign(label_->alignX(), align); }
  // A rim of that colour, so that the text can be read on any background.
  void setOutline(Color color) { label_->setOutline(color); }
  // The style of titles, calls and praise.
  void setMerry(bool merry);
  void setSize(Size box) override;
  // For captions, whose lines don't break: shrinks the letters until no line is wider than this. 0 = any
  // width.
  void setWidest(float points);

  std::string shownText() const override { return text(); }

 protected:
  void copyTo(Widget& copy) const override;
  void draw(Painter& painter, const Affine& local) override;

 private:
  void fit() { Node::setSize(label_->size()); }

  Ref<Label> label_;
};

}  // namespace engine
