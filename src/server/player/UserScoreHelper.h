#pragma once

#include <array>
#include <cstdint>
#include <string>

#include "server/player/UserScoreStatus.h"

// Gold and experience that somebody gives the player. The answer is the same.
struct GoldAndExperience {
  static constexpr uint16_t kRequest = 12;
  static constexpr uint16_t kAnswer = 16;
  int32_t gold = 0;
  int32_t experience = 0;
};
static_assert(sizeof(GoldAndExperience) == 8);

// What the player owns, exactly.
int64_t ownGold();

// Keeps the player's gold, experience, pearls and cannon, and the same for the four seats of the table.
//
// The own record is signed. Who changes one of its signed values first asks CheckSign() and afterwards calls
// Sign(); a record that was changed behind the game's back is no longer saved.
class UserScoreHelper {
 public:
  static UserScoreHelper* share();

  // Reads the own record and what the game still owed for it, repairs it, and signs whatever it holds.
  void load();
  // Writes the own record. False, and nothing written, when it or the configuration was tampered with.
  bool save();

  void Sign();
  bool CheckSign() const;
  const std::string& GetSignStr() const;

  UserScoreStatus* getMeScore() { return &me_; }
  // Null for a chair that isn't 0 to 3.
  UserScoreStatus* getOtherUserScore(uint16_t chair);

  // The stored form: eight numbers with bars between them; the last three may be missing. A text with less
  // changes nothing and answers false.
  static std::string UserScoreToChar(const UserScoreStatus& status);
  static bool CharToUserScore(UserScoreStatus& status, const std::string& text);

 private:
  UserScoreHelper() = default;
  void write();

  using SignedValues = std::array<int64_t, 4>;

  UserScoreStatus me_;
  std::array<UserScoreStatus, 4> seats_;
  // The last signature and what it was made from, so that asking again costs no digest. Every bit of the
  // values is turned round: who searches the memory for the gold finds it once.
  mutable SignedValues signedValues_{};
  mutable std::string sign_;
};
