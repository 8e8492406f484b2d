#include "store/StoreHelper.h"

#include <algorithm>
#include <utility>

#include "app/bridge/JniSink.h"
#include "core/DateHelper.h"
#include "core/Days.h"
#include "core/Editions.h"
#include "core/config/ReadIniHelper.h"
#include "core/saved/SavedFiles.h"
#include "core/texts/FileString.h"
#include "engine/base/Clock.h"
#include "engine/base/Log.h"
#include "engine/base/Random.h"
#include "engine/base/Text.h"
#include "progression/medals/MedalLevelHelper.h"
#include "progression/vip/VipLevelHelper.h"
#include "rewards/prizes/PrizeNumbers.h"
#include "store/purchase/Purchases.h"

namespace {

constexpr const char* kFile = "StoreInfo.ini";
constexpr int64_t kDay = 24 * 3600;  // s
constexpr int64_t kWeek = 7 * kDay;
constexpr int64_t kGoldBagPeriod = 2 * kDay;
constexpr int kThings = 3;  // in a bag
constexpr const char* kSections[] = {"VIP", "Fruition", "Prop"};

constexpr int kVipLevels[] = {1, 3, 5, 7, 9, 10};
constexpr int kMedalLevels[] = {2, 5, 8, 12, 15, 16};

// The keys in the saved state, by kind of bag.
constexpr const char* kHintNames[] = {"m_lHintInfo_VIP", "m_lHintInfo_Fruition", "m_lHintInfo_Prop"};
constexpr const char* kDateNames[] = {"m_lDateInfo_VIP", "m_lDateInfo_Fruition", "m_lDateInfo_Prop",
                                      "m_lDateInfo_Limit"};
constexpr const char* kCanBuyNames[] = {"m_bCanBuyVIPBag", "m_bCanBuyFruitionBag", "bCanBuyPropBag",
                                        "bCanBuyUpdateBag"};

StoreBagInfo readBag(const ReadIniHelper& file, StoreHelper::Bags bags, int bag, const std::string& counts) {
  const char* section = kSections[bags];
  StoreBagInfo info;
  info.PayMoney = file.GetValueInt(engine::format("PayMoney%d", bag), section);
  std::vector<int32_t> kinds = file.readSplitInt(engine::format("PrizeType%d", bag), section);
  std::vector<int32_t> numbers = file.readSplitInt(counts, section);
  for (size_t i = 0; i < std::min({kinds.size(), numbers.size(), size_t{kThings}}); ++i) {
    int32_t prize = prizeOf(PrizeNumbers::kStore, kinds[i]);
    if (prize >= 0 && numbers[i] > 0) info.prizes.push_back({prize, numbers[i]});
  }
  auto gold = static_cast<int>(goldIn(info.prizes));
  if (!info.prizes.empty() && !JniSink::isSold(StoreHelper::getPayId(bags, bag), info.PayMoney, gold))
    engine::Log::error("%s: PayPoints.h doesn't sell bag %d of [%s]", kFile, bag, section);
  return info;
}

template <class Values>
Json::Value plainList(const Values& values) {
  Json::Value list(Json::arrayValue);
  for (const auto& value : values) list.append(value);
  return list;
}

template <class Values>
void readPlainList(const Json::Value& object, const char* key, Values& values) {
  const Json::Value& list = json::list(object, key);
  for (Json::ArrayIndex i = 0; i < list.size() && i < values.size(); ++i) {
    if (list[i].isBool() || list[i].isInt()) values[i] = list[i].asInt();
  }
}

}  // namespace

bool StoreHelper::Hours::has(int hour) const {
  if (start <= end) return hour >= start && hour < end;
  return hour >= start || hour < end;  // over midnight
}

StoreHelper* StoreHelper::share() {
  static auto* helper = new engine::Ref<StoreHelper>(new StoreHelper);
  return helper->get();
}

StoreHelper::StoreHelper() : file_(saved::kNewStore, [this] { return state(); }) {
  loadCfg();
  for (Flags& bags : m_bCanBuy) bags.fill(true);
  load();
  InitializeLimitStore();
}

