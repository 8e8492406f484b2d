#pragma once

#include <cstdint>

#include "ui/Dialog.h"

class SocketSink;
struct UnLockCannon;

// The cannon values above the free ones, from the next one on: what each asks for, and a tap that unlocks the
// first.
class LockPassLayer : public Dialog {
 public:
  static constexpr int kTag = 10;  // in the scene of the room
  static LockPassLayer* create() { return engine::make<LockPassLayer>(); }

  LockPassLayer();

  // The highest value that is unlocked.
  void setLockCannon(uint16_t cannon) { unlocked_ = cannon; }
  void setSocketSink(SocketSink* room) { room_ = room; }
  // The server has unlocked one.
  void LockCannon(uint16_t cannon);

 private:
  void fill() override;
  void UpdateScollView();
  void fillCell(engine::Widget* cell, int number);
  void unlock(int number);
  void RemoveLockCannon();

  uint16_t unlocked_ = 0;
  SocketSink* room_ = nullptr;
  bool opens_ = false;  // the first cell shakes off its lock
};
