#pragma once

#include <array>
#include <cstdint>
#include <string>

#include "core/Notice.h"
#include "core/saved/StateFile.h"
#include "rewards/prizes/SeaPrizeInfo.h"

namespace FishSpace {
class FishBase;
}

// The groups of tasks that the game reports progress to.
enum class ChainTask : int32_t {
  kFish = 1,
  kScreenBomb = 2,
  kBigThree = 3,
  kBigFour = 4,
  kChain = 5,
  kSameBomb = 6,
  kBoss = 7,
  kSkill = 8,
  kMatch = 9,
  kGold = 11,  // won with nets
};

// One task of the chain, as "NewPlayTaskConf.json" has it.
struct NewPlayTaskInfo {
  int32_t TaskID = 0;
  int32_t TaskType = 0;  // its group, which also picks its icon and text
  int32_t TaskCount = 0;
  int32_t PrizeType = 0;
  int32_t PrizeCount = 0;
  int32_t UploadValue = 0;
  int32_t UploadType = 0;

  SeaPrizeInfo prize() const;
};

// Asks for the prize of a task of the chain, with the numbers from the task's configuration.
struct ChainTaskPrizeRequest {
  static constexpr uint16_t kRequest = 300;
  int32_t type = 0;
  int32_t count = 0;
};
static_assert(sizeof(ChainTaskPrizeRequest) == 8);

namespace notice {
inline Notice<> UpdateNewPlayTask;  // the task that the room shows may have changed
}  // namespace notice

// The chain of 116 tasks for new players, each with a prize, to be done within a week; it is switched off,
// and no player gets it. Tasks that count the same thing form a group with one counter; the groups belong to
// seven types, which the dialog lists.
class NewPlayTaskHelper {
 public:
  static constexpr int kTasks = 116;
  static constexpr int kGroups = 14;
  static constexpr int kTypes = 7;

  static NewPlayTaskHelper* share();
  static void registerFeature();

  // Something happened that a group waits for; it counts while the chain is on.
  void count(ChainTask group, int n);
  void fishCaught(const FishSpace::FishBase& fish);

  // The chain is switched off.
  bool getIsStartNewPlayTask() const { return false; }
  void setIsStartNewPlayTask(bool start);
  // When the week is over, in seconds since 1970.
  int64_t getCountDown() const;

  void updateTaskInfo(int group, int count);
  // Marks the prize of a finished task as paid.
  void getPrize(int task);
  bool isAllDone() const;
  // Whether a prize can be taken: that of a task, or with `byType` any of a type.
  bool isDoneNewPlayTask(int index, bool byType) const;
  // What the room shows: the first open task, and its group.
  void getShowInfo(int& group, int& task) const;
  // Leaves `picture` unchanged when the prize has none.
  void getPrizeIconInfo(int task, std::string& picture, float& scale) const;

  // All zero for a task that doesn't exist.
  NewPlayTaskInfo getNewPlayTaskInfo(int task) const;
  int getDoneInfo(int group) const;
  // 0 = open, 1 = finished, 2 = paid.
  int getTaskStatus(int task) const;
  // Where a group's tasks begin (field 0) and how many there are (field 1); the same for a type's groups.
  static int getiNewPlayTaskCount(int group, int field);
  static int getiNewPlayTaskType(int type, int field);

 private:
  NewPlayTaskHelper();
  void loadConfig();

  std::array<NewPlayTaskInfo, kTasks> tasks_;
  std::array<int32_t, kGroups> iTaskValueInfo{};
  std::array<int32_t, kTasks> iTaskStatus{};
  bool bIsOpenNewPlayTask = false;
  std::string strDate = "2000-1-1";  // when the chain began; this old date = never
  StateFile file_;
};
