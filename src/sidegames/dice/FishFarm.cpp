// The farm of the dice board: its fish, and what they pay.
#include <algorithm>

#include "core/DateHelper.h"
#include "core/Days.h"
#include "progression/tasks/ThroughTaskHelper.h"
#include "progression/vip/VipLevelHelper.h"
#include "server/FishesManageServer.h"
#include "server/PanStatisticsHelper.h"
#include "server/cannons/RoomPrices.h"
#include "sidegames/dice/GoldenFisheryHelper.h"

namespace {

constexpr int kFirstTag = 1500;

}  // namespace

void GoldenFisheryHelper::loadFarm(const Json::Value& saved) {
  auto isTag = [](int tag) { return tag >= kFirstTag && tag < kFirstTag + kTags; };
  for (const Json::Value& entry : json::list(saved, "m_GoldenFisheryFishInfo")) {
    GoldenFisheryFishInfo fish;
    fish.iFishID = json::number32(entry, "iFishID");
    fish.iFishMultiple = json::number32(entry, "iFishMultiple");
    fish.iGetTime = json::number32(entry, "iGetTime");
    fish.bIsGet = json::flag(entry, "bIsGet");
    int tag = json::number32(entry, "iFishTag");
    if (isTag(tag)) fish.iFishTag = tag;
    m_GoldenFisheryFishInfo.push_back(fish);
  }
  // A tag is taken as long as a fish has it.
  for (const GoldenFisheryFishInfo& fish : m_GoldenFisheryFishInfo) {
    if (fish.iFishTag != 0) m_iFishAniTag[fish.iFishTag - kFirstTag] = fish.iFishTag;
  }
}

bool GoldenFisheryHelper::initialize() {
  if (!Days::hasBegun(m_lFishDate, DateHelper::GetWebTime(), file_)) return false;
  for (GoldenFisheryFishInfo& fish : m_GoldenFisheryFishInfo) fish.bIsGet = false;
  return true;
}

int GoldenFisheryHelper::getMaxFishCount() const {
  int vip = std::clamp<int>(VipLevelHelper::share()->getVipLevel(), 0, kVipLevels - 1);
  return m_MaxVipFishCount[vip] + m_MaxFishCount[std::min(m_iGoldenFisheryLevel, kTopLevel - 1)];
}

bool GoldenFisheryHelper::hasFarmGrown() const {
  int now = std::min(m_iGoldenFisheryLevel, kTopLevel - 1);
  return now > 0 && m_MaxFishCount[now] > m_MaxFishCount[std::min(m_iGoldenFisheryLevel - 1, kTopLevel - 1)];
}

int GoldenFisheryHelper::addFish(int id, int multiple) {
  if (getFishCount() >= getMaxFishCount()) return 0;
  int tag = getFishAniNewTag();
  m_GoldenFisheryFishInfo.push_back({id, multiple, 0, false, tag});
  file_.save();
  notice::GoldenFisheryAddVIT.post();
  return tag;
}

int GoldenFisheryHelper::getFishAniNewTag() {
  auto slot = std::find(m_iFishAniTag.begin(), m_iFishAniTag.end(), 0);
  if (slot == m_iFishAniTag.end()) return 0;
  *slot = kFirstTag + static_cast<int>(slot - m_iFishAniTag.begin());
  return *slot;
}

void GoldenFisheryHelper::removeFishAniTag(int tag) {
  std::replace(m_iFishAniTag.begin(), m_iFishAniTag.end(), tag, 0);
}

// A fish is worth more the further the player has come.
int GoldenFisheryHelper::payOf(const GoldenFisheryFishInfo& fish) const {
  int stage = ThroughTaskHelper::share()->GetMaxOpenTollID();
  const LockScene* scene = stage < ThroughTaskHelper::kFirstOfMap
                               ? nullptr
                               : RoomPrices::getTollChest(static_cast<uint8_t>(stage));
  return fish.iFishMultiple * (scene ? scene->minCannon : 1);
}

int GoldenFisheryHelper::collect(int fish) {
  GoldenFisheryFishInfo& entry = m_GoldenFisheryFishInfo[fish];
  int gold = payOf(entry);
  entry.bIsGet = true;
  ++entry.iGetTime;
  FishSpace::FishesManageServer::share(true)->UpdateServerScore(gold, true);
  if (entry.iGetTime >= kFishPays) removeFish(fish);
  return gold;
}

void GoldenFisheryHelper::removeFish(int fish) {
  int tag = m_GoldenFisheryFishInfo[fish].iFishTag;
  removeFishAniTag(tag);
  m_GoldenFisheryFishInfo.erase(m_GoldenFisheryFishInfo.begin() + fish);
  notice::GoldenFisheryRemoveFish.post(tag);
}

int GoldenFisheryHelper::getFishPrize(int fish) {
  int gold = 0;
  if (fish >= 0 && fish < getFishCount()) {
    gold = collect(fish);
    PanStatisticsHelper::share()->useFunction(kGoldUse, gold);
    file_.save();
  }
  notice::GoldenFisheryAddVIT.post();
  return gold;
}

int GoldenFisheryHelper::getAllFishPrize() {
  int gold = 0;
  // From the last to the first, since collect() may remove the fish.
  for (int fish = getFishCount() - 1; fish >= 0; --fish) {
    if (!m_GoldenFisheryFishInfo[fish].bIsGet) gold += collect(fish);
  }
  file_.save();
  return gold;
}

void GoldenFisheryHelper::freeFish(int fish) {
  if (fish < 0 || fish >= getFishCount()) return;
  removeFish(fish);
  file_.save();
  notice::GoldenFisheryAddVIT.post();
}
