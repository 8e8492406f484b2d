#pragma once

#include "core/Notice.h"

// What happens in the boss room, told by the display, which leads the fight, and by the boss.
namespace notice {

inline Notice<> AppearBossFish;    // he stands, and can be attacked
inline Notice<> UpdateBossStatus;  // another boss is due
inline Notice<> SkillShoot;        // a match has fired
inline Notice<> SkillShoot_Finish;
inline Notice<> TollSucess;  // he is beaten
inline Notice<> ShakeScreen;
inline Notice<> ExitBossGame;
inline Notice<int> ChangeBossGun;  // another cannon on that place

}  // namespace notice
