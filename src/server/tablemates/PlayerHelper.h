#pragma once

#include <cstdint>

// Makes up the three other players at the table: what they bring, when they come, and how they play.
class PlayerHelper {
 public:
  static PlayerHelper* share();

  // The gold a newcomer brings into that room.
  int randScore(int room);
  // Seconds an empty seat waits for a newcomer.
  int randComeInTime();
  // A cannon of the present room that suits somebody with that much gold.
  int randCannon(int64_t score);
  // The money a newcomer has paid so far; it stands for a VIP level.
  int randPayMoney(int room);
  int randMedalScore(int room);

  // There is nothing to load: save() only writes "null".
  void load() {}
  void save();

 private:
  PlayerHelper() = default;
};
