#pragma once

#include <cstdint>
#include <functional>

#include "engine/base/Geometry.h"
#include "engine/base/Object.h"

namespace engine {
class DigitLabel;
class DigitText;
class Node;
}  // namespace engine

class NumberScroll;

// Which of the game's scores a label shows.
enum emType : int {
  kSeatScore = 1,  // the gold of chair 0; that of chair n is kSeatScore + n
  kPearls = 5,
};

// Changes the scores on the screen. A screen registers a label once under its type; from then on any part of
// the game sets, raises or celebrates that score without knowing which labels show it. Labels of scenes that
// are not running are left alone.
class GameScoreProxy {
 public:
  static GameScoreProxy* share();
  // The player's own gold, wherever he sits.
  static emType ownScore();

  void addLabelAtlas(emType type, engine::DigitLabel* label);
  void addLabelAtlas(emType type, engine::DigitText* label);

  void updateScore(emType type, int64_t value);
  void addScore(emType type, int64_t delta);

  // Shows a burst of coins in the middle of the screen. With `add` the score follows: the player's own gold
  // rolls to what he has now, any other score rises by `score`. `finished` is called after 2.5 s, unless its
  // object has left the screen. If nothing was gained, both happen at once, without a burst.
  void flyScore(emType type, int64_t score, bool add, const engine::Handler<>& finished = {},
                bool quiet = false);
  // Drops the object's callbacks from bursts.
  void stopCallback(const engine::Object* target);

  // --- Nothing in the game calls these (ui/unused/SpareTools.cpp) ---

  // The score on the last label of that type; 0 when there is none.
  int64_t getScore(emType type);
  // Coins fly to each label of that type below the node, more of them for a larger score. `finished` is
  // called once for each label.
  void forFlyScore(engine::Node* node, emType type, int64_t score, engine::Vec2 from,
                   const engine::Handler<>& finished = {});

 private:
  GameScoreProxy() = default;
  // Calls `act` with every roll of that type below the node.
  static void eachRoll(engine::Node* node, emType type, const std::function<void(NumberScroll*)>& act);
};
