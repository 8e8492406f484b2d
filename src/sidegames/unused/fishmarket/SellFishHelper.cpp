#include "sidegames/unused/fishmarket/SellFishHelper.h"

#include <algorithm>
#include <ctime>
#include <vector>

#include "core/Counter.h"
#include "core/DateHelper.h"
#include "core/saved/SavedFiles.h"
#include "engine/base/Clock.h"
#include "engine/base/Log.h"
#include "engine/base/Random.h"
#include "engine/base/Scheduler.h"
#include "engine/base/Text.h"
#include "server/player/VipLevels.h"

using engine::Random;

namespace {

constexpr int kPrices[SellFishHelper::kKinds] = {5, 10, 25, 50, 70, 90};
constexpr int kSpecialMinutes = 5;
// How many fish an hour's offer covers, by VIP level.
constexpr int kSpecialNums[VipLevels::kHighest + 1] = {20,   100,  200,   400,   800,  1600,
                                                       3200, 6400, 12800, 25600, 52100};
constexpr int kFirstFish = 5;  // a new player starts with one fish of this kind

bool isKind(int kind) {
  return kind >= 0 && kind < SellFishHelper::kKinds;
}

std::string fishKey(int kind) {
  return engine::format("iFishNum%d", kind);
}

bool isSameHour(int64_t a, int64_t b) {
  return DateHelper::CheckSameDate(a, b) &&
         engine::Clock::local(a).tm_hour == engine::Clock::local(b).tm_hour;
}

}  // namespace

SellFishHelper* SellFishHelper::share() {
  static SellFishHelper* helper = nullptr;
  if (!helper) {
    helper = new SellFishHelper;
    helper->retain();
  }
  return helper;
}

SellFishHelper::SellFishHelper() : file_(saved::kSellFish, [this] { return state(); }) {
  load();
  engine::Scheduler::every({this, &SellFishHelper::OnTimer}, 1);
}

void SellFishHelper::load() {
  Json::Value saved = file_.load();
  if (!saved.isObject()) {
    addFish(kFirstFish, 1);
    return;
  }
  for (int kind = 0; kind < kKinds; ++kind)
    info_.iFishNum[kind] = json::number32(saved, fishKey(kind).c_str());
  info_.iShayuNum = json::number32(saved, "iShayuNum");
  info_.dwTime = json::number(saved, "dwTime");
  info_.iSpecialType = std::min(json::number32(saved, "iSpecialType"), kKinds - 1);
  info_.iSpecialNum = json::number32(saved, "iSpecialNum");
  m_uParityScore = json::number(saved, "m_uParityScore");
  m_uSpecialScore = json::number(saved, "m_uSpecialScore");
}

Json::Value SellFishHelper::state() const {
  Json::Value state;
  for (int kind = 0; kind < kKinds; ++kind) state[fishKey(kind)] = info_.iFishNum[kind];
  state["iShayuNum"] = info_.iShayuNum;
  state["dwTime"] = info_.dwTime;
  state["iSpecialType"] = info_.iSpecialType;
  state["iSpecialNum"] = info_.iSpecialNum;
  state["m_uParityScore"] = m_uParityScore;
  state["m_uSpecialScore"] = m_uSpecialScore;
  return state;
}

void SellFishHelper::OnTimer(float) {
  GetFishInfo();
}

const SellFishInfo& SellFishHelper::GetFishInfo() {
  int64_t now = DateHelper::GetWebTime();
  info_.isTimeKnown = now != 0;
  if (!info_.isTimeKnown) return info_;
  std::tm time = engine::Clock::local(now);
  info_.isSpecialOpen = time.tm_min < kSpecialMinutes;
  int changesAt = info_.isSpecialOpen ? kSpecialMinutes : 60;
  info_.countdown = 60 * (changesAt - time.tm_min) - time.tm_sec;
  bool isNewHour = info_.dwTime == 0 || !isSameHour(info_.dwTime, now);
  info_.dwTime = now;
  if (isNewHour) renewOffer();
  return info_;
}

void SellFishHelper::renewOffer() {
  info_.iSpecialType = Random::below(kKinds);
  info_.iSpecialNum = kSpecialNums[VipLevels::own()];
  file_.save();
}

int SellFishHelper::getFishPrice(int kind) {
  return isKind(kind) ? kPrices[kind] : 0;
}

void SellFishHelper::addFish(int kind, int n) {
  if (!isKind(kind) || n < 1) return;
  addTo(info_.iFishNum[kind], n);
  file_.save();
}

int64_t SellFishHelper::subFish(int kind, int n, bool special) {
  GetFishInfo();
  if (!isKind(kind) || n < 1 || info_.iFishNum[kind] < n) {
    engine::Log::warning("iFishNum error");
    return 0;
  }
  if (special && !takeFromOffer(kind, n)) {
    engine::Log::warning("sell error");
    return 0;
  }
  info_.iFishNum[kind] -= n;
  int64_t gold = int64_t{n} * getFishPrice(kind) * (special ? 2 : 1);
  addTo(special ? m_uSpecialScore : m_uParityScore, gold);
  file_.save();
  return gold;
}

bool SellFishHelper::takeFromOffer(int kind, int n) {
  if (!info_.isSpecialOpen || kind != info_.iSpecialType || info_.iSpecialNum < n) return false;
  info_.iSpecialNum -= n;
  return true;
}

int SellFishHelper::randFishType() const {
  std::vector<int> held;
  for (int kind = 0; kind < kKinds; ++kind) {
    if (info_.iFishNum[kind] > 0) held.push_back(kind);
  }
  return held.empty() ? Random::below(kKinds) : held[Random::below(static_cast<int64_t>(held.size()))];
}

int SellFishHelper::getMakeNeed() const {
  int missing = 0;  // gold
  for (int kind = 0; kind < kKinds; ++kind) {
    if (info_.iFishNum[kind] < 1) missing += kPrices[kind];
  }
  return 2 * (missing / 5);
}

int SellFishHelper::make() {
  for (int32_t& fish : info_.iFishNum) takeFrom(fish, 1);
  addTo(info_.iShayuNum, 1);
  file_.save();
  return 1;
}

int SellFishHelper::allMake() {
  int sets = *std::min_element(info_.iFishNum.begin(), info_.iFishNum.end());
  for (int32_t& fish : info_.iFishNum) fish -= sets;
  addTo(info_.iShayuNum, sets);
  file_.save();
  return sets;
}

int64_t SellFishHelper::subShayu(int n) {
  if (n < 1 || info_.iShayuNum < n) return 0;
  info_.iShayuNum -= n;
  file_.save();
  return int64_t{n} * kSharkPrice;
}
