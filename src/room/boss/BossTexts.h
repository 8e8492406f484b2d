#pragma once

// The numbers of the boss room's texts.
namespace BossText {
enum : int {
  TooLittleGold = 163,
  WaitForAttack = 577,
  NotNow = 578,
  NotYours = 579,
  MiddleStays = 580,
  EmptyAlready = 581,
  StandsAlready = 582,
  StakeTooHigh = 583,
  FiresAlready = 584,
  HeldOut = 585,
  NobodyThere = 586,
  Recovers = 587,
  FirstPage = 588,
  LastPage = 589,
  AllBeaten = 590,
};
}  // namespace BossText
