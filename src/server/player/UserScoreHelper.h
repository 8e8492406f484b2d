#pragma once

#include <array>
#include <cstdint>
#include <string>

#include "server/player/UserScoreStatus.h"

// Gold and experience that the player is given. The answer is the same record.
struct GoldAndExperience {
  static constexpr uint16_t kRequest = 12;
  static constexpr uint16_t kAnswer = 16;
  int32_t gold = 0;
  int32_t experience = 0;
};
static_assert(sizeof(GoldAndExperience) == 8);

// The player's gold as the server knows it.
int64_t ownGold();

// Keeps the player's gold, experience, pearls and cannon, and the same for the four seats of the table.
//
// The player's own record is signed. Before you change a signed value, ask CheckSign(), and afterwards call
// Sign(); a record that was changed behind the game's back is no longer saved.
class UserScoreHelper {
 public:
  static UserScoreHelper* share();

  // Reads the player's own record, repairs it, adds what the game still owed him, and signs it.
  void load();
  // Writes the player's own record. False, and nothing written, when it or the configuration was tampered
  // with.
  bool save();

  void Sign();
  bool CheckSign() const;
  const std::string& GetSignStr() const;

  UserScoreStatus* getMeScore() { return &me_; }
  // Null for a chair that isn't 0 to 3.
  UserScoreStatus* getOtherUserScore(uint16_t chair);

  // The stored form: eight numbers with bars between them; the last three may be missing. A text with fewer
  // changes nothing and returns false.
  static std::string UserScoreToChar(const UserScoreStatus& status);
  static bool CharToUserScore(UserScoreStatus& status, const std::string& text);

 private:
  UserScoreHelper() = default;
  void write();

  using SignedValues = std::array<int64_t, 4>;

  UserScoreStatus me_;
  std::array<UserScoreStatus, 4> seats_;
  // The last signature and the values that it was made from: no new digest is needed until they change. The
  // values are kept with all bits inverted: somebody who searches the memory for the gold finds it only once.
  mutable SignedValues signedValues_{};
  mutable std::string sign_;
};
