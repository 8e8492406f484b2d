#pragma once

#include <cstdint>

#include "ui/Dialog.h"

class SocketSink;
struct UnLockCannon;

// The cannon values that are still locked, with what each one costs. A tap unlocks the first.
class LockPassLayer : public Dialog {
 public:
  static constexpr int kTag = 10;  // in the scene of the room
  static LockPassLayer* create() { return engine::make<LockPassLayer>(); }

  LockPassLayer();

  // The highest value that is unlocked.
  void setLockCannon(uint16_t cannon) { unlocked_ = cannon; }
  void setSocketSink(SocketSink* room) { room_ = room; }
  // Called when the server has unlocked that cannon.
  void LockCannon(uint16_t cannon);

 private:
  void fill() override;
  void UpdateScollView();
  void fillCell(engine::Widget* cell, int number);
  void unlock(int number);
  void RemoveLockCannon();

  uint16_t unlocked_ = 0;
  SocketSink* room_ = nullptr;
  bool opens_ = false;  // the first cell is just shaking off its lock
};
