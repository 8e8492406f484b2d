#pragma once

#include "Things.h"

// What drives through the sea by itself.

// A submarine that swims to the right. level = 0 to 2; its screw turns with `phase`
void drawSubmarine(Figure& figure, const Request& request);
// A rocket that flies up. tint
void drawRocket(Figure& figure, const Request& request);
