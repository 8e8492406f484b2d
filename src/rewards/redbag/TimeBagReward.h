#pragma once

#include "server/CLobbyDataSink.h"
#include "ui/Dialog.h"

struct RedBagAnswer;

// The six red bags that a red-bag fish leaves: the player sees what may be in them, they are shuffled, and he
// picks one. After a while one is picked for him.
class TimeBagReward : public Dialog, public CLobbyDataSink {
 public:
  static TimeBagReward* create() { return engine::make<TimeBagReward>(); }
  TimeBagReward();

  void SetRoom(int room) { room_ = room; }

  void leave() override;

 private:
  void fill() override;
  void ToStep1();
  void ToStep2();
  void pick(int bag) { BagMove(bag - 1); }
  void ClickCardTime(float);
  void BagMove(int bag);
  void MoveFinish(engine::Node* bag);
  void OpenBagFinish(float);
  void opened(const RedBagAnswer& bag);

  int room_ = 0;
  bool isPicked_ = false;
  bool isOpened_ = false;
};
