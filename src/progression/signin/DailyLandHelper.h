#pragma once

#include <array>
#include <cstdint>
#include <map>
#include <utility>

#include "core/saved/StateFile.h"
#include "rewards/prizes/SeaPrizeInfo.h"

struct SignInRequest {
  static constexpr uint16_t kRequest = 119;
  // kTodayDoubled: the player has watched an advert to double today's prize.
  enum Kind : uint8_t { kToday = 0, kInARow = 1, kInTheMonth = 2, kTodayDoubled = 3 };
  uint8_t kind = kToday;
  uint8_t step = 0;
};
static_assert(sizeof(SignInRequest) == 2);

struct SignInAnswer {
  static constexpr uint16_t kAnswer = 131;
  uint8_t kind = 0;
  uint8_t unused[3] = {};
  int32_t gold = 0;
  int32_t unused2 = 0;
  int32_t type = 0;  // as signInPrize() knows it; 0 = gold
  int32_t count = 0;

  SeaPrizes prizes() const;
};
static_assert(sizeof(SignInAnswer) == 20);

// One reward for signing in: after a number of days in a row, or in the month.
struct SignTaskInfo {
  int32_t iNeedDay = 0;
  int32_t reserved[3] = {};
  uint8_t cbStatus = 0;  // 0 = not reached, 1 = to be claimed, 2 = claimed
};

// One day on the sign-in calendar.
struct DailySignCell {
  uint8_t cbStatus = 0;
  int32_t iDate = 0;  // day of the month
  bool bFinish = false;
};

// The player's sign-ins of this month: a calendar of six weeks that begin on Sunday, and the rewards they
// earn. It also notes which usage reports have gone out: some do so once a day, others only once.
class DailyLandHelper {
 public:
  static constexpr int kCells = 42;
  static constexpr int kContinuTasks = 7;
  static constexpr int kTotalTasks = 2;

  // DailySignCell::cbStatus
  static constexpr uint8_t kOtherMonth = 0;
  static constexpr uint8_t kTodayOpen = 1;
  static constexpr uint8_t kPast = 2;  // not signed, unless bFinish says so
  static constexpr uint8_t kTodaySigned = 3;
  static constexpr uint8_t kAhead = 4;

  static DailyLandHelper* share();
  static void registerFeature();

  // When a new month has begun: gives the rewards of the last one that were reached and never taken, and
  // starts a new calendar.
  void turnToMonth();
  // The rewards that turnToMonth() has given and the player hasn't seen yet.
  SeaPrizes takeLatePrizes() { return std::exchange(late_, {}); }
  // Starts a new month: resets all rewards, and makes a new calendar.
  void RestDailyLand();
  void RestContinuSignTask();
  void RestTotalSignTask();
  void RestDailySignTask();

  // Whether the calendar is this month's.
  bool CheckSignSameMonth() const;
  // Whether today can still be signed.
  bool CheckDailySign() const;
  int GetTodayDate() const;   // day of the month
  int GetTodayMonth() const;  // 1 to 12
  // What signing in today changes: the calendar, the time of the last sign-in, and the rewards that are
  // reached now.
  void UpdateDailySignTask();
  void SetSignTime();
  void UpdateContinuSignTask();
  void UpdateTotalSignTask();
  // The longest row of signed days within this month.
  int GetMaxContinuDay() const;
  int GetMaxTotalDay() const;

  // Signing in late: whether there is a missed day, and which is the latest. FinishForgetSign() signs that
  // one, and returns its day of the month.
  bool CheckForgetSign() const;
  int GetForgetDay() const;
  int FinishForgetSign();

  // Whether a reward can be taken.
  bool CheckContinuSign() const;
  bool CheckTotalSign() const;
  SignTaskInfo GetContinuSignTask(int index) const;
  SignTaskInfo GetTotalSignTask(int index) const;
  void SetContinuSignTask(int index, uint8_t status);
  void SetTotalSignTask(int index, uint8_t status);

  DailySignCell GetDailySignTask(int cell) const;
  void SetDailySignStatus(int cell, uint8_t status);
  // Kind and count of the prize for signing the day `index` + 1.
  std::pair<int, int> GetNewSignPrizeInfo(int index) const;

  static int GetMonthDay(int year, int month);
  // 0 = the month begins on a Sunday.
  static int GetPosFirstDayInWeek(int year, int month);

  // Whether the usage report of a kind is due. The second one notes that it was sent.
  bool CheckSendTruePlayTime(int kind);
  void SetSendTruePlayTime(int kind);

  // Whether the player has yet to enter a room for the first time.
  bool GetFirstJoinGame() const { return m_bFirstJoinGame; }
  void SetFirstJoinGame(bool first);

  // --- Nothing in the game calls these (progression/unused/SpareSignIns.cpp) ---

  void SetDailySignFinish(int cell, bool finish);
  // Whether the usage report of a room's big fish is due. The second one notes that it was sent.
  bool CheckSendBigFishRoom(int room) const;
  void SetSendBigFishRoomTime(int room);
  // On how many days the player has come, from 1 to 7 and then from 1 again. Days begin at nine o'clock. Sets
  // `count`, and returns whether `now` is a new day.
  static bool checkContinueDay(uint32_t now, int& count);
  static void saveContinueDay(uint32_t time, int count);
  void AddAveragePay();
  void RestAveragePay();

 private:
  static constexpr int kBigFishRooms = 5;

  DailyLandHelper();
  void load();
  Json::Value state() const;
  int32_t reportTime(int kind) const;  // 0 = never went out

  int32_t month_ = 0;       // the month that the calendar shows
  int32_t m_lSignTime = 0;  // of the last sign-in; gives the month when the file has none
  std::array<int32_t, kBigFishRooms> m_lSendBigFishRoomTime{};
  std::map<int, int32_t> m_lSendTruePlayTime;  // by kind
  int32_t m_lAveragePay = 0;
  bool m_bFirstJoinGame = true;
  std::array<SignTaskInfo, kContinuTasks> g_ContinuSignInfo;
  std::array<SignTaskInfo, kTotalTasks> g_TotalSignInfo;
  std::array<DailySignCell, kCells> g_DailySignInfo;
  SeaPrizes late_;
  StateFile file_;
};
