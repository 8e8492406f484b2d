#pragma once

#include <cstdint>

#include "activities/calendar/DatedEvent.h"

struct Purchase;

// The player takes the day's free coins.
struct FestivalCoinsRequest {
  static constexpr uint16_t kRequest = 131;
};
// The player exchanges coins for something on the stall.
struct FestivalRequest {
  static constexpr uint16_t kRequest = 132;
  int32_t offer = 0;
};
struct FestivalAnswer {
  static constexpr uint16_t kAnswer = 144;
  SeaPrizeInfo won;
};

// The festival: ten free coins a day, more from the store, and a stall where they are spent. Coins that are
// left over can be spent at the next festival.
class ActivityFestivalHelper : public DatedEvent {
 public:
  static constexpr int kOffers = 5;
  static constexpr int kFreeCoins = 10;

  static ActivityFestivalHelper* share();
  static void registerFeature();

  bool IsGetFreeFestivalScore();
  int GetFestivalScore() const { return m_iFestivalScore; }
  struct Offer {
    SeaPrizeInfo prize;
    int coins;
  };
  static const Offer& GetFestivalPrizeInfo(int offer);

  bool IsGetActiveTaskPrize() override { return IsGetFreeFestivalScore(); }

 private:
  ActivityFestivalHelper();
  void begin() override { m_lGetTime = 0; }
  void AddFestivalScore(int n);
  void takeCoins();
  void exchange(int offer);
  void onPurchased(const Purchase& purchase);

  int32_t m_lGetTime = 0;  // when the last free coins were taken
  int32_t m_iFestivalScore = 0;
  StateFile coins_;
};
