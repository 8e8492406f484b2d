#pragma once

#include <cstddef>
#include <cstdint>
#include <cstring>
#include <vector>

#include "server/SkillKind.h"

// The messages between a room and the game server: numbers and records.
//
// Records are fixed layouts, little-endian, naturally aligned. A list of fish follows the header of an impact
// directly. A chair is a seat 0 to 3; 0xFFFF in a request is the player's own.

constexpr int kSeats = 4;
constexpr int kMaxFishInRecord = 200;

// Takes the record out of a message; false when the message is too short for it.
template <class Record>
bool takeRecord(const void* data, uint16_t size, Record& record) {
  if (!data || size < sizeof record) return false;
  std::memcpy(&record, data, sizeof record);
  return true;
}

// What a room asks of the server.
namespace GameRequest {
enum : uint16_t {
  CollectPurse = 34,       // no record
  Shot = 101,              // ShotRecord
  Impact = 102,            // ImpactRecord, fish
  Scene = 103,             // no record
  ChangeCannon = 104,      // CannonChange, handled only at exactly that size
  DoubleShotEnd = 107,     // any record, not read
  UnlockCannon = 108,      // UnlockRecord
  Skill = 110,             // SkillRequest
  UnlockScene = 111,       // LockSceneRecord; nobody answers it
  PaySuccess = 115,        // PaySuccessInfo
  Share = 116,             // u8 kind
  ReceiveLand = 119,       // no record; nobody answers it
  ClearSea = 120,          // no record
  FreeUnlockCannon = 121,  // u16 cannon
  PlayerExit = 124,        // u16 chair
  SkillImpact = 128,       // SkillImpactRecord, fish
  NewSkillShot = 129,      // NewSkillRecord
  SubmarineImpact = 135,   // SubmarineRecord, fish
};
}

// What the server tells a room.
namespace GameAnswer {
enum : uint16_t {
  Catch = 100,            // CatchResult
  Stage = 101,            // StageRecord
  ShotEcho = 102,         // ShotRecord as accepted
  CannonChanged = 103,    // CannonChange
  TaskFish = 110,         // TaskFishRecord
  TaskNotice = 111,       // TaskNoticeRecord
  Seat = 112,             // SeatRecord
  CannonUnlocked = 113,   // UnlockRecord
  FixScreenEnd = 116,     // no record
  SkillStart = 117,       // SkillRecord
  SkillEnd = 118,         // u8 skill kind
  Tide = 123,             // TideRecord
  SignatureBroken = 126,  // no record
  CannonFreed = 132,      // u16 cannon
  ScoreTooLow = 133,      // no record
  RoomLimit = 134,        // no record
  NewSkillReady = 141,    // no record
  NewSkillShot = 142,     // NewSkillRecord
};
}

// What has caused an impact.
namespace ImpactKind {
enum : uint8_t { Bullet = 0, RangeBomb = 1, FirstBoxBomb = 2, LastBoxBomb = 5 };
}

struct FishId {
  int32_t main = 0;
  int32_t sub = 0;
  bool operator==(const FishId&) const = default;
};

// The fish behind the header of an impact: no more than the header says, the message holds, or a record may
// list.
std::vector<FishId> takeFishIds(const void* data, uint16_t size, size_t header, uint16_t count);

struct ShotRecord {
  uint16_t chair = 0;
  uint16_t shotId = 0;
  uint16_t cannon = 0;
  uint8_t doubled = 0;
  uint8_t unused = 0;
  float angle = 0;
  float x = 0;
  float y = 0;
};
static_assert(sizeof(ShotRecord) == 20 && offsetof(ShotRecord, angle) == 8);

struct ImpactRecord {
  uint16_t chair = 0;
  uint16_t shotId = 0;  // 0xFFFF for a box bomb
  uint16_t count = 0;
  uint8_t kind = ImpactKind::Bullet;
  uint8_t unused = 0;
};
static_assert(sizeof(ImpactRecord) == 8 && offsetof(ImpactRecord, kind) == 6);

struct SkillImpactRecord {
  int32_t skill = 0;
  int32_t cannon = 0;
  uint16_t count = 0;
  uint16_t unused = 0;
};
static_assert(sizeof(SkillImpactRecord) == 12);

struct SubmarineRecord {
  int32_t level = 0;
  int32_t cannon = 0;
  int32_t budget = 0;  // the most the submarine may pay
  int32_t used = 0;    // what its earlier sweeps have paid
  uint16_t count = 0;
  uint16_t unused = 0;
};
static_assert(sizeof(SubmarineRecord) == 20 && offsetof(SubmarineRecord, count) == 16);

struct CannonChange {
  uint16_t chair = 0;
  uint16_t cannon = 0;
  uint16_t unused = 0;
};
static_assert(sizeof(CannonChange) == 6);

