#pragma once

#include <array>
#include <cstdint>

#include "activities/calendar/Period.h"
#include "core/Notice.h"
#include "core/saved/StateFile.h"
#include "engine/base/Object.h"
#include "rewards/prizes/SeaPrizeInfo.h"
#include "server/SkillKind.h"

namespace FishSpace {
class FishBase;
}

// What the tasks of the seven days wait for.
enum class NewPlayerTask : uint8_t {
  kPayment = 1,
  kPaymentToo = 2,
  kCatchInRoom = 3,
  kLargerCannon = 4,
  kSkill = 5,  // the first use of each of three skills
  kGems = 6,
  kMedalTask = 7,
  kCardFish = 8,
  kTimedBag = 9,
  kRaffle = 10,
  kRenamed = 11,
  kMedalLevel = 12,
  kMatch = 13,
  kSignIn = 14,
  kBoss = 15,
  kRelief = 16,
  kCatch = 17,
  kYachtSent = 18,
  kSecondYachtSent = 19,
  kDaysBag = 20,  // a free bag of the store was taken
  kYachtsVisited = 21,
};

enum NewPlayerStatusType : int32_t { kTaskRunning = 0, kTaskFinished = 1, kTaskClaimed = 2 };

// The state of the prize at the end of the seven days.
enum NewPlayerFinalStatus : int32_t { kFinalRunning = 0, kFinalDue = 1, kFinalClaimed = 2 };

// One of the four tasks of a day.
struct NewPlayerInfo {
  int32_t iTaskType;
  int32_t cbStatus;   // NewPlayerStatusType
  int32_t iCount;     // how much is still to be done
  int32_t iDay;       // 1 to 7
  int32_t iPrizeNum;  // the ball drawn for it, 0 to 9; 99 = none yet
};

struct NewPlayerPrize {
  int32_t iDays;  // how many days show the same number
  int32_t iScore;
};

struct NewPlayerPrizeRequest {
  static constexpr uint16_t kRequest = 84;
  int32_t task = 0;
  uint8_t final = 0;  // 1 = the prize at the end of the seven days
  uint8_t unused[3] = {};
};
static_assert(sizeof(NewPlayerPrizeRequest) == 8);

struct NewPlayerPrizeAnswer {
  static constexpr uint16_t kAnswer = 84;
  int32_t task = 0;
  int32_t gold = 0;
  int32_t unused = 0;
  uint8_t final = 0;
  uint8_t cannon = 0;  // 1 = a cannon came with the gold
  uint8_t unused2[2] = {};

  SeaPrizes prizes() const;
};
static_assert(sizeof(NewPlayerPrizeAnswer) == 16);

namespace notice {
inline Notice<> NewPlayer_PayAny;  // a purchase has finished one of the tasks
}  // namespace notice

// The new player's first seven days. Each day has four tasks, each done task draws a numbered ball, and in
// the end the player is paid for the number that most days show.
//
// Days are counted from 0 here, but from 1 in NewPlayerInfo::iDay.
class NewPlayerActiveHelper : public engine::Object {
 public:
  static constexpr int kDays = 7;
  static constexpr int kTasksADay = 4;
  static constexpr int kTasks = kDays * kTasksADay;
  static constexpr int kUnknownDay = 0xFFFF;
  static constexpr int kPrizeCannon = 11;  // comes with the highest of the final prizes

  static NewPlayerActiveHelper* share();
  static void registerFeature();

  // Something happened that a task of today may wait for. `which` is the room, rod or store bag, as some
  // tasks ask for a certain one.
  static constexpr int kAny = -1;
  void CheckNewPayerTask(NewPlayerTask kind, int count, int which = kAny);
  void fishCaught(const FishSpace::FishBase& fish);
  // Three skills count, each with its first use.
  void skillUsed(SkillKind skill);

  // Days since the start; kUnknownDay while the date is unknown.
  int GetNewPlayerTaskTheDay() const;
  // Whether the event is on.
  bool IsNewPlayerDay() const;
  Period days() const;

  // Null for a task or prize that doesn't exist.
  const NewPlayerInfo* getNewPlayerInfo(int slot) const;
  static const NewPlayerInfo* getNewPlayerInitInfo(int slot);
  static const NewPlayerPrize* getNewPlayerPrize(int i);
  void setNewPlayerInfoStatus(int slot, int status);
  void setNewPlayerBall(int slot);

  // The number that most days show, and how many days show it.
  int GetMaxSameNum() const;
  int GetMaxNumCount() const;
  // On the last day: notes whether the player has earned the final prize.
  void CheckTaskFinish();
  // A NewPlayerFinalStatus.
  int GetTaskFinish() const { return m_cbTaskFinish; }
  void SetTaskFinish(int state);
  // Pays the final prize to a player who hasn't taken it by the end of the seven days.
  void payLate();

  // Two things that the player can buy: to have all tasks of a day done, and to have its balls drawn anew.
  void RetroActiveFinish(int day);
  void FreshenFinish(int day);

  // For the event's page: the day it shows.
  int GetDayDex() const { return m_cbDayDex; }
  void SetDayDex(int day);
  // Whether all balls of a day are drawn; whether the day is over and some are still missing.
  bool isAllTaken(int day) const;
  bool IsRetroActive(int day) const;
  bool IsGetActiveTaskPrize() const;

  void SetPayMoney(int money);
  // Which of the three skills of the first day were used.
  bool GetSkillTaskFinish(int index) const;
  void SetSkillTaskFinish(int index, bool done);
  bool IsActiveAgain(int mark) const { return m_iNewPlayerMark < mark; }

  // --- Nothing in the game calls these ---

  int GetDexTasking() const;
  int GetPayMoney() const { return m_cbPayMoney; }
  void SetNewPlayerMark(int mark);

 private:
  static constexpr int kSkillTasks = 3;

  NewPlayerActiveHelper();
  void load();
  Json::Value state() const;
  // Starts the event once the date is known, or starts it anew when the calendar asks for it.
  void SetNewPlayerTime();
  void onNetTimeFinish();
  std::array<int, 10> daysOfNumbers() const;

  int32_t m_lNewPlayerTime = 0;  // network time of the start; 0 = never started
  int32_t m_iNewPlayerMark = 0;
  uint8_t m_cbDayDex = 0;
  uint8_t m_cbPayMoney = 0;
  uint8_t m_cbTaskFinish = 0;
  std::array<bool, kSkillTasks> m_bSkillTask{};
  std::array<NewPlayerInfo, kTasks> g_NewPlayerInfo;
  StateFile file_;
};
