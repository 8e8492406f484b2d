#include "progression/FirstAidHelper.h"

#include "core/DateHelper.h"
#include "core/FileString.h"
#include "core/Json.h"

namespace {

constexpr int kGrantsADay = 3;
constexpr int kGold = 1000;
constexpr int kDateUnknownText = 132;
constexpr int kAllTakenText = 133;

}  // namespace

FirstAidHelper* FirstAidHelper::share() {
  static FirstAidHelper* helper = nullptr;
  if (!helper) {
    helper = new FirstAidHelper;
    helper->load();
  }
  return helper;
}

FirstAidHelper::FirstAidHelper() : file_("FirstAid.dat", [this] { return state(); }) {}

void FirstAidHelper::load() {
  Json::Value saved = file_.load();
  m_iReceiveCount = json::number32(saved, "m_iReceiveCount");
  m_strReceiveDay = json::text(saved, "m_strReceiveDay");
}

Json::Value FirstAidHelper::state() const {
  Json::Value state;
  state["m_iReceiveCount"] = m_iReceiveCount;
  state["m_strReceiveDay"] = m_strReceiveDay;
  return state;
}

void FirstAidHelper::startDay() {
  std::string today = DateHelper::GetDay();
  if (m_strReceiveDay == today) return;
  m_strReceiveDay = today;
  m_iReceiveCount = 0;
}

int FirstAidHelper::getCount() {
  if (DateHelper::GetWebTime() == 0) return 0;
  startDay();
  return kGrantsADay - m_iReceiveCount;
}

std::string FirstAidHelper::receive(int& gold) {
  gold = 0;
  if (DateHelper::GetWebTime() == 0) return FileString::getStringByID(kDateUnknownText);
  startDay();
  if (m_iReceiveCount >= kGrantsADay) return FileString::getStringByID(kAllTakenText);
  ++m_iReceiveCount;
  gold = kGold;
  file_.save();
  return "";
}
