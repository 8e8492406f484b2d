#pragma once

// The numbers of the display's own texts.
namespace RoomText {
enum : int {
  Props = 1100,
  FireSpeed,
  Recharge,
  GiftBags,
  FirstPurchase,
  Events,
  Amusement,
  Welfare,
  ChangeCannon,
  MyBag,
  AutoFire,
  StopFire,
  Raffle,
  Drill,
  Boss,
  FreeGold,
  Medals,
  Purse,
  Yachts = 2342,
};
}
