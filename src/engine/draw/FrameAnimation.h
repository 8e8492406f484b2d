#pragma once

#include <string>
#include <vector>

#include "engine/draw/Picture.h"

namespace engine {

class Action;

// Pictures shown one after another: how a net opens and a coin spins.
class FrameAnimation : public Object {
 public:
  static FrameAnimation* create(std::vector<Ref<Picture>> frames, float delay);

  std::vector<Ref<Picture>> frames;
  float delay = 0;           // seconds that each frame stays
  bool restoresOld = false;  // at the end the sprite shows what it showed before
};

// Frame animations by name.
class FrameAnimations {
 public:
  // An animation that is not known yet is read from "NAME.plist"; folders before the name only say where that
  // file is. Null, and one log line per name, when there is none.
  static FrameAnimation* find(const std::string& name);
  static void add(const std::string& name, FrameAnimation* animation);
  static void drop(const std::string& name);
  // Drops the animations that came from files and that nobody holds; they are read again when they are asked
  // for.
  static void dropUnused();
  static void dropAll();
};

// Plays the animation once on a sprite, with the delay that it has now.
Action* animate(FrameAnimation* animation);

}  // namespace engine
