#include "engine/scene/Label.h"

#include <SDL.h>

#include <algorithm>
#include <cmath>

#include "engine/draw/Font.h"
#include "engine/draw/Painter.h"

namespace engine {
namespace {

// How much of the free room lies before the text: to its left, or above it.
float before(AlignX align) {
  return align == AlignX::Left ? 0 : align == AlignX::Center ? 0.5f : 1;
}
float before(AlignY align) {
  return align == AlignY::Top ? 0 : align == AlignY::Center ? 0.5f : 1;
}

constexpr float kSmallest = 0.5f;  // of the letters' size, to which a text shrinks to fit its box
constexpr float kOutline = 0.06f;  // the rim's width, as a part of the letters' size
constexpr Vec2 kAround[] = {{-1, 0},        {1, 0},        {0, -1},       {0, 1},
                            {-0.7f, -0.7f}, {0.7f, -0.7f}, {-0.7f, 0.7f}, {0.7f, 0.7f}};
constexpr float kMerryRim = 0.13f;
constexpr Color kInk = {10, 33, 69};
constexpr float kMostStretched = 2;  // before letters look blurred even while they move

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

void Label::setMerry(bool merry) {
  merry_ = merry;
  arrange();
}

void Label::arrange() {
  textureScale_ = 0;
  shownSize_ = fontSize_;
  shownFont_ = merry_ && Font::titleHas(text_) ? Font::kTitles : font_;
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

// Breaks the text into lines of that size of letters and answers how much room they take. Measured at the
// design's size, so that lines break alike in every window.
Size Label::breakInto(float fontSize) {
  lines_.clear();
  Font* font = Font::find(shownFont_, pixels(fontSize));
  if (!font || text_.empty()) return {};
  lines_ = font->breakLines(text_, static_cast<int>(textBox_.width));
  Size room = {0, static_cast<float>(lines_.size()) * font->lineHeight()};
  for (const std::string& line : lines_)
    room.width = std::max(room.width, static_cast<float>(font->width(line)));
  return room;
}

void Label::paint(float scale) {
  textureScale_ = scale;
  texture_ = nullptr;
  Font* font = Font::find(shownFont_, pixels(shownSize_ * scale));
  if (!font) return;
  int lineHeight = font->lineHeight();
  int textHeight = lineHeight * static_cast<int>(lines_.size());
  std::vector<Surface> drawn;
  int width = 0;
  overhang_ = 0;
  for (const std::string& line : lines_) {
    drawn.push_back(font->draw(line));
    if (!drawn.back()) continue;
    width = std::max(width, drawn.back()->w);
    overhang_ = std::max(overhang_, drawn.back()->h - lineHeight);
  }
  width = std::min(width, Texture::kLargestSide);
  int height = std::min(textHeight + overhang_, Texture::kLargestSide);
  if (width <= 0 || height <= 0) return;

  Surface sheet(SDL_CreateRGBSurfaceWithFormat(0, width, height, 32, SDL_PIXELFORMAT_RGBA32));
  for (size_t i = 0; i < drawn.size(); ++i) {
    if (!drawn[i]) continue;
    SDL_Rect place = {static_cast<int>((width - drawn[i]->w) * before(alignX_)),
                      static_cast<int>(i) * lineHeight, 0, 0};
    SDL_SetSurfaceBlendMode(drawn[i].get(), SDL_BLENDMODE_NONE);
    SDL_BlitSurface(drawn[i].get(), nullptr, sheet.get(), &place);
  }
  multiplyByAlpha(*sheet);
  texture_ = Texture::create(sheet.get());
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
  if (textureScale_ == 0 || !fits) paint(rests_ ? scale : std::max(scale, painter.scale()));
  if (!texture_) return;
  if (merry_) {
    printRim(painter, local, shownSize_ * kMerryRim, {255, 255, 255});
    printRim(painter, local, shownSize_ * kOutline, outline_.value_or(kInk));
    return print(painter, local, {}, mixed(color(), {255, 255, 255}, 0.75f),
                 mixed(color(), {0, 0, 0}, 0.12f));
  }
  if (outline_) printRim(painter, local, shownSize_ * kOutline, *outline_);
  print(painter, local, {}, color(), color());
}

// All around the text by the same number of whole pixels, or the rim would be thicker on one side.
void Label::printRim(Painter& painter, const Affine& local, float width, Color color) const {
  for (Vec2 way : kAround) {
    Vec2 moved = local.apply(way * std::max(1.0f, width)) - local.apply({});
    print(painter, local, isUpright(local) ? painter.wholePixels(moved) : moved, color, color);
  }
}

void Label::print(Painter& painter, const Affine& local, Vec2 moved, Color top, Color bottom) const {
  float width = texture_->width() / textureScale_;
  float height = texture_->height() / textureScale_;
  float left = (size().width - width) * before(alignX_);
  float below = overhang_ / textureScale_;
  float foot = (size().height - (height - below)) * (1 - before(alignY_)) - below;
  foot -= inset_ * (1 - 2 * before(alignY_));
  Affine place = local;
  Vec2 corner = local.apply({left, foot});
  if (isUpright(local)) corner = painter.snapped(corner);
  place.x0 = corner.x + moved.x;
  place.y0 = corner.y + moved.y;
  top = multiplied(top, opacity());
  bottom = multiplied(bottom, opacity());
  painter.quad(texture_.get(),
               {{place.apply({0, 0}), {0, 1}, bottom, opacity()},
                {place.apply({width, 0}), {1, 1}, bottom, opacity()},
                {place.apply({width, height}), {1, 0}, top, opacity()},
                {place.apply({0, height}), {0, 0}, top, opacity()}},
               Blend::Normal);
}

}  // namespace engine
