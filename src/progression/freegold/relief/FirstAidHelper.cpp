#include "progression/freegold/relief/FirstAidHelper.h"

#include <algorithm>

#include "core/DateHelper.h"
#include "core/Days.h"
#include "core/saved/SavedFiles.h"
#include "core/texts/FileString.h"
#include "core/texts/Texts.h"
#include "progression/freegold/adverts/AdvertisingHelper.h"
#include "server/player/UserScoreHelper.h"

namespace {

constexpr int64_t kPoor = 50;  // gold
constexpr int kGrantsADay = 3;
constexpr int kAllTakenText = 133;

}  // namespace

FirstAidHelper* FirstAidHelper::share() {
  static auto* helper = new FirstAidHelper;
  return helper;
}

FirstAidHelper::FirstAidHelper()
    : file_(saved::kFirstAid,
            {{"m_iReceiveCount", &m_iReceiveCount}, {"m_strReceiveDay", &m_strReceiveDay}}) {
  file_.load();
}

void FirstAidHelper::startDay() {
  if (Days::hasBegun(m_strReceiveDay, DateHelper::GetWebTime(), file_)) m_iReceiveCount = 0;
}

bool FirstAidHelper::isPoor() {
  return ownGold() <= kPoor;
}

bool FirstAidHelper::mayDouble() {
  return isDue() && AdvertisingHelper::isOn();
}

int FirstAidHelper::getCount() {
  if (DateHelper::GetWebTime() == 0) return 0;
  startDay();
  return kGrantsADay - m_iReceiveCount;
}

int FirstAidHelper::waitingTime() {
  constexpr int kSeconds[kGrantsADay + 1] = {180, 180, 90, 30};  // by the number of times left today
  return kSeconds[std::clamp(getCount(), 0, kGrantsADay)];
}

std::string FirstAidHelper::receive(int& gold) {
  gold = 0;
  if (DateHelper::GetWebTime() == 0) return FileString::getStringByID(text::kNoTime);
  startDay();
  if (m_iReceiveCount >= kGrantsADay) return FileString::getStringByID(kAllTakenText);
  ++m_iReceiveCount;
  gold = kGold;
  file_.save();
  return "";
}
