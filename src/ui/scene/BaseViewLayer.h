#pragma once

#include <string>

#include "server/SkillKind.h"
#include "ui/Table.h"
#include "ui/scene/GameLayer.h"
#include "ui/scene/ScreenPlaces.h"

namespace engine {
class Menu;
}

// The base of every screen and of the layers of a fishing room: it reads and changes the seats of the table.
class BaseViewLayer : public GameLayer, public ScreenPlaces, public Table {
 public:
  explicit BaseViewLayer(GameScene* scene) : GameLayer(scene) {}

  // While a seat is empty, getters return 0 and setters change nothing. Without a chair: the player's own
  // seat.
  uint16_t getCannon() const;
  uint16_t getCannon(uint16_t chair) const;
  void setCannon(uint16_t cannon);
  void setCannon(uint16_t chair, uint16_t cannon);
  int64_t getScore() const;
  int64_t getScore(uint16_t chair) const;
  void setScore(int64_t score);
  void setScore(uint16_t chair, int64_t score);
  UserState getState(uint16_t chair) const;
  void setState(uint16_t chair, UserState state);
  int64_t getExpression() const;  // experience
  void setExpression(int64_t experience);
  int64_t getPearl() const;
  void setPearl(int64_t pearls);
  int32_t GetPayMoney() const;
  uint16_t GetVipLevel() const;
  uint16_t getLevel() const;
  int getPipeCount() const;
  // Whether the player's own skill is active.
  bool getSkillStatus(SkillKind skill) const;
  bool setSkillStatus(SkillKind skill, bool on);

  void alertMessage(const std::string& text);
  void showSignatureError();  // see GameScene
  virtual engine::Menu* CustomButton(const std::string& frame, engine::Vec2 point, int tag);
  virtual void callbackBt(engine::Node* sender);
  virtual void callbackBt(int) {}
  virtual void removeSelf() { removeFromParent(); }
  virtual void fadeOut(float seconds) { fade(this, seconds, true); }
  virtual void fadeIn(float seconds) { fade(this, seconds, false); }
  virtual void fade(engine::Node* node, float seconds, bool out);
  // Pauses the timers and actions of the node and of all below it.
  virtual void pauseSchedulerAndActions(engine::Node* node);
  virtual void resumeSchedulerAndActions(engine::Node* node);

  void enter() override;
};
