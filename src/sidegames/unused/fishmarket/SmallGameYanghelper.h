#pragma once

#include <cstdint>

// Nothing in the game calls this. It is for a game in which the player stakes sharks from his fish market
// (SellFishHelper): up to seven rounds, and each that he wins doubles what he gets. He may stop after any of
// them and collect; with a lost round all is gone, unless he pays to go on.
//
// What receiveScore() returns is given by the handler of the game's request (Prizes::give), which also takes
// the price of going on.
class SmallGameYanghelper {
 public:
  static constexpr int kRounds = 7;

  static SmallGameYanghelper* share();

  // Takes the sharks; false when the player hasn't that many.
  bool startGame(int sharks);
  // Plays a round and returns whether it was won. After the last round the player can only collect.
  bool play();
  int64_t getScore() const;  // the gold so far
  // Collects: the gold so far, and after the last round the bonus.
  int64_t receiveScore();
  int64_t getAllPassScore() const;  // the bonus
  // The price of going on after a lost round; 0 when there is none.
  int64_t getReliveDem() const;
  // Goes on where the round was lost.
  bool relive();

 private:
  enum class Status { kIdle, kPlaying, kLost };

  SmallGameYanghelper() = default;

  Status status_ = Status::kIdle;
  int32_t stake_ = 0;  // sharks
  int step_ = 0;       // rounds won
};
