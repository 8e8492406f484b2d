#pragma once

#include <string>

#include "engine/scene/Node.h"

namespace engine {

// Many small pictures that are born, drift and fade: splashes, sparks, the front of the tide.
//
// Its own size is zero. An empty one draws nothing and never ends, but its actions run. The random numbers
// are its own, so that the game's stay the same with and without it.
class Particles : public Node {
 public:
  // What is missing or broken gives an empty one, and one log line per name.
  static Particles* create(const std::string& file);
  static Particles* create();  // an empty one
  ~Particles() override;

  // Free: particles stay where they were born. Grouped: they move with this node.
  void setGrouped(bool grouped);
  void setEndSize(float size);  // in points; as it is in the file unless set
  void setEndSizeAsStart();     // particles keep the size they are born with
  void setRemovesItself(bool removes) { removesItself_ = removes; }
  // Nothing new is born; what lives lives on.
  void stop();
  void restart();
  bool isFinished() const;
  int count() const;  // living ones

  void enter() override;
  void leave() override;

 protected:
  void draw(Painter& painter, const Affine& local) override;

 private:
  void step(float dt);

  bool removesItself_ = false;
};

}  // namespace engine
