#pragma once

#include "core/Notice.h"

// What the parts of a room tell each other.
namespace notice {

inline Notice<int> ClickSkillStop;  // the player has tapped that skill, and now chooses whom it hits
inline Notice<int> huojianFinish;   // a box bomb has exploded; which of the four

}  // namespace notice
