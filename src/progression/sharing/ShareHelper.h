#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "core/saved/StateFile.h"

// How often the game was shared in one way on a day.
struct ShareInfo {
  int32_t iShareCount = 0;
  uint8_t cbShareType = 0;
  int32_t lShareTime = 0;  // the day that the shares belong to
};

// Cards that were sent and used; nothing in the game makes any at present.
struct WeiCard {
  std::string texts[3];
  int32_t numbers[2] = {};
};
struct UseCard {
  std::string text;
  uint8_t cbKind = 0;
  int32_t lTime = 0;
};

// Counts how often the player shares the game, and knows what a share pays.
class ShareHelper {
 public:
  // The ways of sharing.
  static constexpr uint8_t kFriend = 1;
  static constexpr uint8_t kTimeline = 3;

  static ShareHelper* share();
  static void registerFeature();

  // How often the game was shared in that way today.
  int getShareCount(uint8_t type);
  void saveShareInfo(int type);

  // Gold for one share, and how many a day are paid.
  int getShareGold(uint8_t type) const;
  int getShareLimit(uint8_t type) const;
  int getSharePearl(uint8_t) const { return 0; }

  // Used cards: of kind 0 all, of kind 1 today's.
  int GetUseCount(uint8_t kind) const;

 private:
  ShareHelper();
  void LoadCards();
  void saveShares() const;

  int32_t m_lDay = 0;  // the day that the shares are counted for
  StateFile dayFile_;
  std::vector<ShareInfo> shares_;
  std::vector<WeiCard> cards_;
  std::vector<UseCard> usedCards_;
};
