#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/draw/Painter.h"
#include "engine/draw/Picture.h"
#include "engine/scene/Label.h"
#include "engine/scene/Node.h"

namespace engine {

struct ArmatureData;
struct Movement;

enum class ArmatureEvent {
  Completed,      // the movement has run to its end
  LoopCompleted,  // a repeated movement has run once more, and goes on
};

// How often a movement runs.
enum class Repeat { AsMade, Once, Forever };

// One part of an armature, a picture that moves with the skeleton. The game can change how it looks.
class Bone {
 public:
  // Shows this picture instead of the movement's own. An empty name brings the movement's own back; an
  // unknown name changes nothing.
  void setPicture(const std::string& name);
  const Picture* picture() const { return picture_.get(); }  // null = the movement's own
  // Is multiplied by the opacity that the movement gives the bone.
  void setOpacity(uint8_t opacity) { opacity_ = opacity; }
  void setBlend(Blend blend) { blend_ = blend; }

 private:
  friend class Armature;

  Ref<Picture> picture_;
  Ref<Label> text_;
  uint8_t opacity_ = 255;
  Blend blend_ = Blend::Normal;
};

// A figure of pictures on a skeleton that plays movements by name: a chest that bursts, a croupier who nods,
// a shining frame. Armatures are text files; the format is described in resources/README.md.
//
// Its position is the skeleton's origin, which is also the middle of its box and the origin of its children.
// Its colour and opacity pass to its bones.
class Armature : public Node {
 public:
  using Listener = Handler<Armature*, ArmatureEvent, const std::string&>;  // with the movement's name

  // Adding a file again has no effect. Dropping one leaves living armatures whole.
  static bool addFile(const std::string& file);
  static void dropFile(const std::string& file);
  // Drops the files that no living armature uses; they are read again when they are needed.
  static void dropUnused();

  // A name not yet known is looked for in "NAME.ExportJson". An unknown armature is an empty node.
  static Armature* create(const std::string& name);
  Armature();
  ~Armature() override;
  bool init(const std::string& name);

  // One listener; the last set wins. It may remove the armature or play on.
  void setListener(const Listener& listener) { listener_ = listener; }

  // Returns whether there is such a movement; if not, nothing changes and no event comes.
  bool play(const std::string& movement, Repeat repeat = Repeat::AsMade);
  void setSpeed(float factor) { speed_ = factor; }
  void pause() { paused_ = true; }
  void resume() { paused_ = false; }
  bool isPlaying() const { return playing_ && !paused_; }
  // The movement that plays, or the last one that did.
  const std::string& movement() const;

  // Null when there is none of that name.
  Bone* bone(const std::string& name);

  bool hasColor() const override { return true; }
  void enter() override;

 protected:
  void draw(Painter& painter, const Affine& local) override;
  Vec2 childOrigin() const override { return {size().width / 2, size().height / 2}; }

 private:
  struct Placed;

  void step(float dt);
  void placeBones(const Affine& local);

  std::shared_ptr<const ArmatureData> data_;
  std::vector<Bone> bones_;
  std::vector<Placed> placed_;  // the bones as they are drawn; kept so that a frame allocates nothing
  Listener listener_;
  const Movement* movement_ = nullptr;
  float time_ = 0;
  float speed_ = 1;
  bool repeats_ = false;
  bool playing_ = false;
  bool paused_ = false;
};

}  // namespace engine
