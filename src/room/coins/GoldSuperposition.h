#pragma once

#include <vector>

#include "engine/scene/Layer.h"

// A stack of coins beside the player's seat that grows with a catch and tells what it paid. Later stacks
// stand behind earlier ones. The row moves towards the middle of the screen, and a stack that has got far
// enough fades.
class GoldSuperposition : public engine::Layer {
 public:
  static constexpr int kMostCoins = 62;

  // Adds a stack to the owner, at the end of the row. On the right (side 1) the row moves to the left.
  static GoldSuperposition* create(engine::Node* owner, int side, int coins, int value,
                                   engine::Vec2 position);

  // Moves the whole row one step on.
  static void moveAll();
  static int Count() { return static_cast<int>(m_vcGold.size()); }
  // Where the next stack goes; {0, 0} when there is no stack yet.
  static engine::Vec2 GetLastPosition();

  void leave() override;

  // --- Nothing in the game calls these (room/unused/SpareParts.cpp) ---

  // The stack is laid coin by coin instead of growing in one piece.
  void addSingle();

 private:
  enum Tag { kCoins, kSparkle, kValue };

  GoldSuperposition(int side, int coins, int value, engine::Vec2 position);
  void toTop();
  float freeHeight(const engine::Size& size) const;
  // False when the stack has moved far enough and fades.
  bool move();

  static inline std::vector<GoldSuperposition*> m_vcGold;  // in the order in which they came
  static inline bool m_bColor = false;                     // the values change colour from stack to stack

  float step_;  // points
  int value_;
  engine::Vec2 position_;  // of the foot of the stack
  float height_ = 0;
  int coins_;
  int laid_ = 0;  // coins that addSingle() has laid
  const char* digits_;
};
