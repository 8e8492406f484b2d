#include "sidegames/dice/GoldenFisheryHelper.h"

#include <algorithm>

#include "core/Counter.h"
#include "core/DateHelper.h"
#include "core/Days.h"
#include "core/ScriptWords.h"
#include "core/config/ReadIniHelper.h"
#include "core/saved/SavedFiles.h"
#include "engine/base/Random.h"
#include "engine/base/Scheduler.h"
#include "engine/base/Text.h"
#include "progression/tasks/ThroughTaskHelper.h"
#include "progression/vip/VipLevelHelper.h"
#include "rewards/prizes/Prizes.h"
#include "server/PanStatisticsHelper.h"
#include "server/cannons/RoomPrices.h"
#include "sidegames/dice/GoldenFisheryDialog.h"
#include "ui/Ways.h"

using engine::Random;

namespace {

constexpr int kDieFaces = 6;
constexpr int kSecondsAPoint = 300;
constexpr int kThrowExperience = 6;

enum Use { kNormalThrow = 5100, kDoubleThrow = 5101, kPreciseThrow = 5102, kTenthLevel = 5104 };

int rollDie() {
  return Random::below(kDieFaces) + 1;
}

template <size_t N>
void readNumbers(const ReadIniHelper& config, const char* key, const char* section,
                 std::array<int32_t, N>& out) {
  std::vector<int32_t> numbers = config.readSplitInt(key, section);
  std::copy_n(numbers.begin(), std::min(numbers.size(), N), out.begin());
}

}  // namespace

GoldenFisheryHelper* GoldenFisheryHelper::share() {
  static GoldenFisheryHelper* helper = nullptr;
  if (!helper) {
    helper = new GoldenFisheryHelper;
    helper->retain();
  }
  return helper;
}

void GoldenFisheryHelper::registerFeature() {
  Prizes::keep(kDicePrize, 1, [](int, int energy) { share()->addVIT(energy); });
  ScriptWords::give("dice", [](const ScriptValues&) {
    share()->setCanUseDouble();
    share()->setCanUsePrecise();
  });
  ScriptWords::give("boardexperience", [](const ScriptValues& values) {
    share()->addGoldenFisheryExp(static_cast<int>(values.number(0)));
  });
  // `give farmfish 10305 2`: the fish's id, and how many.
  ScriptWords::give("farmfish", [](const ScriptValues& values) {
    int id = static_cast<int>(values.number(0));
    for (int i = 0; i < values.number(1); ++i) share()->addFish(id, id % 100);
  });
  // `give stage 11 60`: opens it, with that many of its fish caught.
  ScriptWords::give("stage", [](const ScriptValues& values) {
    int stage = static_cast<int>(values.number(0));
    ThroughTaskHelper* tasks = ThroughTaskHelper::share();
    tasks->SetTollOpen(stage, true);
    for (int i = 0; i < values.number(1); ++i)
      tasks->addFish(stage, tasks->getThroughTaskInfo(stage)->FishType);
    notice::TollOpen.post(stage);
  });
  ScriptWords::open("GoldenFisheryDialog", [](const ScriptValues&) {
    GoldenFisheryDialog* page = GoldenFisheryDialog::create();
    Ways::toPage(page);
    return page;
  });
}

GoldenFisheryHelper::GoldenFisheryHelper() : file_(saved::kGoldenFishery, [this] { return state(); }) {
  loadBoard();
  loadState();
  addVIT(0.0f);
  engine::Scheduler::every({this, &GoldenFisheryHelper::addVIT}, 1);
}

void GoldenFisheryHelper::loadBoard() {
  RoomPrices::loadLockInfo();  // what a farm fish pays depends on a stage's cannons
  for (int scene = 0; scene < kScenes; ++scene) {
    std::vector<FishSpace::SingleFishInfo>& fish = m_vcSceneFish[scene];
    FishSpace::FishConfInfo::AnalyCfg(fish, fish, scene + 1);
  }
  ReadIniHelper config;
  config.ReadFileData("GoldenFisheryConfig.ini");
  readNumbers(config, "m_MaxFishCount", "0", m_MaxFishCount);
  readNumbers(config, "m_MaxVipFishCount", "0", m_MaxVipFishCount);
  readNumbers(config, "m_iGoldenFisheryExpInfo", "0", m_iGoldenFisheryExpInfo);
  readNumbers(config, "m_Boss_Exp", "0", m_Boss_Exp);
  for (int cell = 0; cell < kCells; ++cell) {
    std::array<int32_t, 3> prize{};
    readNumbers(config, engine::format("LevelInfo_%d", cell).c_str(), "1", prize);
    m_LevelInfo[cell] = {prize[0], prize[1], prize[2]};
  }
}

