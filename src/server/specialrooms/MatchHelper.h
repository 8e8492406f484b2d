#pragma once

#include <array>
#include <cstdint>

#include "engine/base/Object.h"

struct MatchRankInfo {
  int score = 0;
  int seat = 0;
};

// What a match costs to enter and what its first two places win.
struct MatchEnrollInfo {
  int fee;
  int firstPrize;
  int secondPrize;
  int firstFeat;
  int secondFeat;
};

// The countdown is over, and the entry fee is due. A player who leaves before pays nothing; one who leaves
// during the match loses the fee and wins nothing.
struct MatchEntryRecord {
  static constexpr uint16_t kRequest = 100;
  int32_t room = 0;  // 1 to 4
  int32_t fee = 0;
};
static_assert(sizeof(MatchEntryRecord) == 8);

// A match is over, and the prize is due.
struct MatchSettlement {
  static constexpr uint16_t kRequest = 101;
};

// A match: the player and three simulated rivals get 600 bullets and three minutes each, and the two who
// catch most win prizes and feat points. Over many matches the odds lean towards a player who has lost.
class MatchHelper : public engine::Object {
 public:
  static constexpr int kBossRoom = 5;
  static constexpr int kRooms = 4;
  static constexpr int kSeats = 4;

  static MatchHelper* share();
  static MatchHelper* g_pMatchHelper;
  static const std::array<MatchEnrollInfo, kRooms> g_sEnrollInfo;

  // A new match; it starts once all four seats are ready.
  void init();
  void ready(int seat);
  void start() { started_ = true; }
  void matchStop();
  bool isStart() const { return started_; }
  // enroll() records that the entry fee is paid. takePrize() returns whether the player gets his prize now,
  // once for each match that he has played to the end.
  void enroll() { enrolled_ = true; }
  bool isEnrolled() const { return enrolled_; }
  bool takePrize();
  void OnTimer(float);

  // 0 outside a match, 1 to 4 a match room, 5 the boss room.
  virtual int getRoom() const { return room_; }
  virtual void setRoom(int room) { room_ = room; }
  virtual int getTime() const { return time_; }  // seconds left
  virtual void setTime(int seconds) { time_ = seconds; }
  void setOwnSeat(int seat) { ownSeat_ = seat; }

  // -1 for a seat that doesn't exist.
  int getBulletCount(int seat) const;
  int getScore(int seat) const;
  void subBullet(int seat, int count);
  void addScore(int seat, int64_t value);
  bool isGameEnd() const;
  int getReadyCount() const;

  // Best first; of equal scores the lower seat first.
  void getRank(MatchRankInfo (&ranks)[kSeats]) const;
  // The player's place and what it wins; `cut` is the percentage kept back. False while the match runs.
  bool getResult(int& rank, int64_t& prize, int& cut, int& feat) const;
  static const MatchEnrollInfo* getEnrollInfo(int room);
  // The lowest room that a player with that much gold may still play in.
  static int lowestRoomFor(int64_t gold) {
    return gold >= 5000000 ? 4 : gold >= 500000 ? 3 : gold >= 50000 ? 2 : 1;
  }

  // What the player's catch odds are multiplied with in this room.
  float getRate() const;
  void addBuffer(int value);
  void subBuffer(int value);

  static int getSystemSecond();
  void load();
  void save();

 private:
  MatchHelper();

  bool inMatchRoom() const { return room_ >= 1 && room_ <= kRooms; }

  int room_ = 0;
  int time_ = 0;
  bool started_ = false;
  bool enrolled_ = false;
  bool ended_ = false;  // and its prize is not paid yet
  int ownSeat_ = 0;
  std::array<int, kSeats> bullets_{};
  std::array<int, kSeats> scores_{};
  std::array<bool, kSeats> ready_{};
  std::array<int, kRooms> buffer_{};  // by room: the player's prizes, less nine tenths of his entry fees
};
