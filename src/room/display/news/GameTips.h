#pragma once

#include <string>

#include "ui/scene/SubLayer.h"

// A speech bubble that points at something over the sea, stays for two seconds and fades. It opens towards
// the middle of the screen.
class GameTips : public SubLayer {
 public:
  static GameTips* create(engine::Node* owner);
  // Replaces the owner's bubble with that tag; one with the same text stays.
  static void tell(engine::Node* owner, int tag, engine::Vec2 point, const std::string& text);

  void tip(engine::Vec2 point, const std::string& text);
  // If the bubble already has that text, keeps it longer and returns true.
  bool CheckSameString(const std::string& text);

 private:
  void addFrame(engine::Vec2 point, const std::string& text);
  void delay();
  void fade();

  std::string text_;
  bool fading_ = false;
};