struct UnlockRecord {
  uint16_t cannon = 0;
  uint16_t unused = 0;
  int32_t pearls = 0;
  int32_t gold = 0;
};
static_assert(sizeof(UnlockRecord) == 12);

// Goods that have been paid for.
struct PaySuccessInfo {
  static constexpr uint16_t kRequest = 115;
  char szText[64] = {};
  uint8_t payId = 0;
  uint8_t unused[3] = {};
  int32_t payMoney = 0;
  int32_t amount = 0;  // gold, or skill packages
  int32_t pearls = 0;
  int32_t goodsKind = 0;  // the page that sold them, for statistics
};
static_assert(sizeof(PaySuccessInfo) == 84 && offsetof(PaySuccessInfo, amount) == 72);

struct SkillRequest {
  uint16_t chair = 0;
  SkillKind kind{};
  uint8_t unused = 0;
  uint16_t target = 0;  // the seat that a cannon ban aims at
};
static_assert(sizeof(SkillRequest) == 6);

struct SkillRecord {
  uint16_t chair = 0;
  SkillKind kind{};
  uint8_t unused = 0;
  uint16_t target = 0;
  uint16_t seconds = 0;
  uint8_t started = 0;
  uint8_t unused2[3] = {};
  int32_t left = 0;  // how many the seat still has
};
static_assert(sizeof(SkillRecord) == 16 && offsetof(SkillRecord, left) == 12);

struct NewSkillRecord {
  int32_t value = 0;
  float angle = 0;
  float x = 0;
  float y = 0;
};
static_assert(sizeof(NewSkillRecord) == 16);

// The player has won the new skill: the server tells the room to load it (GameAnswer::NewSkillReady).
struct NewSkillHint {
  static constexpr uint16_t kRequest = 133;
};

struct StageRecord {
  int32_t stage = 0;
  int32_t lineup = 0;
  int32_t swatch = 0;
  int32_t step = 0;
  int32_t fishCounter = 0;
};
static_assert(sizeof(StageRecord) == 20);

struct TideRecord {
  uint8_t starts = 0;  // 1 = a tide is announced, 0 = it comes now
  uint8_t background = 0;
};
static_assert(sizeof(TideRecord) == 2);

struct TaskFishRecord {
  uint8_t kind = 0;
  uint8_t unused[3] = {};
  int32_t values[2] = {};
};
static_assert(sizeof(TaskFishRecord) == 12);

// A boss comes in a few seconds.
struct TaskNoticeRecord {
  uint8_t kind = 0;
  char picture[32] = {};  // what the names of its pictures begin with
  uint8_t flag = 0;
  uint8_t unused[2] = {};
  int32_t life = 0;
  int32_t stillNeeded = 0;  // catches until the room's task is done
};
static_assert(sizeof(TaskNoticeRecord) == 44 && offsetof(TaskNoticeRecord, flag) == 33 &&
              offsetof(TaskNoticeRecord, life) == 36);

struct SeatRecord {
  uint16_t chair = 0;
  uint16_t unused[3] = {};
  int64_t score = 0;
  int64_t experience = 0;
  int64_t pearls = 0;
  uint16_t cannon = 0;
  uint16_t highestCannon = 0;
  int32_t payMoney = 0;
};
static_assert(sizeof(SeatRecord) == 40 && offsetof(SeatRecord, score) == 8 &&
              offsetof(SeatRecord, payMoney) == 36);

// What an impact has caught. The size sent with it covers only the listed fish, but the whole record is
// always there: the room reads `round` behind the full list.
struct CatchResult {
  int32_t extraPrizes = 0;
  int32_t shotId = 0;  // -1 for a box bomb, 0 for a skill, 99 for the submarine
  uint8_t doubled = 0;
  uint8_t unused = 0;
  uint16_t chair = 0;
  int32_t total = 0;  // what the impact pays
  uint16_t count = 0;
  uint16_t cannon = 0;
  FishId fish[kMaxFishInRecord];
  uint8_t round = 0;  // 1 = a box bomb
  uint8_t unused2[3] = {};

  uint16_t size() const { return static_cast<uint16_t>(24 + sizeof(FishId) * count); }
};
static_assert(sizeof(CatchResult) == 1624 && offsetof(CatchResult, fish) == 20 &&
              offsetof(CatchResult, round) == 1620);

// A seat's new score, for DataSink::onScoreEvent.
struct ChangeScore {
  uint16_t chair = 0;
  uint16_t unused[3] = {};
  int64_t score = 0;
  int64_t pearls = 0;
  int64_t experience = 0;
  int32_t payMoney = 0;
  int32_t unused2 = 0;
};
static_assert(sizeof(ChangeScore) == 40 && offsetof(ChangeScore, score) == 8);
