#pragma once

#include <vector>

#include "Instruments.h"

// Two channels, interleaved, -1 to 1.
using Sound = std::vector<float>;

// All notes together in a room that answers a little. A loop is exactly `loopLength` s long, and what rings
// on past its end sounds over its beginning; 0 = no loop, as long as it sounds.
Sound mix(const std::vector<Note>& notes, double loopLength, double room);

// All music is equally loud, effects as loud as their recipe.
Sound levelled(Sound music);
