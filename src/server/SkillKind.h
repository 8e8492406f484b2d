#pragma once

#include <cstdint>

// The six skills, by their numbers in records and saved games. Nothing uses the fifth, though every skill
// pack contains it.
enum class SkillKind : uint8_t {
  kLock = 1,
  kAutoFire = 2,
  kFrenzy = 3,  // three shots at a time
  kFreeze = 4,  // the sea stands still
  kFifth = 5,
  kCannonBan = 6,  // another seat can't fire
};
constexpr SkillKind kAllSkills[] = {SkillKind::kLock,   SkillKind::kAutoFire, SkillKind::kFrenzy,
                                    SkillKind::kFreeze, SkillKind::kFifth,    SkillKind::kCannonBan};
// The index of a skill in lists that have an entry for each.
constexpr int placeOf(SkillKind skill) {
  return static_cast<int>(skill) - 1;
}
