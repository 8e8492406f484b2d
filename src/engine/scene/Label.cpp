#include "engine/scene/Label.h"

#include <SDL.h>

#include <algorithm>
#include <cmath>

#include "engine/draw/Font.h"
#include "engine/draw/Painter.h"
#include "engine/scene/DrawnTexts.h"

namespace engine {
namespace {

// How much of the free room lies before the text: to its left, or above it.
float before(AlignX align) {
  return align == AlignX::Left ? 0 : align == AlignX::Center ? 0.5f : 1;
}
float before(AlignY align) {
  return align == AlignY::Top ? 0 : align == AlignY::Center ? 0.5f : 1;
}

constexpr float kSmallest = 0.5f;  // the share of their size to which letters may shrink to fit their box
constexpr float kOutline = 0.06f;  // the rim's width, as a part of the letters' size
constexpr float kMerryRim = 0.13f;
constexpr float kSmallestMerry = 36;  // points; smaller letters have no white rim, they would drown in it
constexpr float kShine = 0.75f;       // how white merry letters are at the top, and how dark below
constexpr float kShade = 0.12f;
constexpr Color kWhite;
constexpr Color kInk = {10, 33, 69};
constexpr float kMostStretched = 2;  // more would look blurred even while the letters move

int pixels(float points) {
  return std::max(1, static_cast<int>(std::lround(points)));
}

Color mixed(Color color, Color other, float part) {
  auto mix = [part](uint8_t a, uint8_t b) { return static_cast<uint8_t>(a + (b - a) * part); };
  return {mix(color.red, other.red), mix(color.green, other.green), mix(color.blue, other.blue)};
}

// Upright and not mirrored, so that it can lie exactly on the pixels.
bool isUpright(const Affine& local) {
  return local.b == 0 && local.c == 0 && local.a > 0 && local.d > 0;
}

}  // namespace

Label* Label::create(const std::string& text, const std::string& font, float fontSize, Size box,
                     AlignX alignX, AlignY alignY) {
  auto* label = make<Label>();
  label->text_ = text;
  label->font_ = font;
  label->fontSize_ = fontSize;
  label->textBox_ = box;
  label->alignX_ = alignX;
  label->alignY_ = alignY;
  label->arrange();
  return label;
}

Label::Label() {
  setAnchor({0.5f, 0.5f});
}

void Label::setText(const std::string& text) {
  if (text == text_) return;
  text_ = text;
  arrange();
}

void Label::setFont(const std::string& font) {
  font_ = font;
  arrange();
}

void Label::setFontSize(float points) {
  fontSize_ = points;
  arrange();
}

void Label::setBox(Size box) {
  textBox_ = box;
  arrange();
}

void Label::setWidest(float points) {
  if (points == widest_) return;
  widest_ = points;
  arrange();
}

void Label::setAlign(AlignX x, AlignY y) {
  alignX_ = x;
  alignY_ = y;
  arrange();
}

void Label::setOutline(std::optional<Color> color) {
  if (outline_.has_value() != color.has_value()) textureScale_ = 0;
  outline_ = color;
}

void Label::setMerry(bool merry) {
  merry_ = merry;
  arrange();
}

void Label::arrange() {
  textureScale_ = 0;
  shownSize_ = fontSize_;
  shownFont_ = merry_ ? Font::forTitle(text_) : font_;
  Size text = breakInto(shownSize_);
  float fullLine = lines_.empty() ? 0 : text.height / static_cast<float>(lines_.size());
  while (isTooLong(text) && shownSize_ > fontSize_ * kSmallest) text = breakInto(--shownSize_);
  if (widest_ > 0 && text.width > widest_)
    text = breakInto(shownSize_ = std::floor(shownSize_ * widest_ / text.width));
  bool isOneInItsBox = lines_.size() == 1 && textBox_.height > 0;
  inset_ = isOneInItsBox ? (fullLine - text.height) / 2 : 0;
  setSize({textBox_.width > 0 ? textBox_.width : text.width,
           textBox_.height > 0 ? textBox_.height : text.height});
}

bool Label::isTooLong(Size text) const {
  if (lines_.size() < 2) return false;
  if (textBox_.height > 0 && text.height > textBox_.height) return true;
  Font* font = Font::find(shownFont_, pixels(shownSize_));
  return textBox_.width > 0 && font && font->longestWord(text_) > textBox_.width;
}

// Breaks the text into lines at that font size and returns how much room they take. Measured at the design's
// size, so that lines break alike in every window.
Size Label::breakInto(float fontSize) {
  lines_.clear();
  Font* font = Font::find(shownFont_, pixels(fontSize));
  if (!font || text_.empty()) return {};
  lines_ = font->breakLines(text_, static_cast<int>(textBox_.width));
  Size room = {0, static_cast<float>(font->height(text_, lines_.size()))};
  for (const std::string& line : lines_)
    room.width = std::max(room.width, static_cast<float>(font->width(line)));
  return room;
}

// The widths of the rims around the letters, the innermost first.
std::vector<float> Label::rims() const {
  std::vector<float> widths;
  if (merry_ || outline_) widths.push_back(std::max(1.0f, shownSize_ * kOutline));
  if (merry_ && fontSize_ >= kSmallestMerry) widths.push_back(shownSize_ * kMerryRim);
  return widths;
}

void Label::paint(float scale) {
  textureScale_ = scale;
  texture_ = nullptr;
  Font* font = Font::find(shownFont_, pixels(shownSize_ * scale));
  if (!font) return;
  std::vector<float> rims = this->rims();
  for (float& width : rims) width *= scale;
  Font::Drawn drawn = font->draw(lines_, before(alignX_), rims);
  if (!drawn.picture) return;
  texture_ = Texture::create(drawn.picture.get());
  linesSize_ = {static_cast<float>(drawn.width), static_cast<float>(drawn.height)};
  auto height = static_cast<float>(drawn.layerHeight);
  painted_ = {static_cast<float>(drawn.left), linesSize_.height - static_cast<float>(drawn.top) - height,
              static_cast<float>(drawn.picture->w), height};
}

void Label::draw(Painter& painter, const Affine& local) {
  if (lines_.empty() || opacity() == 0) return;
  float scale = painter.scale() * std::max(std::hypot(local.a, local.b), std::hypot(local.c, local.d));
  scale = std::min(scale, Font::kLargest / std::max(shownSize_, 1.0f));
  if (!(scale > 0)) return;
  if (painter.frame() != lastFrame_) {
    rests_ = scale == lastScale_;
    lastScale_ = scale;
    lastFrame_ = painter.frame();
  }
  // While it grows or shrinks the texture is stretched; once it rests it is painted as sharp as can be.
  bool fits = rests_ ? scale == textureScale_ : scale <= textureScale_ * kMostStretched;
  if (textureScale_ == 0 || !fits || (texture_ && texture_->isLost()))
    paint(rests_ ? scale : std::max(scale, painter.scale()));
  if (!texture_) return;
  Size lines = {linesSize_.width / textureScale_, linesSize_.height / textureScale_};
  Vec2 corner = {(size().width - lines.width) * before(alignX_),
                 (size().height - lines.height) * (1 - before(alignY_)) - inset_ * (1 - 2 * before(alignY_))};
  Affine place = local;
  place.x0 = local.apply(corner).x;
  place.y0 = local.apply(corner).y;
  if (isUpright(local)) {
    Vec2 snapped = painter.snapped({place.x0, place.y0});
    place.x0 = snapped.x;
    place.y0 = snapped.y;
  }

  Color ink = outline_.value_or(kInk);
  auto layers = static_cast<int>(std::lround(texture_->height() / painted_.height));
  if (layers > 2) print(painter, place, 2, kWhite, kWhite);
  if (layers > 1) print(painter, place, 1, ink, ink);
  print(painter, place, 0, merry_ ? mixed(color(), kWhite, kShine) : color(),
        merry_ ? mixed(color(), {0, 0, 0}, kShade) : color());
  if (!DrawnTexts::isWatched()) return;
  Rect box = {painted_.x / textureScale_, painted_.y / textureScale_, painted_.width / textureScale_,
              painted_.height / textureScale_};
  bool isCut = (textBox_.width > 0 && lines.width > textBox_.width + 1) ||
               (textBox_.height > 0 && lines_.size() > 1 && lines.height > textBox_.height + 1);
  DrawnTexts::note(*this, {nullptr, text_, apply(place, box), shownSize_ / fontSize_, isCut});
}

// `place`: the lower left corner of the lines.
void Label::print(Painter& painter, const Affine& place, int layer, Color top, Color bottom) const {
  float left = painted_.x / textureScale_;
  float low = painted_.y / textureScale_;
  float right = left + painted_.width / textureScale_;
  float high = low + painted_.height / textureScale_;
  float first = static_cast<float>(layer) * painted_.height / static_cast<float>(texture_->height());
  float last = first + painted_.height / static_cast<float>(texture_->height());
  top = multiplied(top, opacity());
  bottom = multiplied(bottom, opacity());
  painter.quad(texture_.get(),
               {{place.apply({left, low}), {0, last}, bottom, opacity()},
                {place.apply({right, low}), {1, last}, bottom, opacity()},
                {place.apply({right, high}), {1, first}, top, opacity()},
                {place.apply({left, high}), {0, first}, top, opacity()}},
               Blend::Normal);
}

}  // namespace engine
