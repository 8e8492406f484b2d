#pragma once

#include <cstdint>
#include <string>

#include "server/SkillKind.h"
#include "ui/scene/SubLayer.h"

class SocketSink;

namespace engine {
class Progress;
}

// One of the player's skills as a round button: how many are left, a gleam now and then, and, while the skill
// runs, a ring that empties. Pressing it only asks for the skill; the game server starts and ends it.
class Skill : public SubLayer {
 public:
  static constexpr int kFirstTag = 100;  // in the display, + its number

  // Adds the button to the display.
  static Skill* create(engine::Node* display, SocketSink* room, SkillKind type, engine::Vec2 place);

  void start();
  void SkillTimeUp();
  void UpdateFreeFlag();
  // Whether the player's VIP level is so high that using the skill makes no flash over its button.
  static bool SkillFree(SkillKind type);
  engine::Vec2 getBasePoint() const { return base_; }

  // --- Only the cannon ban: it waits for the player to choose a seat ---
  bool IsClickSkillStop() const { return awaitsTarget_; }
  void SendSkillStop(uint16_t target);
  // The ban's button lies under that of the props until they slide out.
  void slide(bool out, float way);

  bool touchBegan(const engine::Touch&) override { return false; }

  // --- Nothing in the game calls these (room/unused/SpareParts.cpp) ---

  void updateBasePoint(engine::Vec2 point);
  void AddSkillTip(engine::Vec2 point, const std::string& text);

 private:
  enum Part { kButton, kRing, kShine, kPressed, kGleam, kCount, kHand, kTip };

  void addButton();
  void buttonCallback(engine::Node* sender);
  void timeup();
  void noTarget(float);
  int seconds() const;
  int number() const { return static_cast<int>(type_); }

  SocketSink* room_ = nullptr;
  SkillKind type_ = SkillKind::kLock;
  engine::Vec2 base_;
  bool running_ = false;
  bool awaitsTarget_ = false;
};
