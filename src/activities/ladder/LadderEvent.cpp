#include "activities/ladder/LadderEvent.h"

#include <span>
#include <utility>

#include "core/Counter.h"
#include "progression/vip/CannonWardrobe.h"
#include "rewards/prizes/Prizes.h"

LadderEvent::LadderEvent(int number, const std::string& file, const char* counts,
                         std::vector<LadderStep> steps)
    : DatedEvent(number, file, {{counts, &counted_}, {"iStatus", std::span<int32_t>(status_)}}),
      steps_(std::move(steps)) {}

void LadderEvent::begin() {
  counted_ = 0;
  status_.fill(kToCome);
}

void LadderEvent::add(int n) {
  if (!isOpen()) return;
  addTo(counted_, n);
  for (size_t i = 0; i < steps_.size(); ++i) {
    if (status_[i] == kToCome && counted_ >= steps_[i].need) status_[i] = kReached;
  }
  changed();
}

LadderEvent::Status LadderEvent::status(int step) const {
  return CannonWardrobe::share()->has(steps_.at(step).prize) ? kTaken : static_cast<Status>(status_[step]);
}

bool LadderEvent::take(int step) {
  if (step < 0 || step >= static_cast<int>(steps_.size()) || status(step) != kReached) return false;
  status_[step] = kTaken;
  changed();
  Prizes::give({steps_[step].prize});
  return true;
}

bool LadderEvent::IsGetActiveTaskPrize() {
  for (size_t i = 0; i < steps_.size(); ++i) {
    if (status(static_cast<int>(i)) == kReached) return true;
  }
  return false;
}

SeaPrizes LadderEvent::takeRest() {
  SeaPrizes rest;
  for (size_t i = 0; i < steps_.size(); ++i) {
    if (status(static_cast<int>(i)) != kReached) continue;
    status_[i] = kTaken;
    rest.push_back(steps_[i].prize);
  }
  return rest;
}
