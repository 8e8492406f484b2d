#pragma once

#include <cstdint>

#include "core/saved/StateFile.h"
#include "rewards/prizes/SeaPrizeInfo.h"

// A film was watched for a prize.
struct AdvertPrizeRequest {
  static constexpr uint16_t kRequest = 303;
  int32_t type = 0;  // 3 = gold, otherwise a SeaPrizeType
  int32_t count = 0;
};
static_assert(sizeof(AdvertPrizeRequest) == 8);

// A film was watched for a little gold.
struct SmallGiftRequest {
  static constexpr uint16_t kRequest = 23;
};
struct SmallGiftAnswer {
  static constexpr uint16_t kAnswer = 44;
  int32_t gold = 0;
};

// What watching an advert gives: a small prize in the lobby, and a multiple of the advert fish in a room.
class AdvertisingHelper {
 public:
  static AdvertisingHelper* share();
  // Whether this edition shows adverts.
  static bool isOn();
  static void registerFeature();

  // A new day restores the lobby's prizes; whether one has begun.
  bool CheckActiveInit();
  bool getCanGetPrize() const;
  bool getCanGetPrizeNow();
  // Seconds to wait for the next prize.
  int getCountDown();
  // Draws the prize for an advert that was watched; it counts as taken.
  SeaPrizeInfo getPrizeInfo();

  // A new day restores the uses of the advert fish.
  bool CheckActiveInit1();
  // How often it was used today.
  int getADDoubleTime();
  // It comes only so often a day, and the last time pays double.
  static constexpr int kGiftFishADay = 3;
  bool mayGiftFishCome();
  // The cannon that caught the advert fish.
  void setADCannonMultiple(int multiple) { cannonMultiple_ = multiple; }
  // The least and the most that the advert can give; answers what it is a multiple of.
  int getADPrizeScoreCount(int& low, int& high);
  // Draws what the advert gives; it counts as used.
  int getADPrizeScore();

 private:
  AdvertisingHelper();
  int baseScore();

  int32_t m_iDate = 0;  // the day that m_iCount counts for
  int32_t m_iTime = 0;  // of the last prize
  int32_t m_iCount = 0;
  int32_t m_iADDate = 0;  // the day that m_iADTime counts for
  int32_t m_iADTime = 0;
  int32_t cannonMultiple_ = 0;
  StateFile file_;
};