void StoreHelper::loadCfg() {
  ReadIniHelper file;
  file.ReadFileData(kFile);
  for (Bags bags : {kVip, kMedal}) {
    // The weeks begin at the midnight of that date, whatever time of day the file gives.
    std::string date = file.GetValueStr("Date", kSections[bags]);
    m_firstWeek[bags] = DateHelper::StrToTime(date.substr(0, date.find(' ')));
    for (int bag = 0; bag < kBags; ++bag) {
      m_levelBags[bags].push_back(readBag(file, bags, bag, engine::format("PrizeCount%d", bag)));
    }
  }
  for (int bag = 0; bag < kPropBags; ++bag) {
    for (int level = 0; level <= kHighestPropLevel; ++level) {
      m_propBags[bag][level] = readBag(file, kProp, bag, engine::format("PrizeCount%d_%d", bag, level));
    }
  }
  m_freeBagHours[kDayBag] = {file.GetValueInt("StartTime", "DayBag"), file.GetValueInt("EndTime", "DayBag")};
  m_freeBagHours[kNightBag] = {file.GetValueInt("StartTime", "NightBag"),
                               file.GetValueInt("EndTime", "NightBag")};
  m_bIOSSwitch = file.GetValueInt("IOSSwitch", "IOS") != 0;
}

void StoreHelper::load() {
  Json::Value saved = file_.load();
  for (size_t i = 0; i < m_lHintInfo.size(); ++i) m_lHintInfo[i] = json::number32(saved, kHintNames[i]);
  for (size_t i = 0; i < m_lDateInfo.size(); ++i) {
    m_lDateInfo[i] = json::number32(saved, kDateNames[i]);
    readPlainList(saved, kCanBuyNames[i], m_bCanBuy[i]);
  }
  readPlainList(saved, "m_iPropBagLevel", m_iPropBagLevel);
  for (int32_t& level : m_iPropBagLevel) level = std::clamp(level, 0, kHighestPropLevel);
  readPlainList(saved, "m_lFreeBagTaken", m_lFreeBagTaken);
  m_iUpdateBagCount = std::clamp(json::number32(saved, "m_iUpdateBagCount"), 1, kBags);
  m_lDateInfo_Gold = json::number32(saved, "m_lDateInfo_Gold");
  m_bIsHaveDiscount = json::flag(saved, "m_bIsHaveDiscount");
  m_iDiscountId = json::number32(saved, "m_iDiscountId");
  m_iDiscount = std::clamp(json::number32(saved, "m_iDiscount", 100), 30, 100);
}

Json::Value StoreHelper::state() const {
  Json::Value state;
  for (size_t i = 0; i < m_lHintInfo.size(); ++i) state[kHintNames[i]] = m_lHintInfo[i];
  for (size_t i = 0; i < m_lDateInfo.size(); ++i) {
    state[kDateNames[i]] = m_lDateInfo[i];
    state[kCanBuyNames[i]] = plainList(m_bCanBuy[i]);
  }
  state["m_iPropBagLevel"] = plainList(m_iPropBagLevel);
  state["m_lFreeBagTaken"] = plainList(m_lFreeBagTaken);
  state["m_iUpdateBagCount"] = m_iUpdateBagCount;
  state["m_lDateInfo_Gold"] = m_lDateInfo_Gold;
  state["m_bIsHaveDiscount"] = m_bIsHaveDiscount;
  state["m_iDiscountId"] = m_iDiscountId;
  state["m_iDiscount"] = m_iDiscount;
  return state;
}

// --- Periods ---

bool StoreHelper::hasBegun(int32_t& last, int64_t reference, int64_t length) {
  int64_t now = DateHelper::GetWebTime();
  if (now == 0) return false;
  if (last != 0 && (now - reference) / length == (last - reference) / length) return false;
  last = static_cast<int32_t>(now);
  file_.save();
  return true;
}

bool StoreHelper::Initialize(Bags bags) {
  if (!hasBegun(m_lDateInfo[bags], m_firstWeek[bags], kWeek)) return false;
  m_bCanBuy[bags].fill(true);
  return true;
}

int StoreHelper::InitializeLimitStore() {
  bool changed = hasBegun(m_lDateInfo[kGold], 0, kGoldBagPeriod);
  if (changed) m_bCanBuy[kGold].fill(true);
  int before = std::exchange(openFreeBag_, openFreeBag());
  if (changed || before != openFreeBag_) ++limitChanges_;
  return limitChanges_;
}

int StoreHelper::openFreeBag() const {
  if (DateHelper::GetWebTime() == 0) return -1;
  int hour = engine::Clock::local(DateHelper::GetWebTime()).tm_hour;
  auto open = std::find_if(m_freeBagHours.begin(), m_freeBagHours.end(),
                           [hour](const Hours& hours) { return hours.has(hour); });
  return open == m_freeBagHours.end() ? -1 : static_cast<int>(open - m_freeBagHours.begin());
}

