#pragma once

// The processor time of this thread so far, in ms, without the graphics library's drawing and the decoding of
// sounds.
double ownMilliseconds();
