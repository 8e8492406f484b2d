#pragma once

#include <array>
#include <cstdint>
#include <vector>

#include "core/saved/StateFile.h"

// A cannon of the boss room: the better it is, the more it stakes on each attack.
struct BossGunInfo {
  int32_t iGunID = 0;     // the kind of cannon, as the player owns it
  int32_t iPos = 0;       // its place on the shelf, from 1
  int32_t iBetScore = 0;  // gold
};

// The three cannons with which the player fights the boss, and what each of them stakes. The one in the
// middle always stands.
class BossGunHelper {
 public:
  static constexpr int kSlots = 3;
  static constexpr int kMiddle = 1;
  static constexpr int kGuns = 14;
  static constexpr int kNoGun = 99;  // no kind of cannon

  static BossGunHelper* share();

  // 0 for a place without a cannon.
  int GetGunBetScore(int slot) const;
  void SetGunBetScore(int slot, int bet);
  int stake() const;
  // Whether the player's gold covers the stake with that bet on the place; any other place: as it is now.
  bool IsGunBet(int slot, int bet) const;
  // What a won or lost boss pays, in percent of the stake for each attack that he allows.
  static int GetBetRatio(int stake);

  // The first one for an id or a place there is none of.
  BossGunInfo GetBossGunInfo(int id) const;
  BossGunInfo GetBossGunInfo_Pos(int place) const;
  // Which cannon has that bet.
  int GetGunID(int bet) const;
  // The player's own to the front of the shelf.
  void SortBossGun();

 private:
  BossGunHelper();

  std::array<int32_t, kSlots> bets_ = {0, 100, 0};
  std::array<BossGunInfo, kGuns> guns_;
  StateFile file_;
};
