#pragma once

#include <cstdint>

// Which cannons may be fired in the present room: from its smallest to its largest, as "LockInfo.ini" has
// them. All up to 10,000 are free; the player's level would unlock dearer ones, if there were any.
namespace CannonRules {

// The player's level, 1 to 50.
uint16_t levelOf(int64_t experience);

// The smallest and the largest cannon; both are 1 in a room without an entry in the file.
int lowest();
int highest();
// The next cannon up or down, between the room's smallest and `unlocked`; after the last comes the first.
uint16_t next(bool up, uint16_t current, uint16_t unlocked);

}  // namespace CannonRules
