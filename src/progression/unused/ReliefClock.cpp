#include "progression/unused/ReliefClock.h"

#include <algorithm>
#include <iterator>

#include "core/DateHelper.h"
#include "core/saved/LocalDataHelper.h"
#include "core/texts/TextTools.h"
#include "engine/base/Text.h"
#include "server/ServerConfig.h"

namespace {

constexpr int kReliefsADay = 10;
constexpr int64_t kADay = 24 * 3600;  // s

bool isLaterDay(int64_t before, int64_t now) {
  return DateHelper::DayNumber(now) > DateHelper::DayNumber(before);
}

// Seconds to wait for each relief of the day; the configuration may have fewer steps.
int32_t waitFor(int number) {
  const auto& steps = ServerConfig::sharedCfg().onlineRewards;
  return number >= 1 && number <= static_cast<int>(std::size(steps)) ? steps[number - 1].time : 0;
}

std::string reliefText(const LowReceive& relief) {
  return engine::format("%d|%d|%u|%d|%d|%d", relief.cbNumber, relief.lStartTime, relief.dwWaited,
                        relief.lStampTime, relief.cbState, relief.lWaitTime);
}

bool readRelief(const std::string& text, LowReceive& relief) {
  constexpr size_t kFields = 6;
  auto fields = split(text, '|');
  if (fields.size() != kFields) return false;
  relief.cbNumber = static_cast<uint8_t>(numberAt(fields[0]));
  relief.lStartTime = std::max(numberAt(fields[1]), -1);
  relief.dwWaited = static_cast<uint32_t>(std::clamp<int64_t>(longNumberAt(fields[2]), 0, kADay));
  relief.lStampTime = std::max(numberAt(fields[3]), 0);
  relief.cbState = static_cast<uint8_t>(numberAt(fields[4]));
  relief.lWaitTime = std::max(numberAt(fields[5]), 0);
  return true;
}

}  // namespace

void ReliefClock::LoadLowReceive() {
  uint32_t now = DateHelper::GetWebTime();
  if (!readRelief(LocalDataHelper::getLowReceive(), m_LowReceive)) {
    m_LowReceive = {};
    if (now != 0) FirstReceive(now);
    return;
  }
  if (now == 0) return;
  if (m_LowReceive.lStartTime == -1) {
    m_LowReceive.lStartTime = m_LowReceive.lStampTime - static_cast<int32_t>(m_LowReceive.dwWaited);
  }
  if (isLaterDay(m_LowReceive.lStartTime, now)) {
    FirstReceive(now);
  } else {
    SynchServerTime(now);
  }
}

void ReliefClock::WriteLowReceive() {
  LocalDataHelper::setLowReceive(reliefText(m_LowReceive));
}

void ReliefClock::FirstReceive(uint32_t time) {
  m_LowReceive = {};
  m_LowReceive.cbNumber = 1;
  m_LowReceive.lStartTime = static_cast<int32_t>(time);
  m_LowReceive.lWaitTime = waitFor(1);
  WriteLowReceive();
}

void ReliefClock::SynchServerTime(uint32_t time) {
  LowReceive& relief = m_LowReceive;
  int32_t now = static_cast<int32_t>(time);
  if (relief.cbState == LowReceive::kWaiting && relief.lStartTime != 0) {
    if (relief.lStartTime == -1) {
      relief.lStartTime = now;
      if (isLaterDay(relief.lStampTime, now)) return FirstReceive(time);
    } else if (relief.lStartTime > now) {
      relief.lStartTime = now;
      relief.dwWaited = 0;
    } else {
      relief.dwWaited = static_cast<uint32_t>(now - relief.lStartTime);
    }
    if (relief.dwWaited >= static_cast<uint32_t>(relief.lWaitTime)) relief.cbState = LowReceive::kReady;
  }
  WriteLowReceive();
}

bool ReliefClock::NextLowReceive() {
  if (m_LowReceive.cbNumber >= kReliefsADay) {
    m_LowReceive.cbState = LowReceive::kAllUsed;
    WriteLowReceive();
    return false;
  }
  uint32_t now = DateHelper::GetWebTime();
  uint8_t number = static_cast<uint8_t>(m_LowReceive.cbNumber + 1);
  m_LowReceive = {};
  m_LowReceive.cbNumber = number;
  m_LowReceive.lStampTime = static_cast<int32_t>(now);
  m_LowReceive.lWaitTime = waitFor(number);
  WriteLowReceive();
  if (now != 0) SynchServerTime(now);
  return true;
}

int ReliefClock::GetLowReceiveCount() {
  return m_LowReceive.cbState == LowReceive::kAllUsed ? 0 : kReliefsADay - m_LowReceive.cbNumber;
}

void ReliefClock::receiveTimecallback(uint32_t time) {
  SynchServerTime(time);
  if (isLaterDay(m_LowReceive.lStartTime, time)) FirstReceive(time);
}

void ReliefClock::AddPassTime(int seconds) {
  if (m_LowReceive.cbState != LowReceive::kWaiting) return;
  m_LowReceive.dwWaited += static_cast<uint32_t>(seconds);
  uint32_t now = DateHelper::GetWebTime();
  if (now != 0 && m_LowReceive.dwWaited >= static_cast<uint32_t>(m_LowReceive.lWaitTime))
    SynchServerTime(now);
}
