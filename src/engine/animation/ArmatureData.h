#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/animation/Track.h"
#include "engine/draw/Painter.h"

namespace engine {

struct BoneData {
  std::string name;
  int parent = -1;  // another bone before this one, or none
  int z = 0;
  Pose rest;
  Vec2 anchor{0.5f, 0.5f};  // of its picture
  Blend blend = Blend::Normal;
  // A bone may have a text, in merry letters, instead of a picture.
  int text = 0;  // its number; 0 = none
  float letters = 40;
  float widest = 0;
};

struct Movement {
  struct Part {
    int bone;
    Track track;
  };
  std::string name;
  std::vector<Part> parts;
  float length = 0;
  bool repeats = false;
};

// What all armatures of one name share.
struct ArmatureData {
  std::string name;
  Size size;
  std::vector<BoneData> bones;
  std::vector<int> order;  // in which the bones are drawn
  std::vector<Movement> movements;

  // Null, and one log line, when the line or something below it is wrong.
  static std::shared_ptr<const ArmatureData> read(Outline& file, const Outline::Line& line);
};

// From a bone's own space, with its joint at the origin, to its parent's.
Affine placed(const Pose& pose);

}  // namespace engine
