#pragma once

#include <array>

#include "rewards/prizes/SeaPrizeInfo.h"

// The two prizes in each of the day's six medal chests.
using ChestPrizes = std::array<SeaPrizeInfo, 2>;
ChestPrizes chestPrizes(int chest);
