#include "GameView/SmallGame/ox/GameHOxHelper.h"

#include <algorithm>

#include "GameView/SmallGame/ox/OxRound.h"
#include "core/DateHelper.h"
#include "core/saved/SavedFiles.h"
#include "engine/base/Clock.h"
#include "engine/base/Random.h"
#include "server/Requests.h"
#include "server/Talk.h"

using engine::Random;

namespace {

constexpr int kRoundTime = 35;  // s

// The crowd by the hour of the day.
struct Crowd {
  int fromHour;
  int fewest, most;       // players
  int stake, stakeSteps;  // gold on an area: stake + 10000 * (0 to stakeSteps - 1)
};
constexpr Crowd kCrowds[] = {
    {20, 250, 300, 2000000, 101}, {18, 200, 250, 1500000, 51}, {12, 150, 200, 1000000, 51},
    {3, 100, 150, 500000, 51},    {0, 150, 200, 1000000, 51},
};

// Null while the network time isn't known.
const Crowd* crowdNow() {
  uint32_t now = DateHelper::GetWebTime();
  if (now == 0) return nullptr;
  int hour = engine::Clock::local(now).tm_hour;
  return std::find_if(std::begin(kCrowds), std::end(kCrowds),
                      [hour](const Crowd& crowd) { return hour >= crowd.fromHour; });
}

int32_t clamped(int64_t gold) {
  return static_cast<int32_t>(std::clamp<int64_t>(gold, INT32_MIN, INT32_MAX));
}

bool isResult(int code) {
  constexpr int kAllLost = 1111;
  if (code < kAllLost || code >= 10000) return false;
  for (int rest = code - kAllLost, i = 0; i < GameHOxHelper::kAreas; ++i, rest /= 10) {
    if (rest % 10 > 1) return false;
  }
  return true;
}

}  // namespace

GameHOxHelper* GameHOxHelper::share() {
  static auto* only = new GameHOxHelper;
  return only;
}

void GameHOxHelper::registerFeature() {
  Requests::lobby().answer<OxStakes>([](const OxStakes& stakes) {
    if (auto result = playOxRound(stakes)) tell(*result);
  });
}

GameHOxHelper::GameHOxHelper() : file_(saved::kGameHox, [this] { return state(); }) {
  load();
}

void GameHOxHelper::load() {
  constexpr int kLeastShown = 2000000;
  Json::Value saved = json::loadState(file_.name());
  m_iGameSendControl = json::number32(saved, "m_iGameSendControl");
  m_iGoldSendControl = json::number32(saved, "m_iGoldSendControl");
  m_iShamGoldControl = json::number32(saved, "m_iShamGoldControl", kLeastShown + Random::below(301) * 10000);
  m_iComeGameTime = json::number32(saved, "m_iComeGameTime");
  json::readRow(saved, "m_iResult", m_iResult, "iResult");
  for (int32_t& code : m_iResult) {
    if (!isResult(code)) code = 0;
  }
}

Json::Value GameHOxHelper::state() const {
  Json::Value state;
  state["m_iGameSendControl"] = m_iGameSendControl;
  state["m_iGoldSendControl"] = m_iGoldSendControl;
  state["m_iShamGoldControl"] = m_iShamGoldControl;
  state["m_iComeGameTime"] = m_iComeGameTime;
  state["m_iResult"] = json::row(m_iResult, "iResult");
  return state;
}

void GameHOxHelper::change(int32_t& pool, int64_t delta) {
  pool = clamped(pool + delta);
  file_.save();
}

void GameHOxHelper::enter() {
  if (DateHelper::GetWebTime() == 0) return;
  CheckRandGold();
  CheckRandResult();
}

void GameHOxHelper::CheckRandGold() {
  if (DateHelper::GetWebTime() - int64_t{m_iComeGameTime} <= kRoundTime) return;
  m_iShamGoldControl =
      clamped(m_iShamGoldControl + int64_t{m_iShamGoldControl} * (10 + Random::below(11)) / 100);
}

void GameHOxHelper::CheckRandResult() {
  int64_t now = DateHelper::GetWebTime();
  int64_t missed = (now - m_iComeGameTime - 1) / kRoundTime;
  if (missed <= 0) return;
  for (int round = 0; round < std::min<int64_t>(missed, kRounds); ++round) {
    int code = 0;
    for (int area = 0; area < kAreas; ++area) code = code * 10 + 1 + Random::below(2);
    SetResult(code, false);
  }
  m_iComeGameTime = static_cast<int32_t>(now);
}

void GameHOxHelper::SetResult(int code, bool stamp) {
  std::rotate(m_iResult.begin(), m_iResult.begin() + 1, m_iResult.end());
  m_iResult.back() = code;
  if (stamp) m_iComeGameTime = static_cast<int32_t>(DateHelper::GetWebTime());
  file_.save();
}

int GameHOxHelper::GetResult(int index) const {
  return index >= 0 && index < kRounds ? m_iResult[index] : 0;
}

int GameHOxHelper::GetRandOtherPlayer() {
  const Crowd* crowd = crowdNow();
  if (!crowd) return others_;
  if (others_ == 0) return others_ = crowd->fewest + Random::below(51);
  int step = 1 + Random::below(3);
  bool leave = others_ + step > crowd->most || (others_ - step >= crowd->fewest && Random::next() % 2 == 1);
  return others_ += leave ? -step : step;
}

int GameHOxHelper::GetRandStakeScore() const {
  const Crowd* crowd = crowdNow();
  return crowd ? crowd->stake + Random::below(crowd->stakeSteps) * 10000 : 0;
}
