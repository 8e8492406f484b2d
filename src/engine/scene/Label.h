#pragma once

#include <optional>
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
  // Lines break to the width of the box; a side of 0 is as long as the text needs. Where a word is wider than
  // the box, or the lines are too many for its height, the letters get smaller.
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
  // For captions, whose lines don't break: shrinks the letters until no line is wider than this. 0 = any
  // width.
  void setWidest(float points);
  float widest() const { return widest_; }
  void setAlign(AlignX x, AlignY y);
  AlignX alignX() const { return alignX_; }
  AlignY alignY() const { return alignY_; }
  // A rim of that colour, so that the text can be read on any background.
  void setOutline(std::optional<Color> color);
  std::optional<Color> outline() const { return outline_; }
  // The style of titles, calls and praise: the title font if it has all glyphs, lighter at the top, with a
  // white rim around the dark one.
  void setMerry(bool merry);
  bool isMerry() const { return merry_; }

  bool hasColor() const override { return true; }
  std::string shownText() const override { return text_; }

 protected:
  void draw(Painter& painter, const Affine& local) override;

 private:
  void arrange();
  Size breakInto(float fontSize);
  bool isTooLong(Size text) const;
  void paint(float scale);
  std::vector<float> rims() const;
  // One layer of the painted text: the letters, or one of their rims.
  void print(Painter& painter, const Affine& local, int layer, Color top, Color bottom) const;

  std::string text_;
  std::string font_;
  std::string shownFont_;  // the font that the text is drawn with
  float fontSize_ = 12;
  Size textBox_;
  float widest_ = 0;
  std::optional<Color> outline_;
  bool merry_ = false;
  AlignX alignX_ = AlignX::Center;
  AlignY alignY_ = AlignY::Top;

  float shownSize_ = 12;  // of the letters, once the text fits its box
  float inset_ = 0;       // centres a line of shrunken letters in the height of a full-size line
  std::vector<std::string> lines_;
  Ref<Texture> texture_;    // the painted lines and their rims, `textureScale_` pixels to a point
  float textureScale_ = 0;  // 0 = not painted yet
  Rect painted_;            // where a layer lies in pixels, from the lower left corner of the lines
  Size linesSize_;          // in pixels
  float lastScale_ = 0;     // at which it was drawn in its last frame
  int lastFrame_ = 0;
  bool rests_ = false;  // neither grows nor shrinks
};

}  // namespace engine
