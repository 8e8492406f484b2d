#pragma once

#include "core/Notice.h"

// What happens in the boss room, told by the display, which leads the fight, and by the boss.
namespace notice {

inline Notice<> AppearBossFish;    // the boss has arrived and can be attacked
inline Notice<> UpdateBossStatus;  // another boss is due
inline Notice<> SkillShoot;        // a match has fired
inline Notice<> SkillShoot_Finish;
inline Notice<> TollSucess;  // the boss is beaten
inline Notice<> ShakeScreen;
inline Notice<> ExitBossGame;
inline Notice<int> ChangeBossGun;  // the cannon at that place has changed

}  // namespace notice
