#pragma once

#include "core/Notice.h"

// What the game server tells the screens.
namespace notice {

inline Notice<uint16_t> UpdateServerScore;  // the gold of the seat with that chair number has changed

inline Notice<> GetNewSkill;             // a player who has paid gets the new skill
inline Notice<> SetSubmarineValid;       // the submarine has touched a fish that its budget can't pay
inline Notice<int64_t> UpdateSubmarine;  // the submarine has caught fish that pay that much gold

inline Notice<> MatchAddPlayer;
inline Notice<> MatchStart;
inline Notice<> MatchTime;  // another second of the match has passed
inline Notice<> MatchStop;
inline Notice<> MatchBulletEmpty;  // nobody has a bullet left

}  // namespace notice
