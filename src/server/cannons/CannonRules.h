#pragma once

#include <cstdint>

// Which cannons may be fired in the present room: from its smallest to its largest, as "LockInfo.ini" has
// them. All up to 10,000 are free; the player's level would unlock dearer ones, if there were any.
namespace CannonRules {

// 1 to 50.
uint16_t levelOf(int64_t experience);

// 1 in a room that has no limits.
int lowest();
int highest();
// The next cannon up or down that the room allows and the player has unlocked (up to `unlocked`), round and
// round.
uint16_t next(bool up, uint16_t current, uint16_t unlocked);

}  // namespace CannonRules
