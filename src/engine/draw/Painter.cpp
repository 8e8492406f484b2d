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

// The part of the polygon on that side of a line where `side` is above 0.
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

// Whether something drawn like this can't be seen.
bool isNothing(uint8_t opacity, Blend blend) {
  return opacity == 0 && (blend == Blend::Normal || blend == Blend::Additive);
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
  blend = blended(blend);
  if (!texture || from.width <= 0 || from.height <= 0 || isNothing(opacity, blend)) return;
  Rect stored = storedBox(picture);
  Rect seen = overlap(from, stored);
  if (seen.width <= 0 || seen.height <= 0) return;

  float stretchX = to.width / from.width;
  float stretchY = to.height / from.height;
  Rect place = {to.x + (seen.x - from.x) * stretchX, to.y + (seen.y - from.y) * stretchY,
                seen.width * stretchX, seen.height * stretchY};
  Vec2 corners[] = {view_.pixel(local.apply({place.x, place.y})),
                    view_.pixel(local.apply({place.right(), place.y})),
                    view_.pixel(local.apply({place.right(), place.top()})),
                    view_.pixel(local.apply({place.x, place.top()}))};
  if (!isSeen(corners)) return;
  if (opacity == 255 && blend == Blend::Normal && coversAll(corners) && texture->isOpaque(picture.area))
    forgetWhatIsUnder();

  // Two corners of the box on the texture give the other two, which change places in a turned picture.
  Vec2 low = onTexture(picture, stored, {seen.x, seen.y});
  Vec2 high = onTexture(picture, stored, {seen.right(), seen.top()});
  Vec2 lowerRight = picture.turned ? Vec2{low.x, high.y} : Vec2{high.x, low.y};
  Vec2 upperLeft = picture.turned ? Vec2{high.x, low.y} : Vec2{low.x, high.y};
  Color shade = multiplied(color, opacity);
  join(texture, blend);
  addHalves();
  vertices_.insert(vertices_.end(), {{corners[0], low, shade, opacity},
                                     {corners[1], lowerRight, shade, opacity},
                                     {corners[2], high, shade, opacity},
                                     {corners[3], upperLeft, shade, opacity}});
}

void Painter::cutting(const Picture& picture, const Vec2 (&triangle)[3], const Affine& local, Color color,
                      uint8_t opacity) {
  if (!picture.texture || opacity == 0) return;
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
  blend = blended(blend);
  if (isNothing(corners[0].alpha | corners[1].alpha | corners[2].alpha | corners[3].alpha, blend)) return;
  Vec2 places[4];
  for (int i = 0; i < 4; ++i) places[i] = view_.pixel(corners[i].position);
  if (!isSeen(places)) return;
  uint8_t least = std::min({corners[0].alpha, corners[1].alpha, corners[2].alpha, corners[3].alpha});
  if (!texture && least == 255 && blend == Blend::Normal && coversAll(places)) forgetWhatIsUnder();
  join(texture, blend);
  addHalves();
  for (int i = 0; i < 4; ++i) {
    vertices_.push_back(corners[i]);
    vertices_.back().position = places[i];
  }
}

void Painter::triangles(const Texture* texture, std::span<const Vertex> vertices, Blend blend) {
  Box box = {INFINITY, INFINITY, -INFINITY, -INFINITY};
  for (const Vertex& corner : vertices) box.take(view_.pixel(corner.position));
  if (!isSeen(box)) return;
  join(texture, blended(blend));
  int first = static_cast<int>(vertices_.size() - runs_.back().firstVertex);
  for (Vertex corner : vertices) {
    corner.position = view_.pixel(corner.position);
    indices_.push_back(first++);
    vertices_.push_back(corner);
  }
}

void Painter::Box::take(Vec2 pixel) {
  left = std::min(left, pixel.x);
  right = std::max(right, pixel.x);
  top = std::min(top, pixel.y);
  bottom = std::max(bottom, pixel.y);
}

bool Painter::isSeen(const Box& box) const {
  return box.left < clip_.right && box.right > clip_.left && box.top < clip_.bottom && box.bottom > clip_.top;
}

bool Painter::isSeen(const Vec2 (&corners)[4]) const {
  Box box = {corners[0].x, corners[0].y, corners[0].x, corners[0].y};
  for (int i = 1; i < 4; ++i) box.take(corners[i]);
  return isSeen(box);
}

