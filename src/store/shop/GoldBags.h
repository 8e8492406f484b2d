#pragma once

// The gold bags of the page of today's offers: twice the gold that the same gems bring on the page for gold.
struct GoldBag {
  int gems;
  int gold;
};
inline constexpr GoldBag kGoldBags[] = {{180, 360000},   {300, 600000},   {600, 1200000},
                                        {1180, 2360000}, {2880, 5760000}, {6180, 12360000}};
inline constexpr int kGoldBagCount = static_cast<int>(sizeof(kGoldBags) / sizeof(GoldBag));
