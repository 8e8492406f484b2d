#pragma once

// The work of this thread so far, in ms: neither other programs nor the drawing threads count, and not what
// the graphics library and its driver do, nor the decoding of sounds.
double ownMilliseconds();
