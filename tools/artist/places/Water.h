#pragma once

#include "Surface.h"

// The net of light that waves throw on whatever lies in shallow water: white lines on clear ground. The tile
// is seamless, and `phase` (0 to 1) is one loop without a jump. `cells` meshes lie along each side.
Surface lightNet(int side, int cells, double phase, double sharpness = 1);
