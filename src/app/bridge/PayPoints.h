#pragma once

#include <string_view>

// What is sold for gems.
namespace PayId {
enum : int {
  Gold = 1,
  FirstPack = 3,  // once only
  SkillPacks = 6,
  NewPlayerDay = 10,    // all tasks of a day of the new player's event
  NewPlayerBalls = 11,  // the balls of that event, drawn again
  DailyPayDay = 12,
  FestivalSmall = 13,
  CardLit = 14,
  CardsFresh = 15,
  LateSignIn = 16,
  LateSignInLarge = 17,
  CrazyWheelTurn = 18,
  FestivalMiddle = 19,
  FestivalLarge = 20,
  NotOffered = 21,
  FirecrackersFew = 22,
  FirecrackersMany = 23,
  PhonePrizeFew = 24,
  PhonePrizeMany = 25,
  FirstVipBag = 26,
  FirstMedalBag = 32,
  FirstPropBag = 38,
  LastPropBag = 42,
  DoubleDice = 43,
  PreciseDice = 44,
  FirstCannon = 45,
  LastCannon = 48,
};

// Whether events and tasks count such a purchase as one of gold or skills. Bags that hold these count, too.
constexpr bool isGoldOrSkills(int payId) {
  return payId == Gold || payId == FirstPack || payId == SkillPacks ||
         (payId >= FirstVipBag && payId <= FirstPropBag);
}
}  // namespace PayId

// One thing that is sold: its price, how much of the goods it gives, and what the goods are.
struct PayPointInfo {
  int iPrice;   // gems
  int iAmount;  // gold, or skill packs
  int iPayId;   // a PayId
  const char* szPayCode;
};

// All that is sold for gems. A screen that sells something names its line, by the code or by the id, so
// prices and amounts are changed only here; the bags also have theirs in StoreInfo.ini. When goods are listed
// twice, the first line counts.
inline constexpr PayPointInfo g_PayPointInfo[] = {
    {250, 270000, PayId::Gold, "qx001"},
    {60, 60000, PayId::Gold, "qx002"},
    {60, 10, PayId::SkillPacks, "qx003"},
    {120, 126000, PayId::Gold, "qx004"},
    {680, 707200, PayId::Gold, "qx005"},
    {1280, 1356800, PayId::Gold, "qx006"},
    {2680, 2894400, PayId::Gold, "qx007"},
    {5880, 6468000, PayId::Gold, "qx008"},
    {250, 50, PayId::SkillPacks, "qx009"},
    {250, 270000, PayId::Gold, "qx010"},
    {60, 60600, PayId::Gold, "qx011"},
    {6, 11, PayId::SkillPacks, "qx012"},
    {120, 126000, PayId::Gold, "qx013"},
    {680, 782000, PayId::Gold, "qx014"},
    {1280, 1536000, PayId::Gold, "qx015"},
    {2680, 3350000, PayId::Gold, "qx016"},
    {5880, 7644000, PayId::Gold, "qx017"},
    {25, 65, PayId::SkillPacks, "qx018"},
    {180, 360000, PayId::Gold, "qx019"},
    {300, 600000, PayId::Gold, "qx020"},
    {600, 1200000, PayId::Gold, "qx021"},
    {1180, 2360000, PayId::Gold, "qx022"},
    {2880, 5760000, PayId::Gold, "qx023"},
    {6180, 12360000, PayId::Gold, "qx024"},
    {60, 180000, PayId::FirstPack, "qx025"},
    {150, 250000, PayId::Gold, "qx026"},
    {350, 800000, PayId::Gold, "qx027"},
    {30, 100000, PayId::Gold, "qx028"},
    {10, 50000, PayId::Gold, "qx029"},
    {120, 144000, PayId::NewPlayerDay, "qx030"},
    {120, 121200, PayId::NewPlayerBalls, "qx031"},
    {120, 121200, PayId::DailyPayDay, "qx032"},
    {10, 0, PayId::FestivalSmall, "qx033"},
    {60, 66000, PayId::CardLit, "qx034"},
    {120, 121200, PayId::CardsFresh, "qx035"},
    {250, 270000, PayId::LateSignIn, "qx036"},
    {680, 782000, PayId::LateSignInLarge, "qx037"},
    {250, 325000, PayId::CrazyWheelTurn, "qx038"},
    {120, 0, PayId::FestivalMiddle, "qx039"},
    {250, 0, PayId::FestivalLarge, "qx040"},
    {250, 500000, PayId::Gold, "qx041"},
    {60, 120000, PayId::Gold, "qx042"},
    {60, 20, PayId::SkillPacks, "qx043"},
    {120, 240000, PayId::Gold, "qx044"},
    {680, 1360000, PayId::Gold, "qx045"},
    {1280, 2560000, PayId::Gold, "qx046"},
    {2680, 5360000, PayId::Gold, "qx047"},
    {5880, 11760000, PayId::Gold, "qx048"},
    {250, 100, PayId::SkillPacks, "qx049"},
    {120, 144000, PayId::NotOffered, "qx050"},
    {60, 66000, PayId::FirecrackersFew, "qx051"},
    {680, 952000, PayId::FirecrackersMany, "qx052"},
    {60, 66000, PayId::PhonePrizeFew, "qx053"},
    {680, 952000, PayId::PhonePrizeMany, "qx054"},
    {300, 750000, PayId::FirstVipBag, "qx055"},
    {300, 900000, PayId::FirstVipBag + 1, "qx056"},
    {300, 1050000, PayId::FirstVipBag + 2, "qx057"},
    {300, 1200000, PayId::FirstVipBag + 3, "qx058"},
    {300, 1350000, PayId::FirstVipBag + 4, "qx059"},
    {300, 1500000, PayId::FirstVipBag + 5, "qx060"},
    {60, 150000, PayId::FirstMedalBag, "qx061"},
    {60, 180000, PayId::FirstMedalBag + 1, "qx062"},
    {60, 210000, PayId::FirstMedalBag + 2, "qx063"},
    {60, 240000, PayId::FirstMedalBag + 3, "qx064"},
    {60, 270000, PayId::FirstMedalBag + 4, "qx065"},
    {60, 300000, PayId::FirstMedalBag + 5, "qx066"},
    {250, 0, PayId::FirstPropBag, "qx067"},
    {680, 0, PayId::FirstPropBag + 1, "qx068"},
    {1280, 0, PayId::FirstPropBag + 2, "qx069"},
    {600, 0, PayId::FirstPropBag + 3, "qx070"},
    {1180, 0, PayId::LastPropBag, "qx071"},
    {12, 0, PayId::DoubleDice, "qx072"},
    {25, 0, PayId::PreciseDice, "qx073"},
    {300, 0, PayId::FirstCannon, "qx074"},
    {680, 0, PayId::FirstCannon + 1, "qx075"},
    {680, 0, PayId::FirstCannon + 2, "qx076"},
    {1280, 0, PayId::LastCannon, "qx077"},
};

// The line of goods that are sold at one price only: all but gold and skill packs.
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
