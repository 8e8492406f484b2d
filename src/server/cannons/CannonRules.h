#pragma once

#include <cstdint>

// Which cannons may be fired in the present room, and the player's level, which unlocks the highest ones.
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
