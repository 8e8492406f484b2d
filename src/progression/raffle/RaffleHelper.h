#pragma once

#include <cstdint>

#include "core/Notice.h"
#include "core/saved/StateFile.h"

class ServerConfig;

namespace FishSpace {
class FishBase;
}

// What one play of the raffle wheel brings.
struct RaffleResult {
  int32_t iScore = 0;  // gold won, or lost when below 0
  int32_t iSkillPackage = 0;
  int32_t bSkillPackage = 0;
};

struct RaffleRequest {
  static constexpr uint16_t kRequest = 18;
  int64_t stake = 0;
};

struct RaffleAnswer {
  static constexpr uint16_t kAnswer = 24;
  int32_t result = 0;  // 0 to 3, or the same plus 4: each result has two places on the wheel
  int32_t gold = 0;
};

// The raffle wheel and the tickets it is played with.
class RaffleHelper {
 public:
  static constexpr int kTicketsAPlay = 5;
  static constexpr int kPage = 302;  // in the usage counters

  static RaffleHelper* share();
  static void registerFeature();
  // The odds stand in the game's configuration.
  void init(ServerConfig* config) { config_ = config; }

  void fishCaught(const FishSpace::FishBase& fish);
  int getLottery() const { return m_iLotteryCount; }
  void addLottery(int n);
  void setLottery(int n);

  // Plays once for a stake: takes the tickets and returns where the wheel stops, 0 to 4.
  int subLotteryCount(int64_t stake, RaffleResult& result);
  int randResult(int bet) const;

 private:
  RaffleHelper();

  int32_t m_iLotteryCount = 10;  // raffle tickets; this many for a new player
  ServerConfig* config_ = nullptr;
  StateFile file_;
};
