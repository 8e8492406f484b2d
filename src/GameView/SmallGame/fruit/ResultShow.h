#pragma once

#include "GameView/SmallGame/fruit/GameLogic.h"
#include "engine/scene/Node.h"

namespace Fruit {

// What the middle of the ring shows when the light has stopped: the sign that pays and how much, the kind of
// luck, or that there was none. It leaves by itself.
class ResultShow : public engine::Node {
 public:
  static ResultShow* create(const Round& round, const engine::Handler<>& over);

 private:
  void showFruit(int lamp);
  void showMiss();
  void showLuck(LuckKind kind);
  void play(const char* armature, const char* movement, int z);
  engine::Node* pop(const std::string& picture, engine::Vec2 place, float scale, float seconds, int z);
  void finish();

  engine::Handler<> over_;
};

}  // namespace Fruit
