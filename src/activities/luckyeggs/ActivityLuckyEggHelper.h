#pragma once

#include <array>

#include "activities/calendar/DatedEvent.h"

struct Purchase;

// The player smashes an egg.
struct LuckyEggRequest {
  static constexpr uint16_t kRequest = 411;
  int32_t egg = 0;  // 0 to 2
};
struct LuckyEggAnswer {
  static constexpr uint16_t kAnswer = 411;
  int32_t egg = 0;
  SeaPrizeInfo won;
};

// Lucky eggs: three a day. Each opens with a gold pack of its own from the store, and holds more gold the
// more eggs were smashed on that day. An egg that was opened can also be smashed on a later day.
class ActivityLuckyEggHelper : public DatedEvent {
 public:
  static constexpr int kEggs = 3;
  enum State : int32_t { kLocked = 0, kOpened = 1, kSmashed = 2 };

  static ActivityLuckyEggHelper* share();
  static void registerFeature();

  State GetSmashInfo(int egg) const { return static_cast<State>(m_iSmashInfo.at(egg)); }
  int GetSmashEggCount() const { return m_iSmashCount; }
  // What the next egg holds at least and at most.
  std::array<int, 2> span() const;

  bool IsGetActiveTaskPrize() override;

 private:
  ActivityLuckyEggHelper();
  void begin() override;
  SeaPrizes takeRest() override;
  void turnDay();
  void onPurchased(const Purchase& purchase);
  void smash(int egg);
  SeaPrizeInfo SmashEgg(int egg);

  std::array<int32_t, kEggs> m_iSmashInfo{};
  int32_t m_iSmashCount = 0;  // eggs smashed today
  int32_t m_lDateInfo = 0;    // the day that the two above belong to
};
