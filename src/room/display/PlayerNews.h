#pragma once

#include <string>
#include <vector>

#include "engine/scene/Node.h"

// The line near the upper edge that greets the player and tells what others have just won. The others are
// made up; their names come from "PlayerTips.conf".
class PlayerNews : public engine::Node {
 public:
  static PlayerNews* create();

  // `greet` begins with the player's own name.
  void start(bool greet);

 private:
  enum Kind { kJoined, kBoss, kVip, kReturned, kGreeting, kBigWin, kHomepage };

  void RandNotice();
  void Notice_RB(float);
  void NoticeMoveFinish_RB();
  std::string name() const;

  Kind next_ = kGreeting;
  std::vector<std::string> names_;
  engine::Node* line_ = nullptr;  // clips the text
};
