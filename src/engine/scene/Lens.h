#pragma once

#include "engine/base/Object.h"

namespace engine {

class Node;
class Painter;
struct Affine;

// Another way to look at a node and all below it, such as through moving water.
class Lens : public Object {
 public:
  virtual void show(Node& node, Painter& painter, const Affine& parent) = 0;
};

}  // namespace engine
