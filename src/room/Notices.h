#pragma once

#include "core/Notice.h"

// What the parts of a room tell each other.
namespace notice {

inline Notice<int> ChangeCannon;    // the player shows another kind of cannon
inline Notice<int> ClickSkillStop;  // the player has tapped that skill, and now chooses whom it hits
inline Notice<int> huojianFinish;   // the box bomb with that number, 0 to 3, has exploded
inline Notice<int> readyUseSkill;   // the cannon now holds the new skill, which strikes with that value

}  // namespace notice
