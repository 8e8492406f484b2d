#pragma once

#include <string>
#include <vector>

#include "engine/scene/Node.h"
#include "ui/numbers/LabelColor.h"

// The line below the room's name that greets the player and tells, now and then, what others have just won.
// The others are made up; their names come from "PlayerTips.conf".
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
  void show(const std::vector<LabelInfo>& words);

  Kind next_ = kGreeting;
  std::vector<std::string> names_;
};
