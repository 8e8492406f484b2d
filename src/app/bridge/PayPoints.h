#pragma once

#include <string_view>

// One thing that is sold: its price, how much of the goods it gives, and what the goods are.
struct PayPointInfo {
  int iPrice;   // gems
  int iAmount;  // gold, or skill packs
  int iPayId;   // store/purchase/Purchases.h has names for them
  const char* szPayCode;
};

// All that is sold for gems. Whoever offers something names its line, by the code or by the id: what it costs
// and gives is changed here alone. Only the bags of StoreInfo.ini say it again. Some goods stand here twice;
// the first line counts.
inline constexpr PayPointInfo g_PayPointInfo[] = {
    {250, 270000, 1, "qx001"},   {60, 60000, 1, "qx002"},     {60, 10, 6, "qx003"},
    {120, 126000, 1, "qx004"},   {680, 707200, 1, "qx005"},   {1280, 1356800, 1, "qx006"},
    {2680, 2894400, 1, "qx007"}, {5880, 6468000, 1, "qx008"}, {250, 50, 6, "qx009"},
    {250, 270000, 1, "qx010"},   {60, 60600, 1, "qx011"},     {6, 11, 6, "qx012"},
    {120, 126000, 1, "qx013"},   {680, 782000, 1, "qx014"},   {1280, 1536000, 1, "qx015"},
    {2680, 3350000, 1, "qx016"}, {5880, 7644000, 1, "qx017"}, {25, 65, 6, "qx018"},
    {180, 360000, 1, "qx019"},   {300, 600000, 1, "qx020"},   {600, 1200000, 1, "qx021"},
    {1180, 2360000, 1, "qx022"}, {2880, 5760000, 1, "qx023"}, {6180, 12360000, 1, "qx024"},
    {60, 180000, 3, "qx025"},    {150, 250000, 1, "qx026"},   {350, 800000, 1, "qx027"},
    {30, 100000, 1, "qx028"},    {10, 50000, 1, "qx029"},     {120, 144000, 10, "qx030"},
    {120, 121200, 11, "qx031"},  {120, 121200, 12, "qx032"},  {10, 0, 13, "qx033"},
    {60, 66000, 14, "qx034"},    {120, 121200, 15, "qx035"},  {250, 270000, 16, "qx036"},
    {680, 782000, 17, "qx037"},  {250, 325000, 18, "qx038"},  {120, 0, 19, "qx039"},
    {250, 0, 20, "qx040"},       {250, 500000, 1, "qx041"},   {60, 120000, 1, "qx042"},
    {60, 20, 6, "qx043"},        {120, 240000, 1, "qx044"},   {680, 1360000, 1, "qx045"},
    {1280, 2560000, 1, "qx046"}, {2680, 5360000, 1, "qx047"}, {5880, 11760000, 1, "qx048"},
    {250, 100, 6, "qx049"},      {120, 144000, 21, "qx050"},  {60, 66000, 22, "qx051"},
    {680, 952000, 23, "qx052"},  {60, 66000, 24, "qx053"},    {680, 952000, 25, "qx054"},
    {300, 750000, 26, "qx055"},  {300, 900000, 27, "qx056"},  {300, 1050000, 28, "qx057"},
    {300, 1200000, 29, "qx058"}, {300, 1350000, 30, "qx059"}, {300, 1500000, 31, "qx060"},
    {60, 150000, 32, "qx061"},   {60, 180000, 33, "qx062"},   {60, 210000, 34, "qx063"},
    {60, 240000, 35, "qx064"},   {60, 270000, 36, "qx065"},   {60, 300000, 37, "qx066"},
    {250, 0, 38, "qx067"},       {680, 0, 39, "qx068"},       {1280, 0, 40, "qx069"},
    {600, 0, 41, "qx070"},       {1180, 0, 42, "qx071"},      {12, 0, 43, "qx072"},
    {25, 0, 44, "qx073"},        {300, 0, 45, "qx074"},       {680, 0, 46, "qx075"},
    {680, 0, 47, "qx076"},       {1280, 0, 48, "qx077"},
};

// The line of what is sold in one way only: all but gold and skill packs.
constexpr PayPointInfo payPoint(int payId) {
  for (const PayPointInfo& point : g_PayPointInfo) {
    if (point.iPayId == payId) return point;
  }
  return {};
}

// One of several packs of gold. A code that isn't there doesn't compile.
consteval PayPointInfo payPoint(std::string_view code) {
  for (const PayPointInfo& point : g_PayPointInfo) {
    if (point.szPayCode == code) return point;
  }
  throw "nothing is sold under this code";
}
