#pragma once

// The numbers of texts that several screens show. A text that only one screen shows has its name there.
namespace text {

constexpr int kNoTime = 53;  // the date isn't known yet, so nobody can say what today brings
constexpr int kNotEnoughGold = 69;
constexpr int kThanksForSharing = 81;
constexpr int kNotShared = 82;
constexpr int kBought = 83;
constexpr int kCopied = 87;
constexpr int kNoConnection = 88;
constexpr int kWait = 89;
constexpr int kNeedsGold = 137;  // %d: how much
constexpr int kEventCannonOver = 165;
constexpr int kItIsYours = 271;
constexpr int kNoneLeft = 499;   // of a skill or a prop
constexpr int kFromGold = 1227;  // %s: how much
constexpr int kCodeUsed = 549;
constexpr int kCodeWrong = 550;
constexpr int kServiceClosed = 567;
constexpr int kNotOver = 568;  // for a player who wants to leave during a round
constexpr int kBetFirst = 569;
constexpr int kTooLittleGold = 571;
constexpr int kFailed = 591;
constexpr int kBackSoon = 596;  // for something that can't be had now
constexpr int kNothingToday = 601;
constexpr int kEventClosed = 608;
constexpr int kFirstRoomName = 1221;
constexpr int kCollect = 1375;
constexpr int kDay = 1462;  // %d: which
constexpr int kPlaceBets = 1710;
constexpr int kClear = 1713;
constexpr int kRepeat = 1714;
constexpr int kAuto = 1717;
constexpr int kStop = 1718;
constexpr int kNotThisTime = 1720;
constexpr int kBigWin = 1770;
constexpr int kChooseChip = 1790;
constexpr int kDiskFull = 2092;
constexpr int kSold = 2427;
constexpr int kLeft = 2620;  // %d: how many
constexpr int kDays = 3030;  // %d: how many
constexpr int kFirstMedalName = 3060;

}  // namespace text
