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
  FirstAid = 20,          // i32 kind, i32 advert
  CardHand = 21,          // no record
  CardHandOver = 22,      // CardHandResult; no answer
  SmallGift = 23,         // no record
  UseProp = 82,           // i32 prop
  MatchEntry = 100,       // MatchEntryRecord
  MatchSettlement = 101,  // no record
  NewSkillHint = 133,     // no record
};
}

namespace LobbyAnswer {
enum : uint16_t {
  StageTask = 3,
  StageTaskDone = 4,    // i32 prize
  DailyTasks = 5,       // once for each stage
  TaskGroup = 13,       // TaskGroupRecord
  ScoreAdded = 16,      // the request
  GoldFingerDue = 27,   // no record
  ScratchCardDue = 28,  // i32 prize
  CardHand = 30,        // 5 cards, a byte each: suit << 4 | value
  SmallGift = 44,       // i32 gold
  TimeTask = 50,        // OneTaskInfo
  TimeTaskDone = 51,    // OneTaskInfo
  PropUsed = 82,        // PropUsedRecord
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
