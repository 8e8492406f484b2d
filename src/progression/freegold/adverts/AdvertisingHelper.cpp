#include "progression/freegold/adverts/AdvertisingHelper.h"

#include <algorithm>
#include <array>

#include "core/DateHelper.h"
#include "core/Days.h"
#include "core/saved/SavedFiles.h"
#include "engine/base/Random.h"
#include "server/ServerConfig.h"

namespace {

constexpr int kPrizesADay = 21;
constexpr int kWait = 1800;  // seconds between two prizes

constexpr std::array<SeaPrizeInfo, 7> kPrizes = {{
    {kGoldHeapPrize, 500},
    {kGoldHeapPrize, 800},
    {kGoldHeapPrize, 1000},
    {kGoldHeapPrize, 2000},
    {kSkillPackPrize, 1},
    {kFirstDrillPrize, 1},
    {kFirstDrillPrize + 1, 1},
}};

// By how many hundredths the advert multiplies the gold; `upTo` is the cumulative chance in per cent.
struct Factor {
  int upTo;
  int hundredths;
};
constexpr std::array<Factor, 6> kFactors = {
    {{10, 72}, {28, 92}, {75, 102}, {90, 118}, {95, 152}, {100, 252}}};

int multiplied(int base, Factor factor) {
  return static_cast<int>(int64_t{base} * factor.hundredths / 100);
}

}  // namespace

AdvertisingHelper* AdvertisingHelper::share() {
  static auto* helper = new AdvertisingHelper;
  return helper;
}

bool AdvertisingHelper::isOn() {
  return ServerConfig::share()->GetChannelCfg().bAdvertising_NEW == 1;
}

AdvertisingHelper::AdvertisingHelper()
    : file_(saved::kAdverts, {{"m_iDate", &m_iDate},
                              {"m_iTime", &m_iTime},
                              {"m_iCount", &m_iCount},
                              {"m_iADDate", &m_iADDate},
                              {"m_iADTime", &m_iADTime}}) {
  file_.load();
  CheckActiveInit();
  CheckActiveInit1();
}

bool AdvertisingHelper::CheckActiveInit() {
  if (!Days::hasBegun(m_iDate, DateHelper::now(), file_)) return false;
  m_iTime = 0;
  m_iCount = 0;
  file_.save();
  return true;
}

bool AdvertisingHelper::getCanGetPrize() const {
  return m_iCount < kPrizesADay;
}

bool AdvertisingHelper::getCanGetPrizeNow() {
  return getCanGetPrize() && getCountDown() <= 0;
}

int AdvertisingHelper::getCountDown() {
  return static_cast<int>(kWait - Days::secondsSince(m_iTime, DateHelper::now(), file_));
}

SeaPrizeInfo AdvertisingHelper::getPrizeInfo() {
  SeaPrizeInfo prize = kPrizes[engine::Random::below(kPrizes.size())];
  m_iTime = DateHelper::now();
  ++m_iCount;
  file_.save();
  return prize;
}

bool AdvertisingHelper::CheckActiveInit1() {
  if (!Days::hasBegun(m_iADDate, DateHelper::now(), file_)) return false;
  m_iADTime = 0;
  file_.save();
  return true;
}

int AdvertisingHelper::getADDoubleTime() {
  CheckActiveInit1();
  return m_iADTime;
}

bool AdvertisingHelper::mayGiftFishCome() {
  return getADDoubleTime() < kGiftFishADay;
}

int AdvertisingHelper::baseScore() {
  constexpr int kLeastMultiple = 10;
  constexpr int kBase = 20;
  cannonMultiple_ = std::max(cannonMultiple_, kLeastMultiple);
  return cannonMultiple_ * kBase;
}

int AdvertisingHelper::getADPrizeScoreCount(int& low, int& high) {
  int base = baseScore();
  low = multiplied(base, kFactors.front());
  high = multiplied(base, kFactors.back());
  return base;
}

int AdvertisingHelper::getADPrizeScore() {
  int drawn = engine::Random::below(100);
  ++m_iADTime;
  file_.save();
  return multiplied(baseScore(), *std::find_if(kFactors.begin(), kFactors.end(),
                                               [drawn](Factor factor) { return drawn < factor.upTo; }));
}
