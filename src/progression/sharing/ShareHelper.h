#pragma once

#include <cstdint>
#include <vector>

// How often the game was shared in one way on a day.
struct ShareInfo {
  int32_t iShareCount = 0;
  uint8_t cbShareType = 0;
  int32_t lShareTime = 0;  // device time of the day
};

// Counts how often the player shares the game, and knows what a share pays.
class ShareHelper {
 public:
  // The ways of sharing.
  static constexpr uint8_t kFriend = 1;
  static constexpr uint8_t kTimeline = 3;

  static ShareHelper* share();

  // Today's shares of that way.
  int getShareCount(uint8_t type);
  void saveShareInfo(int type);

  // Gold for one share, and how many a day are paid.
  int getShareGold(uint8_t type) const;
  int getShareLimit(uint8_t type) const;
  int getSharePearl(uint8_t) const { return 0; }

 private:
  ShareHelper();

  std::vector<ShareInfo> shares_;
};
