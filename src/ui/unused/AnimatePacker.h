#pragma once

#include <map>
#include <string>
#include <vector>

#include "engine/action/Action.h"

// Nothing in the game calls this. It is for frame animations that an XML file describes: its sheets, and for
// each animation a name, a delay, its frames, and whether it is mirrored.
class AnimatePacker {
 public:
  static AnimatePacker* getInstance();

  void loadAnimations(const std::string& path);
  // Null when no loaded file has it.
  engine::Action* getAnimate(const std::string& name);
  // The same, with the sprite mirrored as the file says.
  engine::Action* getSequence(const std::string& name);
  engine::Action* createSequence(const std::vector<engine::Action*>& actions);
  void freeAnimations(const std::string& path);

 private:
  struct Animate {
    bool flipX = false;
    bool flipY = false;
  };

  std::map<std::string, Animate> animations_;
  std::map<std::string, std::vector<std::string>> sheets_;  // by file
  std::map<std::string, std::vector<std::string>> names_;   // by file
};
