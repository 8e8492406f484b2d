#pragma once

#include <cstdint>

// Numbers of messages for those screens that don't ask and hear with records yet (Talk.h). Nothing new is
// added here.

namespace LobbyRequest {
enum : uint16_t {
  RestartDailyTasks = 3,
  Relief = 20,
  CardHand = 21,
  CardHandOver = 22,
  TimedBag = 32,
  WishDragon = 91,
};
}

namespace LobbyAnswer {
enum : uint16_t {
  StageTask = 3,
  StageTaskDone = 4,
  DailyTasks = 5,
  DailyTaskDone = 6,
  TaskGroup = 13,
  VipReward = 25,
  Relief = 26,
  CardHand = 30,
  TimedBag = 43,
  TimeTask = 50,
  TimeTaskDone = 51,
  MorrowPurse = 54,
};
}
