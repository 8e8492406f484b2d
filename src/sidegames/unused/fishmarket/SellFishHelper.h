#pragma once

#include <array>
#include <cstdint>

#include "core/saved/StateFile.h"
#include "engine/base/Object.h"

// The player's stock, and this hour's offer as it was at the last look.
struct SellFishInfo {
  std::array<int32_t, 6> iFishNum{};  // by kind
  int32_t iShayuNum = 0;              // sharks
  int64_t dwTime = 0;                 // of the last look, network time; 0 = there was none
  bool isTimeKnown = false;
  bool isSpecialOpen = false;  // the first five minutes of the hour
  int32_t countdown = 0;       // seconds until that changes
  int32_t iSpecialType = 0;    // the kind on offer
  int32_t iSpecialNum = 0;     // how many of it can still be sold at the double price
};

// Nothing in the game calls this. It is for a fish market: the player sells caught fish of six kinds for
// gold, each hour one of them at the double price for five minutes, or raises one of each kind to a shark,
// which he can stake (SmallGameYanghelper).
//
// What is sold is taken from the stock here. The gold that a sale returns is given by the handler of the
// market's request (Prizes::give).
class SellFishHelper : public engine::Object {
 public:
  static constexpr int kKinds = 6;
  static constexpr int kSharkPrice = 500;

  static SellFishHelper* share();

  // Looks at the clock first: with a new hour comes a new offer.
  const SellFishInfo& GetFishInfo();
  static int getFishPrice(int kind);
  void addFish(int kind, int n);
  // Sells n fish and returns the gold for them; 0, without a change, when the player hasn't that many or the
  // offer doesn't cover them.
  int64_t subFish(int kind, int n, bool special);

  // A factor for the odds of catching such fish; 1 = the usual odds.
  static float getDeadRate() { return 1; }
  // One of the kinds that the player has; any kind when he has none.
  int randFishType() const;

  // The price of a shark while some kinds of fish are missing. make() doesn't charge it: the caller has to.
  int getMakeNeed() const;
  // Raise one shark, or one for each whole set of fish. Both return how many.
  int make();
  int allMake();
  // Sells n sharks and returns the gold for them; 0, without a change, when the player hasn't that many.
  int64_t subShayu(int n);

 private:
  SellFishHelper();
  void load();
  Json::Value state() const;
  void OnTimer(float);
  void renewOffer();
  bool takeFromOffer(int kind, int n);

  SellFishInfo info_;
  // Gold earned in all, at the ordinary and at the double price.
  int64_t m_uParityScore = 0;
  int64_t m_uSpecialScore = 0;
  StateFile file_;
};
