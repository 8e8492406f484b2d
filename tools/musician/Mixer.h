#pragma once

#include <vector>

#include "Instruments.h"

// Two channels, interleaved, -1 to 1.
using Sound = std::vector<float>;

// Mixes all notes; `room` is the strength of the reverb. A loop is exactly `loopLength` s long, and what
// rings on past its end sounds over its beginning; 0 = no loop, as long as it sounds.
Sound mix(const std::vector<Note>& notes, double loopLength, double room);

// Brings music to the loudness that all music has. Effects stay as loud as their recipe says.
Sound levelled(Sound music);
