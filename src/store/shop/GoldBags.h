#pragma once

#include <iterator>

#include "app/bridge/PayPoints.h"

// The gold bags on the page of today's offers: twice the gold that their gems are worth.
inline constexpr PayPointInfo kGoldBags[] = {payPoint("qx019"), payPoint("qx020"), payPoint("qx021"),
                                             payPoint("qx022"), payPoint("qx023"), payPoint("qx024")};
inline constexpr int kGoldBagCount = static_cast<int>(std::size(kGoldBags));
