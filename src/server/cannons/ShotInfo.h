#pragma once

#include <cstdint>

namespace FishSpace {

// What a bullet on the screen knows of its shot.
struct ShotInfo {
  uint16_t chair = 0;
  int shotId = 0;
  int cannon = 0;
  bool doubled = false;
  int valid = 0;

  void Reset() { *this = {chair, 0, 0, false, 0}; }
  void SetShotInfo(uint16_t ofChair, int id, int value, bool isDouble) {
    *this = {ofChair, id, value, isDouble, 1};
  }
  bool checkValid() const { return valid == 1; }
};

// What an open net on the screen knows of the shot that opened it.
struct ShotNetInfo {
  enum State : int { kFree, kOpen, kTested, kFinished };

  int shotId = 0;
  int cannon = 0;
  bool doubled = false;
  int state = kFree;
  float scale = 0;

  void Reset() { *this = {0, 0, false, kFree, scale}; }
  void SetNetInfo(int id, int value, bool isDouble, float size) {
    *this = {id, value, isDouble, kOpen, size};
  }
  bool checkValid() const { return state == kOpen; }
  // Whether the net can be used again.
  bool checkOut() const { return state != kOpen && state != kTested; }
};

}  // namespace FishSpace
