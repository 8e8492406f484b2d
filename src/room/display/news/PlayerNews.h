#pragma once

#include <vector>

#include "engine/scene/Node.h"
#include "room/tablemates/PlayerNames.h"
#include "ui/numbers/LabelColor.h"

// The line below the room's name that greets the player and tells, now and then, what others have just won.
// The others are made up.
class PlayerNews : public engine::Node {
 public:
  static PlayerNews* create() { return engine::make<PlayerNews>(); }

  // With `greet`, the first news greets the player by name.
  void start(bool greet);

 private:
  enum Kind { kJoined, kBoss, kVip, kReturned, kGreeting, kBigWin, kHomepage };

  void RandNotice();
  void Notice_RB(float);
  void NoticeMoveFinish_RB();
  void show(const std::vector<LabelInfo>& words);

  Kind next_ = kGreeting;
  PlayerNames names_;
};
