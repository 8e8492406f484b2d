#pragma once

#include "core/Notice.h"

// What the game server tells whoever shows it.
namespace notice {

inline Notice<uint16_t> UpdateServerScore;  // somebody's gold has changed; his chair

inline Notice<> GetNewSkill;             // a purchase has begun to bring luck
inline Notice<> SetSubmarineValid;       // the submarine can't pay for a fish that it met
inline Notice<int64_t> UpdateSubmarine;  // it has caught; its gold

inline Notice<> MatchAddPlayer;
inline Notice<> MatchStart;
inline Notice<> MatchTime;  // a second less
inline Notice<> MatchStop;
inline Notice<> MatchBulletEmpty;  // nobody has a bullet left

}  // namespace notice