void GoldenFisheryHelper::loadState() {
  Json::Value saved = file_.load();
  m_iNowPos = std::clamp(json::number32(saved, "m_iNowPos"), 0, kCells - 1);
  m_iMoveCount = std::clamp(json::number32(saved, "m_iMoveCount"), 0, 2 * kDieFaces);
  m_iMovedCount = std::clamp(json::number32(saved, "m_iMovedCount"), 0, m_iMoveCount);
  m_bIsMoving = json::flag(saved, "m_bIsMoving");
  m_VIT = json::number32(saved, "m_VIT");
  m_lVITDate = json::number32(saved, "m_lVITDate");
  m_VITTimeCount = std::clamp(json::number32(saved, "m_VITTimeCount"), 0, kSecondsAPoint - 1);
  m_bDouble = json::flag(saved, "m_bDouble");
  m_bPrecise = json::flag(saved, "m_bPrecise");
  m_iGoldenFisheryLevel = std::clamp(json::number32(saved, "m_iGoldenFisheryLevel"), 0, kTopLevel);
  m_iGoldenFisheryExp = std::max(json::number32(saved, "m_iGoldenFisheryExp"), 0);
  m_lFishDate = json::number32(saved, "m_lFishDate");
  loadFarm(saved);
}

Json::Value GoldenFisheryHelper::state() const {
  Json::Value state;
  state["m_iNowPos"] = m_iNowPos;
  state["m_iMoveCount"] = m_iMoveCount;
  state["m_iMovedCount"] = m_iMovedCount;
  state["m_bIsMoving"] = m_bIsMoving;
  state["m_VIT"] = m_VIT;
  state["m_lVITDate"] = m_lVITDate;
  state["m_VITTimeCount"] = m_VITTimeCount;
  state["m_bDouble"] = m_bDouble;
  state["m_bPrecise"] = m_bPrecise;
  state["m_iGoldenFisheryLevel"] = m_iGoldenFisheryLevel;
  state["m_iGoldenFisheryExp"] = m_iGoldenFisheryExp;
  state["m_FishCount"] = getFishCount();
  state["m_lFishDate"] = m_lFishDate;
  Json::Value& farm = state["m_GoldenFisheryFishInfo"] = Json::Value(Json::arrayValue);
  for (const GoldenFisheryFishInfo& fish : m_GoldenFisheryFishInfo) {
    Json::Value& entry = farm.append({});
    entry["iFishID"] = fish.iFishID;
    entry["iFishMultiple"] = fish.iFishMultiple;
    entry["iGetTime"] = fish.iGetTime;
    entry["bIsGet"] = fish.bIsGet;
    entry["iFishTag"] = fish.iFishTag;
  }
  for (int32_t tag : m_iFishAniTag) state["m_iFishAniTag"].append(tag);
  return state;
}

int GoldenFisheryHelper::getMaxPos() const {
  constexpr int kCellsAStage = 10;
  constexpr int kLastThatAdds = 29;  // the last stage adds no islands
  int stage = std::min(ThroughTaskHelper::share()->GetMaxOpenTollID(), kLastThatAdds);
  int cells = kCellsAStage * (stage - ThroughTaskHelper::kFirstOfMap + 2);
  // A stage that is opened anew isn't done any more, but the ten islands around the submarine stay until it
  // has left them.
  return std::max(cells, (m_iNowPos / kCellsAStage + 1) * kCellsAStage) - 1;
}

GoldenFisheryPrizeInfo GoldenFisheryHelper::getGoldenFisheryPrizeInfoById(int cell) const {
  return cell >= 0 && cell < kCells ? m_LevelInfo[cell] : GoldenFisheryPrizeInfo{};
}

void GoldenFisheryHelper::playDice(int die, int face) {
  constexpr int kPulledToStage = 30;  // percent
  addGoldenFisheryExp(kThrowExperience);
  m_iMoveCount = 0;
  m_iMovedCount = 0;
  m_bIsMoving = true;
  if (die == kPreciseDie) {
    m_bPrecise = false;
    m_iMoveCount = std::clamp(face, 0, kDieFaces - 1) + 1;
    PanStatisticsHelper::share()->useFunction(kPreciseThrow, 1);
  } else if (die == kDoubleDie) {
    m_bDouble = false;
    m_iDoublePoint1 = rollDie();
    m_iDoublePoint2 = rollDie();
    m_iMoveCount = m_iDoublePoint1 + m_iDoublePoint2;
    PanStatisticsHelper::share()->useFunction(kDoubleThrow, 1);
  } else if (die == kNormalDie) {
    subVIT(kThrowEnergy);
    int stage = randBossPos();
    m_iMoveCount = rollDie();
    if (stage != -1 && Random::below(100) < kPulledToStage) m_iMoveCount = stage;
    PanStatisticsHelper::share()->useFunction(kNormalThrow, 1);
  }
  file_.save();
}

