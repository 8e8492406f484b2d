#pragma once

#include <array>
#include <cstddef>
#include <cstdint>

#include "core/saved/StateFile.h"

namespace FishSpace {
class FishBase;
}

// A stage's task: catch a number of fish of one kind.
struct ThroughTaskInfo {
  int32_t iToll = 0;
  bool bOpen = false;
  int32_t FishType = 0;
  int32_t FishCount = 0;  // to be caught
  int32_t iCount = 0;     // caught so far
  int32_t Reward = 0;
  int32_t iRewardNow = 0;
  int32_t RewardType = 0;
  int32_t RewardCount = 0;
  int32_t scoreRemainder = 0;  // gold that doesn't make up the next step of iRewardNow yet
  int32_t MinScore = 0;
  int32_t MaxScore = 0;  // -1 = no limit
  int32_t lOpenTime = 0;
  int32_t lGetPrizeTime = 0;
  int32_t iGetPrizeCount = 0;  // claims left
};

// What the room shows of its task.
struct StageTaskRecord {
  static constexpr uint16_t kAnswer = 3;
  int32_t room = 0;
  int32_t fishType = 0;
  char icon[32] = {};
  char animation[32] = {};
  int32_t fishCount = 0;
  int32_t count = 0;
  int32_t reward = 0;
};
static_assert(sizeof(StageTaskRecord) == 84 && offsetof(StageTaskRecord, animation) == 40 &&
              offsetof(StageTaskRecord, fishCount) == 72);

struct StageTaskDone {
  static constexpr uint16_t kAnswer = 4;
  int32_t prize = 0;
};

// The tasks of the stages 1 to 30. A stage stays open for five days; once its task is done, its prize can be
// claimed once a day, five times in all.
class ThroughTaskHelper {
 public:
  static constexpr int kStages = 30;
  static constexpr int kFirstOfMap = 11;            // the stages before it are the ordinary rooms
  static constexpr int kLastWithOrdinaryFish = 28;  // the last two stages ask for special fish

  static ThroughTaskHelper* share();

  // Null for a stage that doesn't exist.
  const ThroughTaskInfo* getThroughTaskInfo(int stage) const;
  // The last stage before the first closed one; 10 when the map's first stage is closed.
  int getTollIDNow() const;
  // Tells the screens about the task of this room.
  void sendTollInfo() const;

  // A catch in the room of a stage; the completed task pays at once.
  void fishCaught(const FishSpace::FishBase& fish);
  // How many more catches the room's task needs.
  int fishStillNeeded(int room) const;
  // False when the player has too much gold for this room and has to move on; one room only warns him, once.
  bool mayStay(int room, int64_t gold) const;
  // The most expensive of the five ordinary rooms that the player can enter with that much gold.
  int bestRoom(int64_t gold) const;

  // A catch: 0 = doesn't count, 1 = counts, 2 = completes the task.
  int addFish(int stage, int fishType);

  void SetTollOpen(int stage, bool open);
  bool IsTollOpen(int stage) const;
  bool IsTollFinish(int stage) const;
  // How many days a stage stays open, today included; all of them while the date isn't known.
  int getDaysLeft(int stage);
  // Whether the stage's days are over.
  bool CheckTollClose(int stage);
  // Closes the stages whose days are over.
  void closeOldStages();
  // Whether the stage's prize can be claimed today.
  bool CheckGetTollPrize(int stage);
  void GetTollPrize(int stage);
  // The highest stage whose task is done.
  int GetMaxOpenTollID() const;

  // --- Nothing in the game calls these (progression/unused/SpareTasks.cpp) ---

  // Gold won in the current stage makes its prize grow. Returns whether the prize has grown.
  bool addScore(int score);

 private:
  ThroughTaskHelper();
  void load();
  Json::Value state() const;
  ThroughTaskInfo* find(int stage);

  std::array<ThroughTaskInfo, kStages> stages_;
  StateFile file_;
};
