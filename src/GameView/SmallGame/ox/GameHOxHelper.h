#pragma once

#include <array>
#include <cstdint>

#include "core/saved/StateFile.h"

// What the hundred-player ox table keeps between rounds and between runs: the house's fund, the jackpot, the
// last ten rounds, and the crowd that plays along, which is large in the evening and small at night.
class GameHOxHelper {
 public:
  static constexpr int kAreas = 4;
  static constexpr int kRounds = 10;

  static GameHOxHelper* share();
  static void registerFeature();

  // Called before the table opens. Lets the jackpot grow and adds random rounds for the time that the player
  // was away.
  void enter();

  // Whether the house's fund can pay what the player would win.
  bool IsSendGameScore(int64_t net) const { return m_iGameSendControl >= net; }
  int GetGameScore() const { return m_iGameSendControl; }
  void UpdateGameScore(int64_t delta) { change(m_iGameSendControl, delta); }
  // The jackpot that can be won, and what is shown on top of it.
  int GetGoldScore() const { return m_iGoldSendControl; }
  void UpdateGoldScore(int64_t delta) { change(m_iGoldSendControl, delta); }
  int GetShamGoldScore() const { return m_iShamGoldControl; }
  void UpdateShamGoldScore(int64_t delta) { change(m_iShamGoldControl, delta); }

  // The player's gold must cover all stakes this many times.
  int GetMaxStakeMultiple() const { return 4; }

  // Four digits, one for each area: 2 = it beat the banker, 1 = it lost. With `stamp` it was played just now.
  void SetResult(int code, bool stamp);
  // 0 = the oldest, 9 = the newest.
  int GetResult(int index) const;

  // The crowd: how many are at the table, and what they stake on one area.
  int GetRandOtherPlayer();
  int GetRandStakeScore() const;

 private:
  GameHOxHelper();
  Json::Value state() const;
  void load();
  void change(int32_t& pool, int64_t delta);

  void CheckRandGold();
  void CheckRandResult();

  int32_t m_iGameSendControl = 0;
  int32_t m_iGoldSendControl = 0;
  int32_t m_iShamGoldControl = 0;
  int32_t m_iComeGameTime = 0;  // network time of the last round
  std::array<int32_t, kRounds> m_iResult{};
  int others_ = 0;
  StateFile file_;
};
