#pragma once

#include <array>
#include <cstdint>
#include <string>
#include <vector>

#include "core/saved/StateFile.h"
#include "engine/base/Object.h"
#include "rewards/prizes/SeaPrizeInfo.h"

// A bag of the store: three things for one price.
struct StoreBagInfo {
  SeaPrizes prizes;  // the gold first, when there is some
  int PayMoney = 0;  // gems
};

// What the store has on offer, and when: bags for VIP and medal levels come anew each week, gold bags every
// two days, prop bags each day with contents that are drawn for it, free bags in some hours of each day. One
// of the gold packs is cheaper each day.
//
// All of it goes by the network time; while that isn't known, everything stays as it is.
class StoreHelper : public engine::Object {
 public:
  enum Bags { kVip = 0, kMedal = 1, kProp = 2, kGold = 3, kFree = 4 };
  static constexpr int kBags = 6;  // at most, of one kind
  static constexpr int kPropBags = 5;
  static constexpr int kDayBag = 0, kNightBag = 1;  // the free ones
  static constexpr int kHighestPropLevel = 2;

  static constexpr int countOf(Bags bags) { return bags == kProp ? kPropBags : bags == kFree ? 2 : kBags; }

  static StoreHelper* share();

  // Each brings its goods up to date for the present period, and returns whether a new one has begun.
  bool Initialize(Bags bags);  // the weekly ones: kVip, kMedal
  bool InitializePropStore();
  bool InitializeGoldStore();
  // The same for gold bags and free bags. It has several callers, so it returns a number that changes with
  // the bags.
  int InitializeLimitStore();

  // Whether the player can still have the bag in this period: each can be had once.
  bool getCanBuyByTime(Bags bags, int bag);
  // VIP bags ask for a VIP level, medal bags for a medal level.
  bool getCanBuyByLevel(Bags bags, int bag) const;
  static int getNeededLevel(Bags bags, int bag);
  const StoreBagInfo& getBagInfo(Bags bags, int bag) const;
  // The PayId of a bag that costs gems.
  static int getPayId(Bags bags, int bag);
  void BuyBagById(Bags bags, int bag);
  // How much is in a prop bag today: 0 to 2, from little to much; and what is in a bag of some level.
  int getPropLevel(int bag) const { return m_iPropBagLevel[bag]; }
  const StoreBagInfo& getPropBagInfo(int bag, int level) const { return m_propBags[bag][level]; }
  // How many gold bags are on sale: buying the last one brings out the next.
  int getUpdateBagCount() const { return m_iUpdateBagCount; }

  // The hours in which a free bag can be had.
  struct Hours {
    int start = 0;
    int end = 0;
    bool has(int hour) const;
  };
  Hours getFreeBagTime(int bag) const { return m_freeBagHours[bag]; }
  bool isFreeBagOpen(int bag) const { return openFreeBag() == bag; }

  // Seconds until the next period; 0 while the time isn't known.
  int64_t getStoreCountDown(Bags bags) const;

  // Whether a tab has something that the player hasn't seen today, or that he can have for nothing.
  bool getIsShowStoreHint(int bags);
  void setShowStoreHint(Bags bags);
  bool getIsShowLimitHint();

  // The cheaper gold pack of today, until it is bought once: its number among the offers, and how many per
  // cent of its price are due.
  bool getIsHaveDiscount() const { return m_bIsHaveDiscount; }
  void setIsHaveDiscount(bool has);
  int getDiscountId() const { return m_iDiscountId; }
  int getDiscount() const { return m_iDiscount; }
  // Whether the next order has the discount, and what it costs then.
  bool getIsDiscount() const { return m_bIsDiscount; }
  void setIsDiscount(bool discount) { m_bIsDiscount = discount; }
  int dueFor(int price) const { return m_bIsDiscount ? withDiscount(price) : price; }
  int withDiscount(int price) const { return static_cast<int>(int64_t{price} * m_iDiscount / 100); }

  // The switch by which one edition sells bags to players of any level.
  bool getIOSSwitch() const { return m_bIOSSwitch; }

 private:
  using Flags = std::array<bool, kBags>;

  StoreHelper();
  void loadCfg();
  void load();
  Json::Value state() const;
  bool hasBegun(int32_t& last, int64_t reference, int64_t length);
  int openFreeBag() const;
  void setDiscountInfo();

  std::array<std::vector<StoreBagInfo>, 2> m_levelBags;  // kVip, kMedal
  std::array<std::array<StoreBagInfo, kHighestPropLevel + 1>, kPropBags> m_propBags;
  std::array<int64_t, 2> m_firstWeek{};  // when the weeks of kVip and kMedal began to be counted
  std::array<Hours, 2> m_freeBagHours;
  bool m_bIOSSwitch = false;

  std::array<int32_t, 3> m_lHintInfo{};  // when kVip, kMedal and kProp were looked at
  std::array<int32_t, 4> m_lDateInfo{};  // the last period's beginning, by kind
  std::array<Flags, 4> m_bCanBuy{};      // by kind
  std::array<int32_t, kPropBags> m_iPropBagLevel{};
  std::array<int32_t, 2> m_lFreeBagTaken{};
  int32_t m_iUpdateBagCount = 1;
  int openFreeBag_ = -1;  // the free bag that was open at the last look; -1 = none
  int limitChanges_ = 0;
  int32_t m_lDateInfo_Gold = 0;
  bool m_bIsHaveDiscount = false;
  int32_t m_iDiscountId = 0;
  int32_t m_iDiscount = 100;
  bool m_bIsDiscount = false;
  StateFile file_;
};
