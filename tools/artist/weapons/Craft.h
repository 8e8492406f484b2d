#pragma once

#include "Things.h"

// What drives through the sea by itself.

// It swims to the right. level = 0 to 2; its screw turns with `phase`
void drawSubmarine(Figure& figure, const Request& request);
// It flies up. tint
void drawRocket(Figure& figure, const Request& request);
