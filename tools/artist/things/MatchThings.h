#pragma once

#include "Things.h"

// What a match is about.

void drawLaurel(Figure& figure, const Request& request);   // metal = gold, silver or bronze
void drawBullets(Figure& figure, const Request& request);  // for the shots that are left
