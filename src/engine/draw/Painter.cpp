#include "engine/draw/Painter.h"

#include <SDL.h>

#include <algorithm>
#include <array>
#include <cmath>

#include "engine/draw/Picture.h"
#include "engine/draw/Window.h"

namespace engine {
namespace {

// The vertices go to the graphics card as they stand.
static_assert(sizeof(Color) == 3 && offsetof(Vertex, alpha) == offsetof(Vertex, color) + 3);

SDL_BlendMode blendMode(SDL_BlendFactor source, SDL_BlendFactor destination) {
  return SDL_ComposeCustomBlendMode(source, destination, SDL_BLENDOPERATION_ADD, source, destination,
                                    SDL_BLENDOPERATION_ADD);
}

SDL_BlendMode blendMode(Blend blend) {
  static const SDL_BlendMode modes[] = {
      blendMode(SDL_BLENDFACTOR_ONE, SDL_BLENDFACTOR_ONE_MINUS_SRC_ALPHA),
      blendMode(SDL_BLENDFACTOR_ONE, SDL_BLENDFACTOR_ONE),
      SDL_BLENDMODE_NONE,
      blendMode(SDL_BLENDFACTOR_ZERO, SDL_BLENDFACTOR_SRC_ALPHA),
      blendMode(SDL_BLENDFACTOR_ZERO, SDL_BLENDFACTOR_ONE_MINUS_SRC_ALPHA),
  };
  return modes[static_cast<int>(blend)];
}

Rect overlap(const Rect& a, const Rect& b) {
  float x = std::max(a.x, b.x);
  float y = std::max(a.y, b.y);
  return {x, y, std::max(0.0f, std::min(a.right(), b.right()) - x),
          std::max(0.0f, std::min(a.top(), b.top()) - y)};
}

// The box of the picture that is stored, without the clear rims that were cut off.
Rect storedBox(const Picture& picture) {
  const Rect& area = picture.area;
  return {picture.offset, picture.turned ? Size{area.height, area.width} : Size{area.width, area.height}};
}

// Where a point of the stored box lies on the texture, as shares of its sides.
Vec2 onTexture(const Picture& picture, const Rect& stored, Vec2 point) {
  const Rect& area = picture.area;
  float x = (point.x - stored.x) / stored.width;
  float y = (point.y - stored.y) / stored.height;
  Vec2 pixel = picture.turned ? Vec2{area.x + y * area.width, area.y + x * area.height}
                              : Vec2{area.x + x * area.width, area.y + (1 - y) * area.height};
  return {std::clamp(pixel.x / picture.texture->width(), 0.0f, 1.0f),
          std::clamp(pixel.y / picture.texture->height(), 0.0f, 1.0f)};
}

// A triangle, and what is left of it after up to four cuts.
struct Polygon {
  std::array<Vec2, 8> corners;
  size_t count = 0;

