#pragma once

#include "Things.h"

// A young otter from head to foot, who works in the scenes of the seasons. mood as a card player's, girl=yes;
// hat = straw, miner, baker, sailor or none
void drawOtterling(Figure& figure, const Request& request);
