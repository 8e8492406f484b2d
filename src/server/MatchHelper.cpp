#include "server/MatchHelper.h"

#include <algorithm>

#include "engine/base/Clock.h"

MatchHelper* MatchHelper::g_pMatchHelper = nullptr;

const std::array<MatchEnrollInfo, MatchHelper::kRooms> MatchHelper::g_sEnrollInfo{{
    {2000, 6000, 2000, 30, 10},
    {10000, 30000, 10000, 60, 30},
    {100000, 300000, 100000, 90, 60},
    {1000000, 3000000, 1000000, 120, 90},
}};

MatchHelper* MatchHelper::share() {
  if (!g_pMatchHelper) {
    g_pMatchHelper = new MatchHelper;
    g_pMatchHelper->retain();
  }
  return g_pMatchHelper;
}

MatchHelper::MatchHelper() = default;
void MatchHelper::init() {}
void MatchHelper::ready(int) {}
void MatchHelper::matchStop() {
  started_ = false;
}
void MatchHelper::OnTimer(float) {}
int MatchHelper::getBulletCount(int) const {
  return 0;
}
int MatchHelper::getScore(int) const {
  return 0;
}
void MatchHelper::subBullet(int, int) {}
void MatchHelper::addScore(int, int64_t) {}
bool MatchHelper::isGameEnd() const {
  return false;
}
int MatchHelper::getReadyCount() const {
  return 0;
}
void MatchHelper::getRank(MatchRankInfo (&)[kSeats]) const {}
bool MatchHelper::getResult(int&, int64_t&, int&, int&) const {
  return false;
}
const MatchEnrollInfo* MatchHelper::getEnrollInfo(int room) {
  return room >= 1 && room <= kRooms ? &g_sEnrollInfo[room - 1] : nullptr;
}
float MatchHelper::getRate() const {
  return 0;
}
void MatchHelper::addBuffer(int) {}
void MatchHelper::subBuffer(int) {}
int MatchHelper::getSystemSecond() {
  return static_cast<int>(engine::Clock::now().seconds);
}
void MatchHelper::load() {}
void MatchHelper::save() {}
