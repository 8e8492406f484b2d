#pragma once

#include <span>
#include <vector>

#include "engine/base/Geometry.h"
#include "engine/draw/Texture.h"

namespace engine {

class Picture;

// How a picture goes onto what is already there. Colours are multiplied by their alpha.
enum class Blend {
  Normal,    // (one, 1 - source alpha)
  Additive,  // (one, one): glows
  Replace,   // (one, zero)
  Keep,      // (zero, source alpha): what is there stays only under the picture
  CutOut,    // (zero, 1 - source alpha): what is there disappears under the picture
};

struct Vertex {
  Vec2 position;  // on the screen, y up
  Vec2 texture;   // 0 to 1, from the texture's top left
  Color color;    // already multiplied by the alpha
  uint8_t alpha = 255;
};

// The colour as vertices want it: multiplied by its opacity.
Color multiplied(Color color, uint8_t opacity);

// One frame as one list of quads, drawn in batches: neighbours with the same texture and blend mode go
// together. What is clear, off the screen, or under an opaque picture as large as the screen is left out.
// Without a window it draws nothing.
class Painter {
 public:
  // A picture with its lower left corner at the origin of `local`.
  void picture(const Picture& picture, const Affine& local, Color color, uint8_t opacity,
               Blend blend = Blend::Normal);
  // The part `from` of a picture, stretched into the box `to`; both in points, from lower left corners.
  void part(const Picture& picture, const Rect& from, const Rect& to, const Affine& local, Color color,
            uint8_t opacity, Blend blend = Blend::Normal);
  // The part of the picture that lies in a triangle. Its corners are in points from the picture's lower left.
  void cutting(const Picture& picture, const Vec2 (&triangle)[3], const Affine& local, Color color,
               uint8_t opacity);
  // A box of one colour.
  void box(const Rect& box, const Affine& local, Color color, uint8_t opacity, Blend blend = Blend::Normal);
  // Four corners: lower left, lower right, upper right, upper left. No texture = plain colour.
  void quad(const Texture* texture, const Vertex (&corners)[4], Blend blend = Blend::Normal);
  // Any triangles, three vertices each.
  void triangles(const Texture* texture, std::span<const Vertex> vertices, Blend blend = Blend::Normal);

  // Until the matching pop only what lies in this box of the screen is drawn. Nested boxes narrow each other.
  void pushClip(const Rect& screenBox);
  void popClip();

  // Until the matching pop everything is drawn with this blend mode, whatever it asks for.
  void pushBlend(Blend blend);
  void popBlend();

  // Until the matching pop everything is drawn on a sheet: a render target as large as the screen, clear at
  // first. The sheet can be drawn like any texture until it is given back.
  void pushSheet();
  Texture* popSheet();
  void giveBack(Texture* sheet);
  // A whole sheet, laid over the screen.
  void sheet(const Texture* sheet, uint8_t opacity = 255, Blend blend = Blend::Normal);

  // Until the matching pop everything is drawn on this texture, over what it shows already. It must be a
  // render target. Its lower left corner is the screen's, `scale` its pixels per point.
  void pushTarget(const Texture* target, float scale);
  void popTarget();

  // Sends what has gathered to the graphics card.
  void flush();

  // The number of the present frame, counted from the start.
  int frame() const { return frame_; }
  // Pixels per point at present, across or up, whichever is more: what is painted at this scale is sharp.
  float scale() const;
  // The nearest corner of a pixel: upright pictures are sharp when they begin there.
  Vec2 snapped(Vec2 point) const;

 private:
  friend class Window;

  // Where the points of the screen land: in the window, or on a texture.
  struct View {
    const Texture* target = nullptr;  // null = the window
    float scaleX = 1;                 // pixels per point
    float scaleY = 1;
    int width = 0;  // pixels
    int height = 0;
    // Clip boxes and blend modes count only within one view.
    size_t firstClip = 0;
    size_t firstBlend = 0;

    // A point of the screen in pixels, y down.
    Vec2 pixel(Vec2 point) const { return {point.x * scaleX, height - point.y * scaleY}; }
  };

  void beginFrame(int width, int height);
  // Pixels, y down.
  struct Box {
    float left = 0, top = 0, right = 0, bottom = 0;
    void take(Vec2 pixel);
    bool operator==(const Box&) const = default;
  };
  // One batch: quads with the same texture, blend mode and clip box.
  struct Run {
    const Texture* texture;
    Blend blend;
    Box clip;
    size_t firstVertex;
    size_t firstIndex;
  };

  // The blend mode that counts: that of the latest pushBlend(), or else the one asked for.
  Blend blended(Blend wish) const { return blends_.size() > view_.firstBlend ? blends_.back() : wish; }
  bool isSeen(const Box& box) const;
  bool isSeen(const Vec2 (&corners)[4]) const;
  bool coversAll(const Vec2 (&corners)[4]) const;
  void forgetWhatIsUnder();
  void join(const Texture* texture, Blend blend);
  void addHalves();
  void enter(const View& view);
  void leaveView();
  void applyView();
  void findClip();

  std::vector<Vertex> vertices_;  // positions in pixels, y down
  std::vector<int> indices_;      // counted from the first vertex of their run
  std::vector<Run> runs_;
  Box clip_;  // what can be seen at present

  int frame_ = 0;
  View view_;
  std::vector<View> outer_;
  std::vector<Rect> clips_;
  std::vector<Blend> blends_;
  std::vector<Ref<Texture>> sheets_;  // all of them, lent out or free
  std::vector<Texture*> freeSheets_;
};

}  // namespace engine
