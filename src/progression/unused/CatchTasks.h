#pragma once

#include <array>
#include <cstdint>
#include <string>
#include <vector>

// What a catch task may ask for.
struct EveryTaskInfo {
  uint16_t wMinMultiple;  // of the fish
  uint16_t wMaxMultiple;
  uint16_t wMinNeed;
  uint16_t wMaxNeed;
};

// A catch task of the day: catch fish of one kind.
struct EveryTaskStatus {
  uint8_t cbStage = 0;
  uint8_t cbFishKind = 0;
  uint16_t wCount = 0;
  uint16_t wNeed = 0;
  int32_t lPrize = 0;
  uint8_t cbDone = 0;
  std::string strIcon;
  std::string strPlist;
  int32_t lRotation = 0;
};

// Nothing in the game calls this. It is for three tasks a day, each for a kind of fish in one room.
class CatchTasks {
 public:
  static bool InitTask(EveryTaskStatus& task, const EveryTaskInfo& definition, int stage);
  // The definitions up to and including the first whose fish are worth more than `multiple`.
  static std::vector<EveryTaskInfo> GetMeetConditionTask(const std::vector<EveryTaskInfo>& definitions,
                                                         int multiple);

  static EveryTaskStatus* GetTollTask(uint8_t stage);
  // Counts a catch and sets `out` to the task as it stands now. False when the catch doesn't count.
  static bool CheckTaskProgress(uint8_t stage, uint8_t fishKind, EveryTaskStatus& out);

  static void WriteEveryTask();
  static void SynchEveryTask(int time);
  static bool CheckTheDayReceive(int time);
  // False, and no change, when the text isn't a task as WriteEveryTask() writes one.
  static bool CharToTask(const std::string& text, EveryTaskStatus& task);

 private:
  static inline std::array<EveryTaskStatus, 3> m_TaskStatus;
};
