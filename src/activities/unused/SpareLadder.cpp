// Nothing in the game calls this: operations of the recharge ladder that it doesn't need.
#include "activities/gemladder/ActivityRewardHelper.h"
#include "core/DateHelper.h"

std::string ActivityRewardHelper::GetActivityRewardDate(int period) const {
  int64_t today = DateHelper::DayNumber(DateHelper::GetWebTime());
  for (const Opening& opening : openings_) {
    if (opening.period == period && opening.dates.on(today).holds(today))
      return opening.dates.on(today).text();
  }
  return openings_.empty() ? "" : openings_.front().dates.on(today).text();
}

int ActivityRewardHelper::lastInSight(int period, int column) const {
  const ActivityRewardCfg& config = configs_[period >= 0 && period < kPeriods ? period : 0];
  size_t last = config.columns[column].iLastPartIndex;
  return last < config.columns[column].steps.size() ? config.columns[column].steps[last].need : 0;
}

int ActivityRewardHelper::GetPropPicIndex(int kind) {
  constexpr int kLastWithPicture = 22;
  constexpr int kLastPlain = 27;
  if (kind < 0 || kind > kLastPlain) return 0;
  return kind <= kLastWithPicture ? kind + 4 : 1;
}

void ActivityRewardHelper::SetTotalPay(int gems) {
  counted_[kTotalPay] = 0;
  add(kTotalPay, gems);
  changed();
}