  void add(Vec2 corner) { corners[count++] = corner; }
};

// What lies on that side of a line where `side` is above 0.
template <class Side>
Polygon cutOff(const Polygon& polygon, Side side) {
  Polygon rest;
  for (size_t i = 0; i < polygon.count; ++i) {
    Vec2 from = polygon.corners[i];
    Vec2 to = polygon.corners[(i + 1) % polygon.count];
    float before = side(from);
    float after = side(to);
    if (before >= 0) rest.add(from);
    if ((before < 0) != (after < 0)) rest.add(from + (to - from) * (before / (before - after)));
  }
  return rest;
}

uint8_t share(uint8_t value, uint8_t opacity) {
  return static_cast<uint8_t>((value * opacity + 127) / 255);
}

}  // namespace

Color multiplied(Color color, uint8_t opacity) {
  if (opacity == 255) return color;
  return {share(color.red, opacity), share(color.green, opacity), share(color.blue, opacity)};
}

void Painter::picture(const Picture& picture, const Affine& local, Color color, uint8_t opacity,
                      Blend blend) {
  part(picture, {{}, picture.size}, {{}, picture.size}, local, color, opacity, blend);
}

void Painter::part(const Picture& picture, const Rect& from, const Rect& to, const Affine& local, Color color,
                   uint8_t opacity, Blend blend) {
  const Texture* texture = picture.texture.get();
  if (!texture || from.width <= 0 || from.height <= 0) return;
  Rect stored = storedBox(picture);
  Rect seen = overlap(from, stored);
  if (seen.width <= 0 || seen.height <= 0) return;

  float stretchX = to.width / from.width;
  float stretchY = to.height / from.height;
  Rect place = {to.x + (seen.x - from.x) * stretchX, to.y + (seen.y - from.y) * stretchY,
                seen.width * stretchX, seen.height * stretchY};

  // Two corners of the box on the texture give the other two; on a turned one they change places.
  Vec2 low = onTexture(picture, stored, {seen.x, seen.y});
  Vec2 high = onTexture(picture, stored, {seen.right(), seen.top()});
  Vec2 lowerRight = picture.turned ? Vec2{low.x, high.y} : Vec2{high.x, low.y};
  Vec2 upperLeft = picture.turned ? Vec2{high.x, low.y} : Vec2{low.x, high.y};
  Color shade = multiplied(color, opacity);
  quad(texture,
       {{local.apply({place.x, place.y}), low, shade, opacity},
        {local.apply({place.right(), place.y}), lowerRight, shade, opacity},
        {local.apply({place.right(), place.top()}), high, shade, opacity},
        {local.apply({place.x, place.top()}), upperLeft, shade, opacity}},
       blend);
}

void Painter::cutting(const Picture& picture, const Vec2 (&triangle)[3], const Affine& local, Color color,
                      uint8_t opacity) {
  if (!picture.texture) return;
  Rect stored = storedBox(picture);
  Polygon seen = {{triangle[0], triangle[1], triangle[2]}, 3};
  seen = cutOff(seen, [&](Vec2 p) { return p.x - stored.x; });
  seen = cutOff(seen, [&](Vec2 p) { return stored.right() - p.x; });
  seen = cutOff(seen, [&](Vec2 p) { return p.y - stored.y; });
  seen = cutOff(seen, [&](Vec2 p) { return stored.top() - p.y; });
  Color shade = multiplied(color, opacity);
  auto corner = [&](size_t i) -> Vertex {
    Vec2 point = seen.corners[i];
    return {local.apply(point), onTexture(picture, stored, point), shade, opacity};
  };
  for (size_t i = 2; i < seen.count; ++i)
    triangles(picture.texture.get(), std::array{corner(0), corner(i - 1), corner(i)});
}

void Painter::box(const Rect& box, const Affine& local, Color color, uint8_t opacity, Blend blend) {
  Color shade = multiplied(color, opacity);
  quad(nullptr,
       {{local.apply({box.x, box.y}), {}, shade, opacity},
        {local.apply({box.right(), box.y}), {}, shade, opacity},
        {local.apply({box.right(), box.top()}), {}, shade, opacity},
        {local.apply({box.x, box.top()}), {}, shade, opacity}},
       blend);
}

void Painter::quad(const Texture* texture, const Vertex (&corners)[4], Blend blend) {
  join(texture, blend);
  int first = static_cast<int>(vertices_.size());
  std::array<Vertex, 4> placed = std::to_array(corners);
  for (Vertex& corner : placed) corner.position = view_.pixel(corner.position);
  vertices_.insert(vertices_.end(), placed.begin(), placed.end());
  int halves[] = {first, first + 1, first + 2, first, first + 2, first + 3};
  indices_.insert(indices_.end(), std::begin(halves), std::end(halves));
}

void Painter::triangles(const Texture* texture, std::span<const Vertex> vertices, Blend blend) {
  join(texture, blend);
  for (Vertex corner : vertices) {
    corner.position = view_.pixel(corner.position);
    indices_.push_back(static_cast<int>(vertices_.size()));
    vertices_.push_back(corner);
  }
}

void Painter::join(const Texture* texture, Blend blend) {
  if (blends_.size() > view_.firstBlend) blend = blends_.back();
  if (texture == texture_ && blend == blend_) return;
  flush();
  texture_ = texture;
  blend_ = blend;
}

void Painter::flush() {
  SDL_Renderer* renderer = Window::renderer();
  SDL_Texture* handle = texture_ ? texture_->handle() : nullptr;
  if (renderer && !indices_.empty() && (handle || !texture_)) {
    if (handle) {
      SDL_SetTextureBlendMode(handle, blendMode(blend_));
    } else {
      SDL_SetRenderDrawBlendMode(renderer, blendMode(blend_));
    }
    const Vertex& first = vertices_.front();
    SDL_RenderGeometryRaw(renderer, handle, &first.position.x, sizeof(Vertex),
                          reinterpret_cast<const SDL_Color*>(&first.color), sizeof(Vertex), &first.texture.x,
                          sizeof(Vertex), static_cast<int>(vertices_.size()), indices_.data(),
                          static_cast<int>(indices_.size()), sizeof(int));
  }
  vertices_.clear();
  indices_.clear();
  texture_ = nullptr;
}

void Painter::pushClip(const Rect& screenBox) {
  flush();
  clips_.push_back(clips_.size() > view_.firstClip ? overlap(clips_.back(), screenBox) : screenBox);
  applyClip();
}

void Painter::popClip() {
  flush();
  clips_.pop_back();
  applyClip();
}

void Painter::applyClip() {
  SDL_Renderer* renderer = Window::renderer();
  if (!renderer) return;
  if (clips_.size() == view_.firstClip) {
    SDL_RenderSetClipRect(renderer, nullptr);
    return;
  }
  const Rect& clip = clips_.back();
  Vec2 lowerLeft = view_.pixel({clip.x, clip.y});
  Vec2 upperRight = view_.pixel({clip.right(), clip.top()});
  int left = static_cast<int>(std::lround(lowerLeft.x));
  int right = static_cast<int>(std::lround(upperRight.x));
  int top = static_cast<int>(std::lround(upperRight.y));
  int bottom = static_cast<int>(std::lround(lowerLeft.y));
  SDL_Rect box = {left, top, right - left, bottom - top};
  // An empty box would switch clipping off.
  if (box.w <= 0 || box.h <= 0) box = {-2, -2, 1, 1};
  SDL_RenderSetClipRect(renderer, &box);
}

void Painter::pushBlend(Blend blend) {
  blends_.push_back(blend);
}

void Painter::popBlend() {
  blends_.pop_back();
}

void Painter::pushSheet() {
  // Coarser than the screen, where that is larger than a texture may be.
  View view = view_;
  view.width = std::clamp(view_.width, 1, Texture::kLargestSide);
  view.height = std::clamp(view_.height, 1, Texture::kLargestSide);
  view.scaleX *= static_cast<float>(view.width) / std::max(view_.width, 1);
  view.scaleY *= static_cast<float>(view.height) / std::max(view_.height, 1);
  auto fits = [&](const Texture* sheet) {
    return sheet->width() == view.width && sheet->height() == view.height;
  };
  auto found = std::find_if(freeSheets_.begin(), freeSheets_.end(), fits);
  Texture* sheet = nullptr;
  if (found != freeSheets_.end()) {
    sheet = *found;
    freeSheets_.erase(found);
  } else {
    sheet = Texture::createTarget(view.width, view.height);
    sheets_.push_back(sheet);
  }
  view.target = sheet;
  enter(view);
  if (SDL_Renderer* renderer = Window::renderer()) {
    SDL_SetRenderDrawColor(renderer, 0, 0, 0, 0);
    SDL_RenderClear(renderer);
  }
}

Texture* Painter::popSheet() {
  auto* sheet = const_cast<Texture*>(view_.target);
  leaveView();
  return sheet;
}

void Painter::giveBack(Texture* sheet) {
  flush();
  freeSheets_.push_back(sheet);
}

void Painter::sheet(const Texture* sheet, uint8_t opacity, Blend blend) {
  float width = view_.width / view_.scaleX;
  float height = view_.height / view_.scaleY;
  Color shade = multiplied({}, opacity);
  quad(sheet,
       {{{0, 0}, {0, 1}, shade, opacity},
        {{width, 0}, {1, 1}, shade, opacity},
        {{width, height}, {1, 0}, shade, opacity},
        {{0, height}, {0, 0}, shade, opacity}},
       blend);
}

void Painter::pushTarget(const Texture* target, float scale) {
  enter({target, scale, scale, target->width(), target->height()});
}

void Painter::popTarget() {
  leaveView();
}

void Painter::enter(const View& view) {
  flush();
  outer_.push_back(view_);
  view_ = view;
  view_.firstClip = clips_.size();
  view_.firstBlend = blends_.size();
  applyView();
}

void Painter::leaveView() {
  flush();
  view_ = outer_.back();
  outer_.pop_back();
  applyView();
}

void Painter::applyView() {
  if (SDL_Renderer* renderer = Window::renderer())
    SDL_SetRenderTarget(renderer, view_.target ? view_.target->handle() : nullptr);
  applyClip();
}

void Painter::beginFrame(int width, int height) {
  flush();
  ++frame_;
  if (width != view_.width || height != view_.height) {
    freeSheets_.clear();
    sheets_.clear();
  }
  outer_.clear();
  clips_.clear();
  blends_.clear();
  view_ = {nullptr, width / kDesignWidth, height / kDesignHeight, width, height};
  applyView();
}

float Painter::scale() const {
  return std::max(view_.scaleX, view_.scaleY);
}

Vec2 Painter::snapped(Vec2 point) const {
  Vec2 pixel = view_.pixel(point);
  return {std::round(pixel.x) / view_.scaleX, (view_.height - std::round(pixel.y)) / view_.scaleY};
}

}  // namespace engine
