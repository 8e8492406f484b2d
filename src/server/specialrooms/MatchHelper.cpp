#include "server/specialrooms/MatchHelper.h"

#include <algorithm>

#include "core/Counter.h"
#include "core/saved/Json.h"
#include "core/saved/SavedFiles.h"
#include "engine/base/Clock.h"
#include "engine/base/Scheduler.h"
#include "server/Notices.h"
#include "server/player/VipLevels.h"

namespace {

constexpr int kBullets = 600;
constexpr int kSeconds = 180;
constexpr int kWinnersCut = 10;  // per cent of a prize that are kept back

// By room: at each of these values of `buffer_` the player's odds get worse.
constexpr int kBufferSteps[MatchHelper::kRooms][4] = {
    {-16000, 8000, 16000, 24000},
    {-100000, 40000, 100000, 160000},
    {-900000, 400000, 900000, 1400000},
    {-8000000, 4000000, 8000000, 12000000},
};
constexpr float kRates[] = {1.18f, 1.08f, 0.98f, 0.93f, 0.88f};

// High VIP levels earn more feat points, in tenths.
int featTenths(int vipLevel) {
  switch (vipLevel) {
    case 7:
      return 11;
    case 8:
      return 12;
    case 9:
      return 13;
    case 10:
      return 15;
    default:
      return 10;
  }
}

bool isSeat(int seat) {
  return seat >= 0 && seat < MatchHelper::kSeats;
}

}  // namespace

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
    g_pMatchHelper->load();
  }
  return g_pMatchHelper;
}

MatchHelper::MatchHelper() {
  engine::Scheduler::every({this, &MatchHelper::OnTimer}, 1);
}

void MatchHelper::init() {
  started_ = ended_ = enrolled_ = false;
  bullets_.fill(kBullets);
  scores_.fill(0);
  ready_.fill(false);
  setTime(kSeconds);
}

void MatchHelper::ready(int seat) {
  if (!isSeat(seat)) return;
  ready_[seat] = true;
  notice::MatchAddPlayer.post();
  if (getReadyCount() < kSeats || started_) return;
  notice::MatchStart.post();
  start();
}

void MatchHelper::OnTimer(float) {
  if (!started_) return;
  if (time_ >= 1) {
    --time_;
    notice::MatchTime.post();
  }
  if (time_ == 0) matchStop();
}

void MatchHelper::matchStop() {
  if (!started_) return;
  started_ = false;
  ended_ = true;
  notice::MatchStop.post();
}

bool MatchHelper::takePrize() {
  if (!enrolled_ || !ended_) return false;
  enrolled_ = ended_ = false;
  return true;
}

int MatchHelper::getBulletCount(int seat) const {
  return isSeat(seat) ? bullets_[seat] : -1;
}

int MatchHelper::getScore(int seat) const {
  return isSeat(seat) ? scores_[seat] : -1;
}

void MatchHelper::subBullet(int seat, int count) {
  if (!isSeat(seat)) return;
  bullets_[seat] -= count;
  if (isGameEnd()) notice::MatchBulletEmpty.post();
}

void MatchHelper::addScore(int seat, int64_t value) {
  if (isSeat(seat)) addTo(scores_[seat], value);
}

bool MatchHelper::isGameEnd() const {
  return std::all_of(bullets_.begin(), bullets_.end(), [](int left) { return left == 0; });
}

int MatchHelper::getReadyCount() const {
  return static_cast<int>(std::count(ready_.begin(), ready_.end(), true));
}

void MatchHelper::getRank(MatchRankInfo (&ranks)[kSeats]) const {
  for (int seat = 0; seat < kSeats; ++seat) ranks[seat] = {scores_[seat], seat};
  std::stable_sort(std::begin(ranks), std::end(ranks),
                   [](const MatchRankInfo& a, const MatchRankInfo& b) { return a.score > b.score; });
}

bool MatchHelper::getResult(int& rank, int64_t& prize, int& cut, int& feat) const {
  if (started_) return false;
  MatchRankInfo ranks[kSeats];
  getRank(ranks);
  rank = 1;
  while (rank < kSeats && ranks[rank - 1].seat != ownSeat_) ++rank;
  prize = 0;
  cut = 0;
  feat = 0;
  const MatchEnrollInfo* room = getEnrollInfo(room_);
  if (!room || rank > 2) return true;
  prize = rank == 1 ? room->firstPrize : room->secondPrize;
  cut = kWinnersCut;
  feat = (rank == 1 ? room->firstFeat : room->secondFeat) * featTenths(VipLevels::own()) / 10;
  return true;
}

const MatchEnrollInfo* MatchHelper::getEnrollInfo(int room) {
  return room >= 1 && room <= kRooms ? &g_sEnrollInfo[room - 1] : nullptr;
}

float MatchHelper::getRate() const {
  if (!inMatchRoom()) return 0;
  const auto& steps = kBufferSteps[room_ - 1];
  return kRates[std::upper_bound(std::begin(steps), std::end(steps), buffer_[room_ - 1]) - std::begin(steps)];
}

void MatchHelper::addBuffer(int value) {
  if (!inMatchRoom()) return;
  addTo(buffer_[room_ - 1], value);
  save();
}

void MatchHelper::subBuffer(int value) {
  if (!inMatchRoom()) return;
  addTo(buffer_[room_ - 1], -int64_t{value} * 9 / 10);
  save();
}

int MatchHelper::getSystemSecond() {
  return static_cast<int>(engine::Clock::now().seconds);
}

void MatchHelper::load() {
  Json::Value state = json::loadState(saved::kMatchInfo);
  const Json::Value& buffers = json::list(state, "m_iBuffer");
  for (int i = 0; i < kRooms && i < static_cast<int>(buffers.size()); ++i) {
    if (buffers[i].isInt()) buffer_[i] = buffers[i].asInt();
  }
}

void MatchHelper::save() {
  json::saveState(saved::kMatchInfo, [this] {
    Json::Value state;
    for (int buffer : buffer_) state["m_iBuffer"].append(buffer);
    return state;
  });
}
