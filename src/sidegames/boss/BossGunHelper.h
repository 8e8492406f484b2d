#pragma once

#include <array>
#include <cstdint>
#include <vector>

#include "core/saved/StateFile.h"

// A cannon of the boss room: the better it is, the more it stakes on each attack.
struct BossGunInfo {
  int32_t iGunID = 0;     // the kind of cannon, as in CannonWardrobe
  int32_t iPos = 0;       // its place on the shelf, from 1
  int32_t iBetScore = 0;  // its stake in gold
};

// The three cannons with which the player fights the boss, and what each of them stakes. The middle slot is
// never empty.
class BossGunHelper {
 public:
  static constexpr int kSlots = 3;
  static constexpr int kMiddle = 1;
  static constexpr int kGuns = 14;
  static constexpr int kNoGun = 99;  // returned when no cannon has that stake

  static BossGunHelper* share();

  // Returns 0 for an empty slot.
  int GetGunBetScore(int slot) const;
  void SetGunBetScore(int slot, int bet);
  int stake() const;
  // Whether the player could pay the stake of all cannons if the one on `slot` staked `bet`. A slot that
  // doesn't exist changes nothing.
  bool IsGunBet(int slot, int bet) const;
  // What a beaten boss pays: a percentage of the stake, for each attack that he allows.
  static int GetBetRatio(int stake);

  // An unknown id or place gives the first cannon.
  BossGunInfo GetBossGunInfo(int id) const;
  BossGunInfo GetBossGunInfo_Pos(int place) const;
  // The kind of cannon with that stake, or kNoGun.
  int GetGunID(int bet) const;
  // Moves the cannons that the player owns to the front of the shelf.
  void SortBossGun();

 private:
  BossGunHelper();

  std::array<int32_t, kSlots> bets_ = {0, 100, 0};
  std::array<BossGunInfo, kGuns> guns_;
  StateFile file_;
};