void GoldenFisheryHelper::getDoublePoint(int& first, int& second) const {
  first = m_iDoublePoint1;
  second = m_iDoublePoint2;
}

int GoldenFisheryHelper::randBossPos() const {
  int cell = m_iNowPos;
  for (int steps = 1; steps <= kDieFaces; ++steps) {
    cell = nextCell(cell);
    if (m_LevelInfo[cell].iPrizeStage > 0) return steps;
  }
  return -1;
}

void GoldenFisheryHelper::addMoveCount() {
  ++m_iMovedCount;
  m_iNowPos = nextCell(m_iNowPos);
}

void GoldenFisheryHelper::moveOver() {
  m_bIsMoving = false;
  file_.save();
}

void GoldenFisheryHelper::setCanUseDouble() {
  m_bDouble = true;
  file_.save();
}

void GoldenFisheryHelper::setCanUsePrecise() {
  m_bPrecise = true;
  file_.save();
}

int GoldenFisheryHelper::getMaxVIT() const {
  return VipLevelHelper::share()->getVipLevel() * 6 + 60;
}

int GoldenFisheryHelper::getVITCountDown() const {
  return kSecondsAPoint - 1 - m_VITTimeCount;
}

void GoldenFisheryHelper::addVIT(int energy) {
  addTo(m_VIT, energy);
  if (m_VIT >= getMaxVIT()) {
    m_VIT = getMaxVIT();
    m_VITTimeCount = 0;
  }
  file_.save();
  notice::GoldenFisheryAddVIT.post();
}

void GoldenFisheryHelper::addVIT(float) {
  if (initialize()) notice::GoldenFisheryNewDay.post();
  int64_t now = DateHelper::GetWebTime();
  if (m_lVITDate == 0) {
    // The player's first visit.
    m_VIT = getMaxVIT();
    m_lVITDate = static_cast<int32_t>(std::max<int64_t>(now, 1));  // 0 would mean a first visit
    return;
  }
  makeUpForAbsence(now);
  if (m_VIT >= getMaxVIT()) {
    m_VITTimeCount = 0;
  } else if (++m_VITTimeCount >= kSecondsAPoint) {
    m_VITTimeCount = 0;
    if (now != 0) m_lVITDate = static_cast<int32_t>(now);
    addVIT(1);
  }
}

// Adds the energy for the time in which the game was closed or in the background. While it runs, addVIT()
// counts the seconds.
void GoldenFisheryHelper::makeUpForAbsence(int64_t now) {
  constexpr int kCountedAnyway = 60;  // s
  int64_t away = Days::secondsSince(m_lVITDate, now, file_);
  if (away <= kCountedAnyway) return;
  m_lVITDate = static_cast<int32_t>(now);
  if (away >= kSecondsAPoint) {
    addTo(m_VIT, away / kSecondsAPoint);
    m_VIT = std::min(m_VIT, getMaxVIT());
  }
  file_.save();
}

int GoldenFisheryHelper::getGoldenFisheryMaxExpByLevel(int level) const {
  return level >= 0 && level < kTopLevel ? m_iGoldenFisheryExpInfo[level] : 0;
}

// The player rises by one level at most, however much experience he gets.
bool GoldenFisheryHelper::gainExperience(int experience) {
  addTo(m_iGoldenFisheryExp, experience);
  int needed = getGoldenFisheryMaxExpByLevel(m_iGoldenFisheryLevel);
  if (needed <= 0 || m_iGoldenFisheryExp < needed) return false;
  ++m_iGoldenFisheryLevel;
  m_iGoldenFisheryExp -= needed;
  return true;
}

void GoldenFisheryHelper::addGoldenFisheryExp(int experience) {
  constexpr int kCountedLevel = 10;
  m_bLevelUp = m_iGoldenFisheryLevel < kTopLevel && gainExperience(experience);
  if (m_bLevelUp && m_iGoldenFisheryLevel == kCountedLevel)
    PanStatisticsHelper::share()->useFunction(kTenthLevel, 1);
  file_.save();
}

void GoldenFisheryHelper::addOpenBossExp(int stage) {
  int number = stage - ThroughTaskHelper::kFirstOfMap;
  if (number < 0 || number >= kStages || m_iGoldenFisheryLevel >= kTopLevel) return;
  gainExperience(m_Boss_Exp[number]);
  file_.save();
}