bool StoreHelper::InitializePropStore() {
  if (!Days::hasBegun(m_lDateInfo[kProp], DateHelper::GetWebTime(), file_)) return false;
  m_bCanBuy[kProp].fill(true);
  for (int32_t& level : m_iPropBagLevel) {
    int drawn = engine::Random::below(100);
    level = drawn < 50 ? 0 : drawn < 80 ? 1 : 2;
  }
  return true;
}

bool StoreHelper::InitializeGoldStore() {
  if (!Days::hasBegun(m_lDateInfo_Gold, DateHelper::GetWebTime(), file_)) return false;
  m_bIsHaveDiscount = true;
  setDiscountInfo();
  return true;
}

void StoreHelper::setDiscountInfo() {
  struct Chance {
    int below, percent;
  };
  static constexpr Chance kChances[] = {{20, 90}, {40, 85}, {60, 80}, {80, 75},
                                        {90, 70}, {95, 60}, {98, 50}, {100, 30}};
  // The small offers, 1 to 3, never get cheaper.
  do {
    m_iDiscountId = engine::Random::below(8);
  } while (m_iDiscountId >= 1 && m_iDiscountId <= 3);
  int drawn = engine::Random::below(100);
  const Chance* chance = kChances;
  while (drawn >= chance->below) ++chance;
  m_iDiscount = chance->percent;
  file_.save();
}

int64_t StoreHelper::getStoreCountDown(Bags bags) const {
  int64_t now = DateHelper::GetWebTime();
  if (now == 0) return 0;
  if (bags == kGold) return kGoldBagPeriod - now % kGoldBagPeriod;
  if (bags == kProp) return DateHelper::secondsToMidnight(now);
  return kWeek - (now - m_firstWeek[bags]) % kWeek;
}

// --- Bags ---

bool StoreHelper::getCanBuyByTime(Bags bags, int bag) {
  if (bag < 0 || bag >= kBags) return false;
  if (bags != kFree) return m_bCanBuy[bags][bag];
  return openFreeBag() == bag && Days::isOver(m_lFreeBagTaken[bag], DateHelper::GetWebTime());
}

int StoreHelper::getNeededLevel(Bags bags, int bag) {
  return bags == kVip ? kVipLevels[bag] : bags == kMedal ? kMedalLevels[bag] : 0;
}

bool StoreHelper::getCanBuyByLevel(Bags bags, int bag) const {
  if (getIOSSwitch() && FileString::getChannelByFile() == edition::kBagsForAll) return true;
  int level =
      bags == kVip ? VipLevelHelper::share()->getVipLevel() : MedalLevelHelper::share()->getMedalLevel();
  return level >= getNeededLevel(bags, bag);
}

const StoreBagInfo& StoreHelper::getBagInfo(Bags bags, int bag) const {
  return bags == kProp ? m_propBags[bag][getPropLevel(bag)] : m_levelBags[bags][bag];
}

int StoreHelper::getPayId(Bags bags, int bag) {
  return bag + (bags == kVip     ? PayId::FirstVipBag
                : bags == kMedal ? PayId::FirstMedalBag
                                 : PayId::FirstPropBag);
}

void StoreHelper::BuyBagById(Bags bags, int bag) {
  if (bags == kFree) {
    m_lFreeBagTaken[bag] = static_cast<int32_t>(DateHelper::GetWebTime());
  } else {
    m_bCanBuy[bags][bag] = false;
  }
  if (bags == kGold && bag == m_iUpdateBagCount - 1)
    m_iUpdateBagCount = std::min(m_iUpdateBagCount + 1, kBags);
  file_.save();
}

// --- Red dots ---

bool StoreHelper::getIsShowLimitHint() {
  InitializeLimitStore();
  return getCanBuyByTime(kFree, kDayBag) || getCanBuyByTime(kFree, kNightBag);
}

bool StoreHelper::getIsShowStoreHint(int bags) {
  if (bags == kGold) return getIsShowLimitHint();
  return bags >= kVip && bags <= kProp && !DateHelper::CheckSameDate(m_lHintInfo[bags]);
}

void StoreHelper::setShowStoreHint(Bags bags) {
  if (bags > kProp) return;
  m_lHintInfo[bags] = DateHelper::now();
  file_.save();
}

void StoreHelper::setIsHaveDiscount(bool has) {
  m_bIsHaveDiscount = has;
  file_.save();
}
