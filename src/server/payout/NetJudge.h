#pragma once

#include <cstdint>
#include <vector>

#include "server/messages/GameMessages.h"

namespace FishSpace {

class FishBase;
class FishesManageServer;

// One impact and the fish that it touched: a bullet's net, a bomb, a skill or the submarine.
struct Impact {
  uint16_t chair = 0;
  int shotId = 0;
  uint16_t cannon = 0;  // what a multiple of 1 pays
  bool doubled = false;
  int count = 0;           // how many fish share the odds
  int boxBomb = -1;        // which of the four, -1 = none
  bool submarine = false;  // takes whatever it touches
};

// Decides which fish of an impact are caught, what goes with them, and what it all pays, and tells the room.
// How lucky a seat is and where the gold goes differs from room to room.
class NetJudge {
 public:
  NetJudge(FishesManageServer& server, const Impact& impact);
  virtual ~NetJudge() = default;

  // Judges one fish after the other, in the order in which they were touched.
  void judge(const std::vector<FishBase*>& fish);

  // Of 10,000 equal draws, how many catch a fish that pays `value` and shares the net with others.
  static int chance(float rate, int fishInNet, int value);
  // Formations are caught together, through any of their fish.
  static bool isFormation(int kind);
  // False for special fish that bring something else, such as FishTask::kBag and all kinds after it.
  static bool paysGold(int kind);

 protected:
  virtual bool canBeCaught(const FishBase&) const { return true; }
  // `value` is what catching it would pay, as a multiple.
  virtual bool isCaught(const FishBase& fish, int value) = 0;
  virtual void missed(const FishBase&) {}
  virtual void caught(const FishBase&) {}
  // Called when all fish are judged: pays the total and sends the result.
  virtual void settle() = 0;

  void sendResult();

  FishesManageServer& server_;
  const Impact impact_;
  int64_t total_ = 0;
  CatchResult result_;

 private:
  void take(FishBase& fish);
  int64_t payOf(const FishBase& fish);
  void list(FishBase& fish);
};

}  // namespace FishSpace
