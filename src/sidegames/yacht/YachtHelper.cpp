#include "sidegames/yacht/YachtHelper.h"

#include <algorithm>

#include "core/Counter.h"
#include "core/ScriptWords.h"
#include "core/saved/SavedFiles.h"
#include "engine/base/Random.h"
#include "engine/base/Text.h"
#include "rewards/prizes/Prizes.h"
#include "server/payout/DropPrize.h"
#include "server/sea/FishBase.h"
#include "sidegames/yacht/YachtMain.h"
#include "ui/Ways.h"

namespace {

constexpr int kRodsAtFirst = 5;
constexpr size_t kBerths = 1000;  // for yachts of each kind

bool isKind(int kind) {
  return kind >= 0 && kind < YachtHelper::kKinds;
}

std::string yachtsKey(int kind) {
  return engine::format("m_vecMyYachtInfo%d", kind);
}

struct TripField {
  const char* key;
  int32_t GoSeaInfo::* value;
};
constexpr TripField kTripFields[] = {{"iGoSeaTime", &GoSeaInfo::iGoSeaTime},
                                     {"iGoSeaYacht", &GoSeaInfo::iGoSeaYacht},
                                     {"iYachtId", &GoSeaInfo::iYachtId},
                                     {"iGoSeaFishingRod", &GoSeaInfo::iGoSeaFishingRod},
                                     {"iGoSeaStatus", &GoSeaInfo::iGoSeaStatus}};

}  // namespace

YachtHelper* YachtHelper::share() {
  static auto* helper = new YachtHelper;
  return helper;
}

void YachtHelper::registerFeature() {
  Prizes::keep(kFirstYachtPartPrize, kKinds, [](int kind, int n) { share()->AddYachtProp(kind, n); });
  Prizes::keep(kFirstRodPrize, kKinds, [](int kind, int n) { share()->AddFishingRod(kind, n); });
  Prizes::keep(kFirstYachtPrize, kKinds, [](int kind, int n) { share()->AddYachtNum(kind, n); });
  Prizes::keep(kHourGlassPrize, 1, [](int, int n) { share()->AddTimeHourGlass(n); });
  // `give yachtparts 5`: that many of each kind.
  ScriptWords::give("yachtparts", [](const ScriptValues& values) {
    for (int kind = 0; kind < kKinds; ++kind) share()->AddYachtProp(kind, static_cast<int>(values.number(0)));
    notice::updateYachtMain.post();
  });
  ScriptWords::open("YachtMain", [](const ScriptValues&) {
    YachtMain* page = YachtMain::create();
    page->SetEnter(YachtMain::kFromRoom);
    Ways::toPage(page);
    return page;
  });
}

YachtHelper::YachtHelper() : file_(saved::kYachtInfo, [this] { return state(); }) {
  load();
}

void YachtHelper::load() {
  Json::Value saved = file_.load();
  if (!saved.isObject()) {
    // A new player's harbour.
    m_iFishingRod[0] = kRodsAtFirst;
    AddYachtNum(0, 1);
    return;
  }
  const Json::Value& trips = json::list(saved, "m_GoSeaInfo");
  for (int room = 0; room < kKinds; ++room) {
    for (const TripField& field : kTripFields)
      m_GoSeaInfo[room].*field.value = json::number32(trips[room], field.key);
  }
  for (int kind = 0; kind < kKinds; ++kind) {
    for (const Json::Value& yacht : json::list(saved, yachtsKey(kind).c_str())) {
      yachts_[kind].push_back({json::number32(yacht, "iId"),
                               std::clamp(json::number32(yacht, "iDurability"), 0, GetDurability_Max(kind)),
                               json::number32(yacht, "iStatus")});
    }
  }
  json::readRow(saved, "m_iDurability", m_iDurability);
  json::readRow(saved, "m_iYachtProp", m_iYachtProp);
  json::readRow(saved, "m_iFishingRod", m_iFishingRod);
  m_iTimeHourGlass = json::number32(saved, "m_iTimeHourGlass");
  m_iYachtTime = json::number32(saved, "m_iYachtTime");
  m_iYachtIDdex = json::number32(saved, "m_iYachtIDdex");
}

Json::Value YachtHelper::state() const {
  Json::Value state;
  for (const GoSeaInfo& trip : m_GoSeaInfo) {
    Json::Value entry;
    for (const TripField& field : kTripFields) entry[field.key] = trip.*field.value;
    state["m_GoSeaInfo"].append(std::move(entry));
  }
  for (int kind = 0; kind < kKinds; ++kind) {
    Json::Value& list = state[yachtsKey(kind)];
    for (const MyYachtInfo& yacht : yachts_[kind]) {
      Json::Value entry;
      entry["iId"] = yacht.iId;
      entry["iDurability"] = yacht.iDurability;
      entry["iStatus"] = yacht.iStatus;
      list.append(std::move(entry));
    }
  }
  state["m_iDurability"] = json::row(m_iDurability);
  state["m_iYachtProp"] = json::row(m_iYachtProp);
  state["m_iFishingRod"] = json::row(m_iFishingRod);
  state["m_iTimeHourGlass"] = m_iTimeHourGlass;
  state["m_iYachtTime"] = m_iYachtTime;
  state["m_iYachtIDdex"] = m_iYachtIDdex;
  return state;
}

const std::vector<MyYachtInfo>& YachtHelper::GetMyYachtInfo(int kind) const {
  return yachts_[isKind(kind) ? kind : 0];
}

