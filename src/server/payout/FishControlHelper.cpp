#include "server/payout/FishControlHelper.h"

#include <algorithm>

#include "core/DateHelper.h"
#include "core/Days.h"
#include "core/config/IniStore.h"
#include "core/saved/Json.h"
#include "engine/base/Random.h"
#include "server/Notices.h"
#include "server/player/UserClassHelper.h"
#include "server/player/UserScoreStatus.h"
#include "server/player/VipLevels.h"

namespace {

constexpr const char* kConfigFile = "FishControl.ini";

// The rate of a new player whose points are used up.
constexpr float kNewPlayerRate = 0.85f;

constexpr int32_t kMostPoints = 100;

using ControlBlock = FishControlHelper::ControlBlock;

constexpr struct {
  const char* name;
  int32_t ControlBlock::* value;
} kKeys[] = {
    {"SysRate", &ControlBlock::SysRate},
    {"Count", &ControlBlock::Count},
    {"AddControlRate", &ControlBlock::AddControlRate},
    {"SubControlRate", &ControlBlock::SubControlRate},
    {"OpenMinGold", &ControlBlock::OpenMinGold},
    {"OpenMaxGold", &ControlBlock::OpenMaxGold},
    {"CloseMinGold", &ControlBlock::CloseMinGold},
    {"CloseMaxGold", &ControlBlock::CloseMaxGold},
    {"PayGive", &ControlBlock::PayGive},
    {"OneGiveRate", &ControlBlock::OneGiveRate},
    {"OpenMinRate", &ControlBlock::OpenMinRate},
    {"OpenMaxRate", &ControlBlock::OpenMaxRate},
};

// Help for a player who has grown rich too fast (an "accident"): it begins when his gold has fallen to `open`
// and ends when it has risen to `close`, both in per cent of what he had then.
constexpr struct {
  int open;
  int close;
} kAccidentPoints[] = {{50, 80}, {30, 60}, {10, 40}};

constexpr int64_t kMostGold = UserScoreStatus::kMost;

int64_t partOf(int64_t gold, int percent) {
  return static_cast<int64_t>(
      std::clamp(static_cast<double>(gold) * percent / 100, -1.0 * kMostGold, 1.0 * kMostGold));
}

int64_t goldIn(const Json::Value& state, const char* key) {
  return std::clamp(json::number(state, key), -kMostGold, kMostGold);
}

// A random number from `least` to just below `most`.
int32_t between(int32_t least, int32_t most) {
  return least + engine::Random::below(int64_t{most} - least);
}

ControlBlock readBlock(const std::string& section) {
  ControlBlock block;
  for (const auto& key : kKeys) GetValueConf(block.*key.value, key.name, kConfigFile, section);
  block.Count = std::min(block.Count, kMostPoints);
  return block;
}

}  // namespace

FishControlHelper* FishControlHelper::share() {
  if (!g_pFishControlHelper) new FishControlHelper;
  return g_pFishControlHelper;
}

FishControlHelper::FishControlHelper() {
  g_pFishControlHelper = this;
  retain();
  load();
}

void FishControlHelper::init(ServerConfig*) {
  if (Days::hasBegun(m_strDay, DateHelper::GetWebTime(), file_)) updateControl();
}

float FishControlHelper::getRate(int64_t score) {
  while (true) {
    if (!m_bAccident) checkAccident(score);
    if (m_bAccident && points_.empty()) m_bAccident = false;
    const ControlBlock& block = getControlConfig();
    float base = 1 - block.SysRate / 100.0f;
    float helped = base + block.AddControlRate / 100.0f;
    if (points_.empty()) return &block == &blocks_[UserClassHelper::kNewPlayer] ? kNewPlayerRate : base;

    ControlPoint& point = points_.front();
    if (point.bOpen) {
      if (score < point.iCloseScore) return helped;
      m_iNowGold += point.iOpenScore - point.iCloseScore;
      dropPoint();
      return base;
    }
    if (score > point.iOpenScore) return base - block.SubControlRate / 100.0f;
    if (point.iOpenScore != point.iCloseScore) {
      openPoint();
      return helped;
    }
    dropPoint();  // a point without help: the next one decides this roll
  }
}

void FishControlHelper::openPoint() {
  points_.front().bOpen = true;
  if (m_iMoney >= 1) {
    m_bIsNewSkill = true;
    notice::GetNewSkill.post();
  }
  save();
}

void FishControlHelper::setIsNewSkill(bool isNew) {
  m_bIsNewSkill = isNew;
  save();
}

void FishControlHelper::dropPoint() {
  points_.erase(points_.begin());
  save();
}

void FishControlHelper::payFinish(int money, int64_t score) {
  if (money == 0) return;
  m_bAccident = false;
  m_iAccidentScoreDynamic = 2 * score;
  if (m_iMoney == 0) m_iNowGold = m_iNextGold = 0;
  m_iMoney += money;
  const ControlBlock& block = getControlConfig();
  int64_t back = partOf(int64_t{VipLevels::kGoldForMoney} * money, block.PayGive);
  m_iNowGold += m_iNextGold + 2 * back;
  m_iNextGold = back;
  spread(m_iNowGold, score, block);
  save();
}

