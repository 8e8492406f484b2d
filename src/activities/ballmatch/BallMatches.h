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
  int32_t award = 0;  // what the bet has brought; kNone while that isn't known
  std::string startTime;
  std::string stakeStartTime;
};

// Nothing in the game calls this: the calendar never opens its event. It is for the 64 matches of the ball
// match, of which the schedule is fixed and all else comes from a web service.
class BallMatches {
 public:
  static constexpr int kMatches = 64;

  BallMatches();

  // When the match begins, as the player reads it: "6.17 00:00".
  static std::string GetGameTime(int match);
  // The time from which the match is listed.
  static std::string GetPlayTime(int match);
  // How many seconds are left to bet on the match.
  static int64_t GetCountDown(int match);
  // How many matches are listed; none while the time isn't known.
  static int GetShowGameCount();
  // Empty when there is no such country.
  static std::string GetCountryName(int country);

  const WorldCupGameInfo& GetGameInfo(int match) const { return matches_.at(match); }

  // Reads the service's list. A single match says which one it is; longer lists have them in order.
  void read(const Json::Value& list);
  // Adds a bet that the service has accepted.
  void addBet(const Json::Value& bet);

 private:
  // Null when the service speaks of a match that doesn't exist.
  WorldCupGameInfo* matchIn(const Json::Value& record);

  std::array<WorldCupGameInfo, kMatches> matches_;
};
