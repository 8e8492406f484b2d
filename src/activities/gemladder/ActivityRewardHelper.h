#pragma once

#include <array>
#include <cstdint>
#include <string>
#include <vector>

#include "activities/calendar/DatedEvent.h"

// A step of the recharge ladder: `need` gems, or days, bring these prizes.
struct RechargeStep {
  int32_t need = 0;
  SeaPrizes prizes;
};

// The three columns of one period, as "ActivityReward.ini" has them.
struct ActivityRewardCfg {
  struct Column {
    std::vector<RechargeStep> steps;
    int32_t iLastPartIndex = 0;  // the last step that is seen before any is reached
  };
  std::array<Column, 3> columns;
};

// The player takes the prizes of a step.
struct RechargeRequest {
  static constexpr uint16_t kRequest = 430;
  int32_t column = 0;
  int32_t step = 0;
};
struct RechargeAnswer {
  static constexpr uint16_t kAnswer = 430;
  int32_t column = 0;
  int32_t step = 0;
};

// The recharge ladder, which accompanies the events of the seasons: gems that are bought for money bring
// prizes on top. One column counts today's gems, one all of the period, and one the days on which some were
// bought. What is reached and not taken in time is given all the same.
class ActivityRewardHelper : public DatedEvent {
 public:
  enum Column { kTodayPay, kTotalPay, kDaysPay, kColumns };
  enum Status : int32_t { kToCome, kReached, kTaken };
  static constexpr int kMostSteps = 15;
  static constexpr int kMostPrizes = 9;  // of a step

  static ActivityRewardHelper* share();
  static void registerFeature();

  // Seconds until the ladder closes; 0 while it is closed.
  int64_t secondsLeft() const;
  const std::vector<RechargeStep>& steps(int column) const { return config().columns[column].steps; }
  // How many steps the player sees: reaching the last one in sight shows the next.
  int stepsInSight(int column) const;
  int32_t counted(int column) const { return counted_[column]; }
  Status status(int column, int step) const { return static_cast<Status>(status_[column][step]); }

  bool IsGetActiveTaskPrize() override;

  static constexpr int kPeriods = 39;
  // The dates on which a period is open: the calendar's file may have several for one period.
  struct Opening {
    int period;
    Dates dates;
  };

  // --- Nothing in the game calls these (activities/unused/SpareLadder.cpp) ---

  // The dates of all periods, what each period gives, and the dates on which one is open now.
  const std::vector<Opening>& openings() const { return openings_; }
  const std::array<ActivityRewardCfg, kPeriods>& GetARCfg() const { return configs_; }
  std::string GetActivityRewardDate(int period) const;
  // What the last visible step of each column asks for, while the player hasn't reached any.
  int GetTodayFirstMoney(int period) const { return lastInSight(period, kTodayPay); }
  int GetTotalFirstMoney(int period) const { return lastInSight(period, kTotalPay); }
  int GetDaysFirstDay(int period) const { return lastInSight(period, kDaysPay); }
  // The number of a prize's picture, for sheets that name their pictures by number.
  static int GetPropPicIndex(int kind);
  // Sets the second column as if that many gems had been bought.
  void SetTotalPay(int gems);

 private:
  ActivityRewardHelper();
  static ActivityRewardHelper* instance();
  void LoadARCfg();
  void LoadActivityRewardCfg();
  const ActivityRewardCfg& config() const;
  const Opening* opening() const;
  int lastInSight(int period, int column) const;

  Period present() const override;
  void begin() override;
  SeaPrizes takeRest() override;
  SeaPrizes takeRest(int column);
  void UpdateAR();
  void startAnew(int column);

  void onGemsBought(int gems);
  void add(int column, int n);
  void take(const RechargeRequest& request);

  bool isRead_ = false;  // whether the two below have been read
  std::vector<Opening> openings_;
  std::array<ActivityRewardCfg, kPeriods> configs_;

  int32_t m_iEntranceIndex = 0;       // the period that the counts below belong to
  int32_t m_iTodayPayRewardTime = 0;  // the day that the first column counts
  int32_t m_iDaysPayTime = 0;         // the last day that the third one has counted
  int32_t cycle_ = 0;                 // how often the second and third column have begun anew
  int32_t counted_[kColumns] = {};
  int32_t status_[kColumns][kMostSteps] = {};
};
