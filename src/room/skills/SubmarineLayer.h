#pragma once

#include <vector>

#include "engine/scene/Layer.h"

namespace engine {
class Sprite;
}

// Three submarines that cross the sea and sweep fish up for the player, until they have made as much gold as
// their kind may. A banner announces them, another tells what they brought.
class SubmarineLayer : public engine::Layer {
 public:
  static SubmarineLayer* create();

  // False while submarines are on their way.
  bool getCanUseSkill() const { return canUse_; }
  // Announces the submarines, which come a moment later. `level` is 0 to 2.
  void createSkill(int level);
  // Submarines on their way stay in the player's bag until they have caught their first fish, or have crossed
  // the sea in vain.
  bool isStillInBag(int level) const { return inBag_ && level == level_; }
  // Whether the submarines may still catch something.
  bool isSweeping() const { return valid_ && !circles_.empty(); }

  // What the room tests and tells the server while they are on their way.
  const std::vector<engine::Sprite*>& circles() const { return circles_; }
  int getSkillLevel() const { return level_; }
  int getShootCannon() const;
  int getMaxScore() const;
  int getHaveScore() const { return made_; }
  bool getValid() const { return valid_; }
  // Whether they may still earn that much. Nothing in the game calls this: the server keeps to the maximum.
  bool getCanAddScore(int gold) const { return made_ + gold <= getMaxScore(); }

 private:
  enum Tag { kFirstBoat = 200 };

  void addSkillScore(int64_t gold);
  void useUp();
  void setValid() { valid_ = false; }
  engine::Node* openBanner(float stays, const engine::Handler<>& closed);
  void addSkill(float);
  void removeSkill(float);
  void skillOver() { canUse_ = true; }

  std::vector<engine::Sprite*> circles_;
  int level_ = 0;
  int made_ = 0;
  bool inBag_ = false;
  bool valid_ = false;
  bool canUse_ = true;
};
