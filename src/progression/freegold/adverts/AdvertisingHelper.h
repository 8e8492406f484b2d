#pragma once

#include <cstdint>

#include "core/saved/StateFile.h"
#include "rewards/prizes/SeaPrizeInfo.h"

// An advert was watched for a prize.
struct AdvertPrizeRequest {
  static constexpr uint16_t kRequest = 303;
  int32_t type = 0;  // 3 = gold, otherwise a SeaPrizeType
  int32_t count = 0;
};
static_assert(sizeof(AdvertPrizeRequest) == 8);

// An advert was watched for a little gold.
struct SmallGiftRequest {
  static constexpr uint16_t kRequest = 23;
};
struct SmallGiftAnswer {
  static constexpr uint16_t kAnswer = 44;
  int32_t gold = 0;
};

// What watching an advert gives: a small prize in the lobby, and gold for the advert fish in a room.
class AdvertisingHelper {
 public:
  static AdvertisingHelper* share();
  // Whether this edition shows adverts.
  static bool isOn();
  static void registerFeature();

  // Restores the lobby's prizes when a new day has begun, and returns whether it has.
  bool CheckActiveInit();
  bool getCanGetPrize() const;
  bool getCanGetPrizeNow();
  // Seconds to wait for the next prize.
  int getCountDown();
  // Draws the prize for an advert that was watched, and counts it as taken.
  SeaPrizeInfo getPrizeInfo();

  // Restores the uses of the advert fish when a new day has begun, and returns whether it has.
  bool CheckActiveInit1();
  // How often the advert fish was used today.
  int getADDoubleTime();
  // How often the advert fish can be used in a day; the last time pays double.
  static constexpr int kGiftFishADay = 3;
  bool mayGiftFishCome();
  // The multiple of the cannon that caught the advert fish.
  void setADCannonMultiple(int multiple) { cannonMultiple_ = multiple; }
  // Sets `low` and `high` to the least and the most gold that the advert can give. Returns the gold before it
  // is multiplied.
  int getADPrizeScoreCount(int& low, int& high);
  // Draws the gold for the advert, and counts the advert fish as used once more.
  int getADPrizeScore();

 private:
  AdvertisingHelper();
  int baseScore();

  int32_t m_iDate = 0;  // the day that m_iCount counts for
  int32_t m_iTime = 0;  // when the last prize was taken
  int32_t m_iCount = 0;
  int32_t m_iADDate = 0;  // the day that m_iADTime counts for
  int32_t m_iADTime = 0;
  int32_t cannonMultiple_ = 0;
  StateFile file_;
};