std::vector<MyYachtInfo> YachtHelper::GetYachtNum(int kind, int durability, int status) const {
  std::vector<MyYachtInfo> found;
  if (!isKind(kind)) return found;
  for (const MyYachtInfo& yacht : yachts_[kind]) {
    if (durability == kAsNew && yacht.iDurability != GetDurability_Max(kind)) continue;
    if ((durability == 1 && yacht.iDurability == 0) || (durability == 0 && yacht.iDurability != 0)) continue;
    if ((status == 0 || status == 1) && yacht.iStatus != status) continue;
    found.push_back(yacht);
  }
  return found;
}

void YachtHelper::AddYachtNum(int kind, int n) {
  if (!isKind(kind)) return;
  for (; n > 0 && yachts_[kind].size() < kBerths; --n) {
    yachts_[kind].push_back({m_iYachtIDdex, GetDurability_Max(kind), 0});
    addTo(m_iYachtIDdex, 1);
  }
  file_.save();
}

void YachtHelper::ReduceYachtNum_Id(int kind, int id, int n) {
  if (!isKind(kind) || n < 1) return;
  std::vector<MyYachtInfo>& yachts = yachts_[kind];
  auto sold =
      std::find_if(yachts.begin(), yachts.end(), [id](const MyYachtInfo& yacht) { return yacht.iId == id; });
  for (int i = 0; i < n; ++i) {
    if (sold == yachts.end()) {
      sold = std::find_if(yachts.begin(), yachts.end(),
                          [](const MyYachtInfo& yacht) { return yacht.iStatus == 0; });
    }
    if (sold == yachts.end()) break;
    yachts.erase(sold);
    sold = yachts.end();
  }
  file_.save();
}

void YachtHelper::ReduceYachtNum_Durability(int kind, int durability, int n) {
  if (!isKind(kind) || n < 1) return;
  std::erase_if(yachts_[kind], [&](const MyYachtInfo& yacht) {
    bool fits = durability != kAsNew || yacht.iDurability == GetDurability_Max(kind);
    return fits && n-- > 0;
  });
  file_.save();
}

void YachtHelper::ClearAllYachtNum(int kind) {
  if (!isKind(kind)) return;
  yachts_[kind].clear();
  file_.save();
}

int YachtHelper::GetSaleYachtPrize(int kind) {
  constexpr std::array<int, kKinds> kGold = {1000, 3000, 8000};
  return isKind(kind) ? kGold[kind] : 0;
}

YachtComposeInfo YachtHelper::GetComposeInfo(int kind) {
  constexpr std::array<YachtComposeInfo, kKinds> kNeeds = {
      {{{5, 3, 2}, {0, 0}}, {{0, 0, 0}, {5, 0}}, {{0, 0, 0}, {0, 5}}}};
  return isKind(kind) ? kNeeds[kind] : YachtComposeInfo{};
}

bool YachtHelper::IsCompose(int kind) const {
  if (!isKind(kind)) return false;
  YachtComposeInfo needs = GetComposeInfo(kind);
  for (int part = 0; part < kKinds; ++part) {
    if (m_iYachtProp[part] < needs.parts[part]) return false;
  }
  for (int lower = 0; lower < 2; ++lower) {
    if (static_cast<int>(GetYachtNum(lower, kAsNew, 0).size()) < needs.yachts[lower]) return false;
  }
  return true;
}

void YachtHelper::change(int32_t& counter, int n) {
  addTo(counter, n);
  counter = std::max(counter, 0);
  file_.save();
}

int YachtHelper::GetYachtProp(int kind) const {
  return isKind(kind) ? m_iYachtProp[kind] : 0;
}

void YachtHelper::AddYachtProp(int kind, int n) {
  if (!isKind(kind)) return;
  change(m_iYachtProp[kind], n);
}

void YachtHelper::SetYachtProp(int kind, int n) {
  if (!isKind(kind)) return;
  m_iYachtProp[kind] = n;
  file_.save();
}

int YachtHelper::GetFishingRod(int kind) const {
  return isKind(kind) ? m_iFishingRod[kind] : 0;
}

void YachtHelper::AddFishingRod(int kind, int n) {
  if (!isKind(kind)) return;
  change(m_iFishingRod[kind], n);
}

void YachtHelper::AddTimeHourGlass(int n) {
  change(m_iTimeHourGlass, n);
}

void YachtHelper::fishCaught(const FishSpace::FishBase& fish, int cannon) {
  constexpr int kBigFish = 100;
  constexpr int kLargeCannon = 50;  // the cannon has to be larger
  if (fish.life < kBigFish || cannon <= kLargeCannon) return;
  int part = GetRandDropYachtPropInfo();
  if (part >= 0) DropPrize::from(fish, part);
}

int YachtHelper::GetRandDropYachtPropInfo() {
  constexpr int kDraws = 10000;
  constexpr std::array<int, 2 * kKinds> kBelow = {2300, 3900, 4100, 5790, 6200, 6300};
  int drawn = engine::Random::below(kDraws);
  int what = static_cast<int>(std::upper_bound(kBelow.begin(), kBelow.end(), drawn) - kBelow.begin());
  if (what < kKinds) {
    AddYachtProp(what, 1);
  } else if (what < 2 * kKinds) {
    AddFishingRod(what - kKinds, 1);
  } else {
    return -1;
  }
  return DropPrize::FirstYachtPart + what;
}
