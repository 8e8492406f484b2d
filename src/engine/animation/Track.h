#pragma once

#include <string>
#include <vector>

#include "engine/base/Geometry.h"
#include "engine/draw/Picture.h"
#include "engine/files/Outline.h"

namespace engine {

struct KeyEase;

// How a widget or a bone stands at one moment.
struct Pose {
  Vec2 position;
  Vec2 scale{1, 1};
  float rotation = 0;
  float opacity = 255;
  Color color;
  bool visible = true;
  Ref<Picture> picture;  // null = the picture doesn't change
};

// The keyframes of one part in a timeline or a movement: how it looks at some times, and how it gets from
// each to the next. A property without keys stays as it is.
class Track {
 public:
  // Reads the keys below a line, each with its time and what changes:
  //   0.3 at=10,20 scale=1.1 turn=5 opacity=255 color=#FFFFFF ease=back
  // "by" counts from the place where the part rests. On the line itself, "stagger" lets each part of a range
  // begin that much later than the one before, and "loop" repeats its keys as long as the whole lasts.
  void read(Outline& file, const Outline::Line& part, Vec2 rest);

  // The time of the last key.
  float end() const { return end_ + later_; }
  void apply(float time, Pose& pose) const;

 private:
  // What is shown from a key on: one picture, or several in turn, over and over.
  struct Reel {
    std::vector<Ref<Picture>> pictures;
    float every = 0;
  };

  // The keys of one property, in order of time.
  template <class T>
  struct Keys {
    struct Key {
      float time;
      T value;
      const KeyEase* ease;  // of the way to this key
    };
    std::vector<Key> keys;

    const Key* last(float time) const;  // null before the first one
    void apply(float time, T& value) const;
  };

  void readKey(Outline& file, const Outline::Line& line, Vec2 rest, float time);

  Keys<Vec2> position_;
  Keys<Vec2> scale_;
  Keys<float> rotation_;
  Keys<float> opacity_;
  Keys<Color> color_;
  Keys<bool> visible_;
  Keys<Reel> reels_;
  float end_ = 0;
  float later_ = 0;  // all keys come that much later
  bool repeats_ = false;
};

}  // namespace engine
