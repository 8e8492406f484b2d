#include "activities/calendar/DatedEvent.h"

#include <algorithm>
#include <utility>

#include "activities/calendar/HolidayActiveHelper.h"
#include "core/DateHelper.h"
#include "rewards/prizes/Prizes.h"

namespace {

SeaPrizes& lateGifts() {
  static SeaPrizes gifts;
  return gifts;
}

}  // namespace

DatedEvent::DatedEvent(int number, std::string file, std::vector<StateField> fields)
    : number_(number), kind_(std::move(file)), file_("", std::move(fields)) {
  retain();  // events are never deleted
}

bool DatedEvent::hasLateGifts() {
  return !lateGifts().empty();
}

SeaPrizes DatedEvent::takeLateGifts() {
  return std::exchange(lateGifts(), {});
}

void DatedEvent::giveAfterEnd(const SeaPrizes& rest) {
  // The list comes first: a prize may be used up as soon as it is given, and then has to leave the list.
  for (const SeaPrizeInfo& prize : rest) {
    if (prize.count > 0) Prizes::add(lateGifts(), prize);
  }
  Prizes::give(rest);
}

void DatedEvent::dropLateGifts(int firstKind, int lastKind) {
  std::erase_if(lateGifts(),
                [=](const SeaPrizeInfo& gift) { return gift.type >= firstKind && gift.type <= lastKind; });
}

Period DatedEvent::present() const {
  return HolidayActiveHelper::share()->periodOf(number_);
}

int DatedEvent::day() const {
  Period period = present();
  if (!period) return HolidayActiveHelper::kUnknownDay;
  return static_cast<int>(DateHelper::DayNumber(DateHelper::GetWebTime()) - period.first);
}

void DatedEvent::look() {
  HolidayActiveHelper* calendar = HolidayActiveHelper::share();
  if (!isRead_) {
    isRead_ = true;
    std::string last = calendar->GetActiveFile(number_);
    // The name comes from a file, where anything may stand, and must not lead to another folder.
    bool isOurs = last.starts_with(kind_) && last.find('/') == std::string::npos;
    // What is won before the event's first period, for instance by a gift code, waits in a file without a
    // day.
    turnTo(isOurs ? last : kind_ + ".dat");
  }
  if (DateHelper::GetWebTime() == 0) return;
  Period now = present();
  if (period_ != now) {
    period_ = now;
    std::string name = nameFor(now);
    if (name != file_.name()) giveLate(takeRest());
    if (now && name != file_.name()) {
      turnTo(name);
      calendar->SetActiveFile(number_, name);
    }
  }
}

std::string DatedEvent::nameFor(const Period& period) const {
  std::string firstDay = period.text();
  firstDay.resize(std::min(firstDay.size(), firstDay.find('-')));
  std::replace(firstDay.begin(), firstDay.end(), '.', '-');
  return kind_ + firstDay + ".dat";
}

void DatedEvent::turnTo(const std::string& name) {
  file_.turnTo(name);
  begin();
  file_.load();  // a new period has a file only if a wrong clock began it before
}

void DatedEvent::giveLate(const SeaPrizes& rest) {
  if (rest.empty()) return;
  file_.save();
  giveAfterEnd(rest);
}
