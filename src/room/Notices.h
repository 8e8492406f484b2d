#pragma once

#include "core/Notice.h"

// What the parts of a room tell each other.
namespace notice {

inline Notice<int> ChangeCannon;    // the player shows another kind of cannon
inline Notice<int> ClickSkillStop;  // the player has tapped that skill, and now chooses whom it hits
inline Notice<int> huojianFinish;   // a box bomb has exploded; which of the four
inline Notice<int> readyUseSkill;   // the new skill lies in his cannon; the value it strikes with

}  // namespace notice
