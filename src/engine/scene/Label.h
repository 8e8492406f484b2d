#pragma once

#include <string>
#include <vector>

#include "engine/draw/Texture.h"
#include "engine/scene/Node.h"

namespace engine {

enum class AlignX { Left, Center, Right };
enum class AlignY { Top, Center, Bottom };

// A text on the stage, white unless it is given a colour. Its size is right at once after each change.
class Label : public Node {
 public:
  // A font is a font file; any other name means the default font, which has Latin and Chinese characters.
  // Lines break to the width of the box; a side of 0 is as long as the text needs. In a box of fixed
  // height a text of too many lines is set in smaller letters.
  static Label* create(const std::string& text, const std::string& font, float fontSize, Size box = {},
                       AlignX alignX = AlignX::Center, AlignY alignY = AlignY::Top);
  Label();

  void setText(const std::string& text);  // UTF-8
  const std::string& text() const { return text_; }
  void setFont(const std::string& font);
  const std::string& font() const { return font_; }
  void setFontSize(float points);
  float fontSize() const { return fontSize_; }
  void setBox(Size box);
  Size textBox() const { return textBox_; }
  void setAlign(AlignX x, AlignY y);
  AlignX alignX() const { return alignX_; }
  AlignY alignY() const { return alignY_; }

  bool hasColor() const override { return true; }
  std::string shownText() const override { return text_; }

 protected:
  void draw(Painter& painter, const Affine& local) override;

 private:
  void arrange();
  Size breakInto(float fontSize);
  void paint(float scale);

  std::string text_;
  std::string font_;
  float fontSize_ = 12;
  Size textBox_;
  AlignX alignX_ = AlignX::Center;
  AlignY alignY_ = AlignY::Top;

  float shownSize_ = 12;  // of the letters, once the text fits its box
  std::vector<std::string> lines_;
  Ref<Texture> texture_;    // the painted lines, `textureScale_` pixels to a point
  float textureScale_ = 0;  // 0 = not painted yet
  int overhang_ = 0;     // pixels of the texture that lie below the last line, for letters that reach there
  float lastScale_ = 0;  // at which it was drawn in its last frame
  int lastFrame_ = 0;
  bool rests_ = false;  // neither grows nor shrinks
};

}  // namespace engine
