#pragma once

#include <memory>
#include <random>
#include <string>
#include <vector>

#include "engine/draw/Picture.h"
#include "engine/scene/Node.h"

namespace engine {

struct ParticleRecipe;

// Many small pictures that are born, drift and fade: splashes, sparks, the front of the tide.
//
// Its own size is zero. One that was made without a file draws nothing and never ends, but its actions run.
// The random numbers are its own, so that the game's stay the same with and without it.
class Particles : public Node {
 public:
  // A missing or broken file gives an empty one, and one log line per name.
  static Particles* create(const std::string& file);
  static Particles* create();  // an empty one
  Particles();
  ~Particles() override;

  // Free particles stay where they were born, grouped ones move with this node.
  void setGrouped(bool grouped) { grouped_ = grouped; }
  // New particles keep the size they are born with, whatever the file says.
  void keepSize() { keepsSize_ = true; }
  // Another picture for all of them; an unknown name changes nothing.
  void setPicture(const std::string& picture);
  // Leaves its parent when the last particle is gone; at once, when its file is missing.
  void setRemovesItself(bool removes) { removesItself_ = removes; }

  // Nothing new is born; what lives lives on.
  void stop();
  // Nothing lives and nothing more will be born.
  bool isFinished() const;
  int count() const { return static_cast<int>(living_.size()); }

  bool hasColor() const override { return false; }
  std::string shownPicture() const override { return picture_ ? picture_->name : std::string(); }
  void enter() override;

 protected:
  void draw(Painter& painter, const Affine& local) override;

 private:
  struct Particle {
    Vec2 born;      // on the screen, for free ones
    Vec2 position;  // from where it was born, in this node's directions
    Vec2 speed;     // points a second
    float life;     // seconds, all in all
    float age = 0;
    float size;
    float endSize;
    float turn;  // degrees, clockwise
    float spin;  // degrees a second
  };

  void step(float dt);
  void drift(float dt);
  void bear();
  float between(const float (&range)[2]);

  std::shared_ptr<const ParticleRecipe> recipe_;  // null = an empty one
  Ref<Picture> picture_;
  std::vector<Particle> living_;
  std::minstd_rand random_;
  float age_ = 0;  // seconds since the start
  float due_ = 0;  // particles still to be born, with a fraction for the next
  bool stopped_ = false;
  bool grouped_ = false;
  bool keepsSize_ = false;
  bool removesItself_ = false;
  bool isMissing_ = false;  // there was no such file
};

}  // namespace engine
