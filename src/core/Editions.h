#pragma once

// The game comes to players through many channels (FileString::getChannelByFile()), and in some of them it is
// an edition of its own. What sets each apart:
namespace edition {
enum : int {
  kPhonePrize = 101,     // has the event with phones as prizes
  kOwnShop = 105,        // a shop beside the game
  kMayLackRaffle = 107,  // has the raffle's medal task only if GameConfig.ini says so
  kOnePicture = 118,     // logo and title are one
  kBagsForAll = 120,     // sells bags whatever the player's level is
  kAsksForUpdate = 502,  // looks for a newer version when the player starts
  kPartner = 809,        // a title of its own
  kOtherName = 815,      // a title and a background of its own, and no social button
};
constexpr bool isOverseas(int channel) {
  return channel == 808 || (channel >= 810 && channel <= 813);
}
constexpr bool asksHowToPay(int channel) {
  return channel == 808 || channel == 810;
}
// Two services know which orders were paid. An edition may ask one of them, both, or none.
constexpr bool hasOrderService(int channel) {
  return channel == 806 || channel == 813;
}
constexpr bool hasOverseasOrderService(int channel) {
  return channel == 811 || channel == 813;
}
}  // namespace edition