// Draws new points, which together let the player win back `gold`. The highest one comes first.
void FishControlHelper::spread(int64_t gold, int64_t score, const ControlBlock& block) {
  std::vector<int64_t> opens;
  for (int i = 0; i < block.Count; ++i) {
    opens.push_back(partOf(score, between(block.OpenMinRate, block.OpenMaxRate)));
  }
  std::sort(opens.rbegin(), opens.rend());
  points_.clear();
  for (size_t i = 0; i < opens.size(); ++i) {
    int64_t left = static_cast<int64_t>(opens.size() - i);
    int64_t step = gold;
    if (left > 1 && i == 0) {
      step = partOf(gold, engine::Random::below(block.OneGiveRate));
    } else if (left > 1) {
      step = static_cast<int64_t>(engine::Random::next() / 2147483648.0 * 2 * (gold / left));
    }
    points_.push_back({false, opens[i], opens[i] + step});
    gold -= step;
  }
}

void FishControlHelper::checkAccident(int64_t score) {
  if (score <= int64_t{AccidentScore} + m_iAccidentScoreDynamic) return;
  if (!Days::hasBegun(m_strAccidentDay, DateHelper::now(), file_)) return;
  m_bAccident = true;
  m_iNowGold = m_iNextGold = 0;
  points_.clear();
  for (auto [open, close] : kAccidentPoints) {
    points_.push_back({false, partOf(score, open), partOf(score, close)});
  }
  if (NormalRate >= 1) points_.push_back({false, partOf(score, NormalRate), partOf(score, NormalRate)});
  save();
}

void FishControlHelper::updateControl() {
  if (m_bAccident) points_.clear();
  m_bAccident = false;
  if (!isPayUser()) drawPoints(getControlConfig());
  save();
}

void FishControlHelper::drawPoints(const ControlBlock& block) {
  m_iNowGold = m_iNextGold = 0;
  points_.clear();
  for (int i = 0; i < block.Count; ++i) {
    int64_t open = between(block.OpenMinGold, block.OpenMaxGold);
    int64_t close = between(block.CloseMinGold, block.CloseMaxGold);
    points_.push_back({false, open, close});
    m_iNowGold += close - open;
    if (i == 0) m_iAccidentScoreDynamic = 2 * close;
  }
  if (points_.empty()) return;
  int64_t end = partOf(points_.back().iCloseScore, StopControl);
  points_.push_back({false, end, end});
}

const FishControlHelper::ControlBlock& FishControlHelper::getControlConfig() const {
  return m_bAccident ? accident_ : blocks_[UserClassHelper::share()->getTypeBySum()];
}

bool FishControlHelper::isPayUser() const {
  using enum UserClassHelper::Class;
  UserClassHelper::Class type = UserClassHelper::share()->getTypeBySum();
  return type == kPaysLittle || type == kPaysMuch || type == kSlowAndPays;
}

void FishControlHelper::load() {
  Json::Value state = json::loadState(file_.name());
  m_bIsNewSkill = json::flag(state, "m_bIsNewSkill");
  m_iMoney = goldIn(state, "m_iMoney");
  m_iNowGold = goldIn(state, "m_iNowGold");
  m_iNextGold = goldIn(state, "m_iNextGold");
  m_strDay = json::text(state, "m_strDay");
  m_iAccidentScoreDynamic = goldIn(state, "m_iAccidentScoreDynamic");
  m_strAccidentDay = json::text(state, "m_strAccidentDay");
  points_.clear();
  for (const Json::Value& point : json::list(state, "ControlPoint")) {
    points_.push_back(
        {json::flag(point, "bOpen"), goldIn(point, "iOpenScore"), goldIn(point, "iCloseScore")});
  }
  loadConfig();
}

void FishControlHelper::loadConfig() {
  ClearConfInfo(kConfigFile);
  for (size_t i = 0; i < blocks_.size(); ++i) blocks_[i] = readBlock(std::to_string(i));
  ControlBlock accident = readBlock("Accident");
  accident_ = {.SysRate = accident.SysRate,
               .AddControlRate = accident.AddControlRate,
               .SubControlRate = accident.SubControlRate};
  GetValueConf(NormalRate, "NormalRate", kConfigFile, "Accident");
  GetValueConf(StopControl, "StopControl", kConfigFile, "NEW_CONFIG");
  GetValueConf(AccidentScore, "AccidentScore", kConfigFile, "NEW_CONFIG");
}

void FishControlHelper::save() {
  file_.save();
}

Json::Value FishControlHelper::state() const {
  Json::Value state;
  state["m_bIsNewSkill"] = m_bIsNewSkill;
  state["m_iMoney"] = Json::Int64{m_iMoney};
  state["m_iNowGold"] = Json::Int64{m_iNowGold};
  state["m_iNextGold"] = Json::Int64{m_iNextGold};
  state["m_strDay"] = m_strDay;
  state["m_bAccident"] = m_bAccident;
  state["m_iAccidentScoreDynamic"] = Json::Int64{m_iAccidentScoreDynamic};
  state["m_strAccidentDay"] = m_strAccidentDay;
  Json::Value& points = state["ControlPoint"] = Json::arrayValue;
  for (const ControlPoint& point : points_) {
    Json::Value entry;
    entry["bOpen"] = point.bOpen;
    entry["iOpenScore"] = Json::Int64{point.iOpenScore};
    entry["iCloseScore"] = Json::Int64{point.iCloseScore};
    points.append(entry);
  }
  return state;
}
