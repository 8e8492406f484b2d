#pragma once

#include <cstddef>
#include <cstdint>

// The messages between dialogs, pages and feature helpers and the game server: numbers and records. Records
// are fixed layouts, little-endian, naturally aligned.

namespace LobbyRequest {
enum : uint16_t {
  RestartDailyTasks = 3,  // no record
  StartTimeTask = 4,      // no record
  AddScore = 12,          // GoldAndExperience
  VipReward = 19,         // i32 level
  Relief = 20,            // ReliefRequest
  CardHand = 21,          // no record
  CardHandOver = 22,      // CardHandResult; no answer
  SmallGift = 23,         // no record
  TimedBag = 32,          // i32, 1 = doubled
  MedalChest = 35,        // MedalChestRequest
  RankPrize = 71,         // RankPrizeRequest
  UseProp = 82,           // i32 prop
  NewPlayerPrize = 84,    // NewPlayerPrizeRequest
  RedBag = 89,            // no record
  WishDragon = 91,        // no record
  MatchEntry = 100,       // MatchEntryRecord
  MatchSettlement = 101,  // no record
  SignIn = 119,           // SignInRequest
  NewSkillHint = 133,     // no record
  ChainTaskPrize = 300,   // PrizeRecord
  AdvertPrize = 303,      // PrizeRecord
};
}

namespace LobbyAnswer {
enum : uint16_t {
  StageTask = 3,
  StageTaskDone = 4,    // i32 prize
  DailyTasks = 5,       // once for each stage
  DailyTaskDone = 6,    // i32 stage, OneTaskInfo
  TaskGroup = 13,       // TaskGroupRecord
  ScoreAdded = 16,      // the request
  VipReward = 25,       // i32 gold
  Relief = 26,          // ReliefAnswer
  GoldFingerDue = 27,   // no record
  ScratchCardDue = 28,  // i32 prize
  CardHand = 30,        // 5 cards, a byte each: suit << 4 | value
  TimedBag = 43,        // i32 gold
  SmallGift = 44,       // i32 gold
  TimeTask = 50,        // OneTaskInfo
  TimeTaskDone = 51,    // OneTaskInfo
  MorrowPurse = 54,     // i32 gold
  MedalChest = 55,      // MedalChestAnswer
  RankPrize = 71,       // RankPrizeAnswer
  PropUsed = 82,        // PropUsedRecord
  NewPlayerPrize = 84,  // NewPlayerPrizeAnswer
  RedBag = 89,          // RedBagAnswer
  WishDragon = 91,      // WishDragonAnswer
  SignIn = 131,         // SignInAnswer
};
}

struct GoldAndExperience {
  int32_t gold = 0;
  int32_t experience = 0;
};
static_assert(sizeof(GoldAndExperience) == 8);

// What somebody has tapped out of a card fish's hand.
struct CardHandResult {
  int32_t gold = 0;
  int32_t taps = 0;
  int32_t seconds = 0;
};
static_assert(sizeof(CardHandResult) == 12);

// One prize: what it is, by the numbers of the request that it goes with, and how many.
struct PrizeRecord {
  int32_t type = 0;
  int32_t count = 0;
};
static_assert(sizeof(PrizeRecord) == 8);

struct ReliefRequest {
  enum Kind : int32_t { kInRoom = 2 };  // after a long wait in a room; all others only to who has nothing
  int32_t kind = 0;
  int32_t film = 0;  // 1 = the player has watched a film for it
};
static_assert(sizeof(ReliefRequest) == 8);

struct ReliefAnswer {
  int32_t kind = 0;
  int32_t gold = 0;
  const char* text = "";  // for the player; good as long as the answer goes round
};

struct MedalChestRequest {
  int32_t chest = 0;
  int32_t doubled = 0;
};
static_assert(sizeof(MedalChestRequest) == 8);

struct MedalChestAnswer {
  int32_t chest = 0;
  int32_t gold = 0;
  int32_t unused = 0;
};
static_assert(sizeof(MedalChestAnswer) == 12);

struct RankPrizeRequest {
  int32_t list = 0;  // 0 = the day's, 1 = the week's
  int32_t rank = 0;  // from 1
};
static_assert(sizeof(RankPrizeRequest) == 8);

struct NewPlayerPrizeRequest {
  int32_t task = 0;
  uint8_t final = 0;  // 1 = the prize at the end of the seven days
  uint8_t unused[3] = {};
};
static_assert(sizeof(NewPlayerPrizeRequest) == 8);

struct NewPlayerPrizeAnswer {
  int32_t task = 0;
  int32_t gold = 0;
  int32_t unused = 0;
  uint8_t final = 0;
  uint8_t unused2[3] = {};
};
static_assert(sizeof(NewPlayerPrizeAnswer) == 16);

// How many of each thing were in the red bag: all are 0 but one.
struct RedBagAnswer {
  int32_t unused = 0;
  int32_t prop19 = 0;
  int32_t prop20 = 0;
  int32_t prop21 = 0;
  int32_t prop57 = 0;
  int32_t prop58 = 0;
  int32_t skill3 = 0;
  int32_t yachtProp0 = 0;
  int32_t yachtProp1 = 0;
};
static_assert(sizeof(RedBagAnswer) == 36);

struct WishDragonAnswer {
  int32_t gold = 0;
  int32_t half = 0;  // 1 = the gold is half of what the player had
  int32_t raffleTickets = 0;
  int32_t cannonBans = 0;
  int32_t seaLottery = 0;
  int32_t skillPackages = 0;
  int32_t whole = 0;  // 1 = it is as much as he had
};
static_assert(sizeof(WishDragonAnswer) == 28);

struct SignInRequest {
  enum Kind : uint8_t { kToday = 0, kInARow = 1, kInTheMonth = 2, kTodayDoubled = 3 };
  uint8_t kind = kToday;
  uint8_t step = 0;
};
static_assert(sizeof(SignInRequest) == 2);

struct SignInAnswer {
  uint8_t kind = 0;
  uint8_t unused[3] = {};
  int32_t gold = 0;
  int32_t unused2 = 0;
  int32_t type = 0;
  int32_t count = 0;
};
static_assert(sizeof(SignInAnswer) == 20);

// A formation has been caught through one of its fish.
struct TaskGroupRecord {
  int32_t kind = 7;
  int32_t main = 0;
  int32_t sub = 0;
};
static_assert(sizeof(TaskGroupRecord) == 12);

struct PropUsedRecord {
  int32_t prop = 0;
  int32_t gold = 0;
  int32_t skillPackages = 0;
  int32_t cannonBans = 0;  // skills of kind 6
  int32_t unused = 0;
  int32_t lotteryProps = 0;  // of prop 14
};
static_assert(sizeof(PropUsedRecord) == 24);

struct MatchEntryRecord {
  int32_t room = 0;  // 1 to 4
  int32_t fee = 0;
};
static_assert(sizeof(MatchEntryRecord) == 8);