// Whether the corners form an upright box over the whole view, with a small tolerance.
bool Painter::coversAll(const Vec2 (&corners)[4]) const {
  constexpr float kHair = 0.01f;
  auto [low, first, high, last] = std::to_array(corners);
  return low.x == last.x && first.x == high.x && low.y == first.y && high.y == last.y &&
         std::min(low.x, high.x) <= kHair && std::max(low.x, high.x) >= view_.width - kHair &&
         std::min(low.y, high.y) <= kHair && std::max(low.y, high.y) >= view_.height - kHair;
}

void Painter::forgetWhatIsUnder() {
  if (clips_.size() > view_.firstClip) return;
  vertices_.clear();
  indices_.clear();
  runs_.clear();
}

void Painter::join(const Texture* texture, Blend blend) {
  if (!runs_.empty()) {
    const Run& last = runs_.back();
    if (last.texture == texture && last.blend == blend && last.clip == clip_) return;
  }
  runs_.push_back({texture, blend, clip_, vertices_.size(), indices_.size()});
}

// Adds the two triangles of a quad; its corners are added next.
void Painter::addHalves() {
  int first = static_cast<int>(vertices_.size() - runs_.back().firstVertex);
  indices_.insert(indices_.end(), {first, first + 1, first + 2, first, first + 2, first + 3});
}

void Painter::flush() {
  SDL_Renderer* renderer = Window::renderer();
  Box whole = {0, 0, static_cast<float>(view_.width), static_cast<float>(view_.height)};
  Box clip = whole;
  auto clipTo = [&](const Box& box) {
    if (box == clip) return;
    clip = box;
    SDL_Rect area = {static_cast<int>(box.left), static_cast<int>(box.top),
                     static_cast<int>(box.right - box.left), static_cast<int>(box.bottom - box.top)};
    SDL_RenderSetClipRect(renderer, box == whole ? nullptr : &area);
  };
  for (size_t i = 0; renderer && i < runs_.size(); ++i) {
    const Run& run = runs_[i];
    bool isLast = i + 1 == runs_.size();
    size_t endVertex = isLast ? vertices_.size() : runs_[i + 1].firstVertex;
    size_t endIndex = isLast ? indices_.size() : runs_[i + 1].firstIndex;
    SDL_Texture* handle = run.texture ? run.texture->handle() : nullptr;
    if (run.texture && !handle) continue;
    if (handle) {
      SDL_SetTextureBlendMode(handle, blendMode(run.blend));
    } else {
      SDL_SetRenderDrawBlendMode(renderer, blendMode(run.blend));
    }
    clipTo(run.clip);
    const Vertex& first = vertices_[run.firstVertex];
    SDL_RenderGeometryRaw(
        renderer, handle, &first.position.x, sizeof(Vertex), reinterpret_cast<const SDL_Color*>(&first.color),
        sizeof(Vertex), &first.texture.x, sizeof(Vertex), static_cast<int>(endVertex - run.firstVertex),
        &indices_[run.firstIndex], static_cast<int>(endIndex - run.firstIndex), sizeof(int));
  }
  if (renderer) clipTo(whole);
  vertices_.clear();
  indices_.clear();
  runs_.clear();
}

void Painter::pushClip(const Rect& screenBox) {
  clips_.push_back(clips_.size() > view_.firstClip ? overlap(clips_.back(), screenBox) : screenBox);
  findClip();
}

void Painter::popClip() {
  clips_.pop_back();
  findClip();
}

void Painter::findClip() {
  clip_ = {0, 0, static_cast<float>(view_.width), static_cast<float>(view_.height)};
  if (clips_.size() == view_.firstClip) return;
  const Rect& clip = clips_.back();
  Vec2 lowerLeft = view_.pixel({clip.x, clip.y});
  Vec2 upperRight = view_.pixel({clip.right(), clip.top()});
  clip_ = {std::max(clip_.left, std::round(lowerLeft.x)), std::max(clip_.top, std::round(upperRight.y)),
           std::min(clip_.right, std::round(upperRight.x)), std::min(clip_.bottom, std::round(lowerLeft.y))};
}

void Painter::pushBlend(Blend blend) {
  blends_.push_back(blend);
}

void Painter::popBlend() {
  blends_.pop_back();
}

void Painter::pushSheet() {
  // A screen can be larger than a texture may be; the sheet then has fewer pixels than the screen.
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
  // Quads that show the sheet may still be waiting; pushSheet() flushes them before it uses the sheet again.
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
  findClip();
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
