#include "activities/seasons/ActivityNewActivityHelper.h"

#include <algorithm>

#include "activities/calendar/HolidayActiveHelper.h"
#include "activities/exchange/PayAwardHelper.h"
#include "core/Counter.h"
#include "core/DateHelper.h"
#include "core/Days.h"
#include "engine/base/Text.h"

namespace {

// The names of an event's file and of the fields in it. Each of the first four events has names of its own.
struct Names {
  const char* file;
  const char* props;
  const char* left;
  const char* resource;
};
Names namesOf(int activity) {
  constexpr Names kNames[] = {{"PlantTrees.dat", "m_iWaterCount", "m_iGetWaterTime", "m_iLeafCount"},
                              {"LaborDay.dat", "m_iPickaxeCount", "m_iGetPickaxeTime", "m_iGemCount"},
                              {"MotherDay.dat", "m_iFlowerCount", "m_iGetFlowerTime", "m_iHertCount"},
                              {"ChildrenDay.dat", "m_iPropCount", "m_iGetPropTime", "m_iResCount"}};
  constexpr int kNamed = std::size(kNames);
  int place = activity - ActivityNewActivityHelper::kFirst;
  return place < kNamed ? kNames[place]
                        : Names{"NewActivityInfo%d.dat", "m_iPropCount", "m_iGetPropTime", "m_iResCount"};
}

std::vector<StateField> fieldsOf(const Names& names, auto& event) {
  std::vector<StateField> fields = {
      {names.resource, &event.resource}, {"m_GrowthValue", &event.growth}, {"strDate", &event.day}};
  for (size_t i = 0; i < event.props.size(); ++i)
    fields.push_back({engine::format("%s_%zu", names.props, i), &event.props[i]});
  for (size_t i = 0; i < event.left.size(); ++i)
    fields.push_back({engine::format("%s_%zu", names.left, i), &event.left[i]});
  return fields;
}

int levelOf(int growth) {
  const auto& begins = ActivityNewActivityHelper::m_iGrowthLevel;
  auto next = std::upper_bound(begins.begin(), begins.end(), growth);
  return std::max(0, static_cast<int>(next - begins.begin()) - 1);
}

}  // namespace

ActivityNewActivityHelper* ActivityNewActivityHelper::share() {
  static ActivityNewActivityHelper* helper = nullptr;
  if (!helper) {
    helper = new ActivityNewActivityHelper;
    helper->retain();
    helper->load();
  }
  return helper;
}

ActivityNewActivityHelper::Event::Event(int activity)
    : file(engine::format(namesOf(activity).file, activity), fieldsOf(namesOf(activity), *this)) {}

ActivityNewActivityHelper::ActivityNewActivityHelper() {
  for (int activity = kFirst; activity <= kLast; ++activity) {
    if (activity != event::kBallMatch) events_[activity - kFirst] = std::make_unique<Event>(activity);
  }
}

void ActivityNewActivityHelper::load() {
  for (int activity = kFirst; activity <= kLast; ++activity) {
    Event* event = find(activity);
    if (!event) continue;
    event->file.load();
    isNewDay(activity);
  }
}

ActivityNewActivityHelper::Event* ActivityNewActivityHelper::find(int activity) const {
  return activity >= kFirst && activity <= kLast ? events_[activity - kFirst].get() : nullptr;
}

void ActivityNewActivityHelper::changed(Event& event) {
  event.file.save();
  notice::UpdateNewHolidayUI.post();
}

bool ActivityNewActivityHelper::isNewDay(int activity) {
  constexpr std::array<int32_t, kBuyable> kADay = {10, 20};
  Event* event = find(activity);
  uint32_t now = DateHelper::GetWebTime();
  if (!event || isLeftOver(activity) || !Days::isOver(event->day, now)) return false;
  event->day = DateHelper::FormatToDay(now) + " 12:0:0";
  event->left = kADay;
  changed(*event);
  return true;
}

bool ActivityNewActivityHelper::isLeftOver(int activity) const {
  const Event* event = find(activity);
  if (!event || DateHelper::GetWebTime() == 0) return false;
  if (event->growth == 0 && event->resource == 0 && event->props == decltype(event->props){}) return false;
  Period period = HolidayActiveHelper::share()->periodOf(activity);
  return !period || DateHelper::DayNumber(DateHelper::StrToTime(event->day)) < period.first;
}

void ActivityNewActivityHelper::clear(int activity) {
  Event* event = find(activity);
  if (!event) return;
  event->props.fill(0);
  event->growth = event->resource = 0;
  changed(*event);
}

int ActivityNewActivityHelper::GetPropCount(int activity, int tier) const {
  const Event* event = find(activity);
  return event && tier >= 0 && tier < kTiers ? event->props[tier] : 0;
}

void ActivityNewActivityHelper::AddProp(int activity, int tier, int n) {
  Event* event = find(activity);
  if (!event || tier < 0 || tier >= kTiers || n < 1) return;
  addTo(event->props[tier], n);
  changed(*event);
}

void ActivityNewActivityHelper::SubProp(int activity, int tier, int n) {
  Event* event = find(activity);
  if (!event || tier < 0 || tier >= kTiers || n < 1) return;
  takeFrom(event->props[tier], n);
  changed(*event);
}

int ActivityNewActivityHelper::GetPropTime(int activity, int tier) const {
  const Event* event = find(activity);
  return event && tier >= 0 && tier < kBuyable ? event->left[tier] : 0;
}

void ActivityNewActivityHelper::SubGetPropTime(int activity, int tier, int n) {
  Event* event = find(activity);
  if (!event || tier < 0 || tier >= kBuyable || n < 1) return;
  takeFrom(event->left[tier], n);
  changed(*event);
}

int ActivityNewActivityHelper::GetResCount(int activity) const {
  const Event* event = find(activity);
  return event ? event->resource : 0;
}

void ActivityNewActivityHelper::AddRes(int activity, int n) {
  Event* event = find(activity);
  if (!event || n < 1) return;
  addTo(event->resource, n);
  changed(*event);
}

void ActivityNewActivityHelper::SubRes(int activity, int n) {
  Event* event = find(activity);
  if (!event || n < 1) return;
  takeFrom(event->resource, n);
  changed(*event);
}

int ActivityNewActivityHelper::GetGrowthValue(int activity) const {
  const Event* event = find(activity);
  return event ? event->growth : 0;
}

int ActivityNewActivityHelper::GetLevel(int activity) const {
  return levelOf(GetGrowthValue(activity));
}

int ActivityNewActivityHelper::AddResGrowthValue(int activity, int n) {
  Event* event = find(activity);
  if (!event) return 0;
  int before = levelOf(event->growth);
  addTo(event->growth, n);
  event->file.save();
  int level = levelOf(event->growth);
  return level > before ? m_iAwardCount[level] : 0;
}

bool ActivityNewActivityHelper::IsGetActiveTaskPrize(int activity) const {
  for (int i = 0; i < PayAwardHelper::kPrizes; ++i) {
    if (PayAwardHelper::share()->status(activity, i) == PayAwardAnswer::kDone) return true;
  }
  return false;
}
