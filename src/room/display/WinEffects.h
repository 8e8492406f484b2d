#pragma once

#include <cstdint>

#include "engine/scene/Node.h"

class RoomDisplay;

// How a win is celebrated: rings and flashes beside the seat that has won, stacks of coins, bursts, and the
// prizes that fly there.
class WinEffects : public engine::Object {
 public:
  explicit WinEffects(RoomDisplay* display) : display_(display) {}

  // Shows beside the winner's cannon a plate with the sum or, from a hundred times the cannon on, an
  // explosion. `special` is the kind of a special fish, and the plate then tells `shown` instead of `score`;
  // -1 for an ordinary fish, or for the whole catch of a bomb.
  void addRoundEffect(uint16_t chair, int special, int score, uint16_t cannon, bool doubled, int shown);
  void addGoldSuperposition(uint16_t chair, int coins, int score);
  void AddBaoJiEffect(engine::Vec2 point, bool critical);
  // `kind` is a DropPrize::Kind; `count` is written beside the prize, unless it is 0.
  void flyPrize(int kind, engine::Vec2 from, engine::Vec2 to, int count,
                const engine::Handler<>& arrived = {});
  // A number that swings while it is shown.
  void showWonNumber(engine::Node* parent, const char* digits, int number, engine::Vec2 place, int z = 20,
                     int tag = engine::Node::kNoTag);

 private:
  void playWinSound(bool big);
  void allowPlaySound(float) { maySound_ = true; }
  void removeGold(float);

  RoomDisplay* display_;
  bool maySound_ = true;
};
