#pragma once

#include <array>
#include <cstdint>
#include <string>
#include <vector>

#include "core/saved/Json.h"

// One match: who plays, what a bet on each side brings, and what the player has bet.
struct WorldCupGameInfo {
  static constexpr int kNone = -1;

  int32_t index = 0;
  int32_t redTeam = 0;  // countries
  int32_t blueTeam = 0;
  int32_t winTeam = kNone;
  std::string redOdds;
  std::string blueOdds;
  int64_t redInvest = 0;  // the player's golden balls
  int64_t blueInvest = 0;
  int32_t award = 0;  // what the bet has brought; kNone while nobody knows
  std::string startTime;
  std::string stakeStartTime;
};

// Nothing in the game calls this: the calendar never opens its event. It is for the 64 matches of the ball
// match, of which the schedule is fixed and all else comes from a web service.
class BallMatches {
 public:
  static constexpr int kMatches = 64;

  BallMatches();

  // When it begins, as the player reads it: "6.17 00:00".
  static std::string GetGameTime(int match);
  // From when on it is listed.
  static std::string GetPlayTime(int match);
  // Seconds in which one can still bet on it.
  static int64_t GetCountDown(int match);
  // How many are listed; none while the time isn't known.
  static int GetShowGameCount();
  // Empty when there is no such country.
  static std::string GetCountryName(int country);

  const WorldCupGameInfo& GetGameInfo(int match) const { return matches_.at(match); }

  // The service's list: a single match says which it is, others come in order.
  void read(const Json::Value& list);
  // The service has taken a bet.
  void addBet(const Json::Value& bet);

 private:
  // Null when the service speaks of a match that doesn't exist.
  WorldCupGameInfo* matchIn(const Json::Value& record);

  std::array<WorldCupGameInfo, kMatches> matches_;
};
