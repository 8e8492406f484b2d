#pragma once

#include <array>
#include <cstdint>
#include <memory>
#include <string>

#include "core/saved/StateFile.h"
#include "rewards/prizes/SeaPrizeInfo.h"

// What an event gives for its resource, and how often in one period.
struct PayAwardPrizeInfo {
  int32_t iPrizeType = 0;
  int32_t iSpecialID = 0;
  int32_t iHotID = 0;  // not used
  int32_t iExchangeCount = 0;
  int32_t iResourceCount = 0;  // the price
};

// The player exchanges the event's resource for one of its prizes.
struct PayAwardRequest {
  static constexpr uint16_t kRequest = 302;
  int32_t activity = 0;
  int32_t prize = 0;  // 0 to 5
};
struct PayAwardAnswer {
  static constexpr uint16_t kAnswer = 302;
  enum Status : int32_t { kDone, kNoneLeft, kTooDear, kOwned };
  Status status = kDone;
  SeaPrizes won;
};

// The exchange of the seasonal events: six prizes each, and how often each can still be had.
class PayAwardHelper {
 public:
  static constexpr int kPrizes = 6;

  static PayAwardHelper* share();
  static void registerFeature();

  // All zero for a prize that doesn't exist.
  PayAwardPrizeInfo GetPrizeInfo(int activity, int i) const;
  int GetChangeCount(int activity, int i);
  // The answer that a request for the prize would get now.
  PayAwardAnswer::Status status(int activity, int i);
  // Doesn't check that one is left; the caller does.
  void SubChangeCount(int activity, int i);
  // Begins a new period, in which all prizes can be had again.
  void CheckActiveInit(int activity);

  // The number under which the prize pop-up knows a prize.
  static int PayAwardPrizeId2SeaPrizeId(int prize);
  // The prizes that one exchange gives.
  SeaPrizes prizes(int activity, int i) const;
  // Whether the prize is a cannon that the player has already.
  bool isOwned(int activity, int i) const;
  // Buys all prizes that the rest of the event's resource pays for, the most expensive first. The caller
  // gives them.
  SeaPrizes takeRest(int activity);

 private:
  // One event's exchange.
  struct Exchange {
    explicit Exchange(int activity);
    Json::Value state() const;

    int activity;
    std::array<PayAwardPrizeInfo, kPrizes> prizes;
    std::array<int32_t, kPrizes> left{};
    std::string period;  // the dates that `left` counts for
    StateFile file;
  };

  PayAwardHelper();
  PayAwardAnswer exchange(int activity, int i);
  void loadPayAwardPrizeInfo();
  void load(Exchange& exchange);
  void startPeriod(Exchange& exchange);
  Exchange* find(int activity) const;
  // How often a prize can still be had in the present period; null for a prize that doesn't exist.
  int32_t* findLeft(int activity, int i);

  std::vector<std::unique_ptr<Exchange>> exchanges_;
};
