#include "activities/holidaygift/HolidayGiftHelper.h"

#include <algorithm>

#include "core/DateHelper.h"
#include "core/Days.h"
#include "core/config/IniText.h"
#include "core/saved/SavedFiles.h"
#include "engine/base/Clock.h"
#include "engine/files/Files.h"

HolidayGiftHelper* HolidayGiftHelper::share() {
  static auto* helper = new HolidayGiftHelper;
  return helper;
}

HolidayGiftHelper::HolidayGiftHelper() : file_(saved::kHolidayGift, {{"GetGiftDate", &giftTime_}}) {
  file_.load();
  LoadHolidayCfg();
}

void HolidayGiftHelper::LoadHolidayCfg() {
  constexpr int kMost = 30;
  holidays_.clear();
  std::string text = engine::Files::read("Holiday.ini");
  for (int i = 0; i < kMost; ++i) {
    std::string section = std::to_string(i);
    auto number = [&](const char* key) { return IniText::GetValueInt(key, section, text); };
    auto words = [&](const char* key) {
      std::string value;
      IniText::GetValueStr(value, key, section, text);
      return value;
    };
    if (number("Date") == 0) return;
    holidays_.push_back({number("Date"), words("Name"), number("Score"), number("Gem"), words("Describe"),
                         words("Nextdate"), words("Nextname"), words("NextDescribe")});
  }
}

int32_t HolidayGiftHelper::GetNowTime() {
  uint32_t now = DateHelper::GetWebTime();
  if (now == 0) return 0;
  std::tm day = engine::Clock::local(now);
  return (day.tm_mon + 1) * 100 + day.tm_mday;
}

bool HolidayGiftHelper::IsHoliday() const {
  int32_t today = GetNowTime();
  return std::any_of(holidays_.begin(), holidays_.end(),
                     [today](const HolidayInfo& holiday) { return holiday.date == today; });
}

bool HolidayGiftHelper::IsHaveGet() {
  return !Days::isOver(giftTime_, DateHelper::GetWebTime());
}

void HolidayGiftHelper::SetGiftDate() {
  giftTime_ = static_cast<int32_t>(DateHelper::GetWebTime());
  file_.save();
}

HolidayInfo HolidayGiftHelper::GetHolidayInfo() const {
  HolidayInfo last;
  for (const HolidayInfo& holiday : holidays_) {
    if (holiday.date <= GetNowTime()) last = holiday;
  }
  return last;
}
