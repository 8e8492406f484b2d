#pragma once

#include "engine/scene/Node.h"
#include "ui/LayoutGroup.h"

// A daily task is done: a banner drops in with what it pays, stars burst above it, and a shower of coins or
// gems falls past the bottom of the screen. Then it removes itself.
class AniTaskFinish : public engine::Node {
 public:
  enum emTaskType { kDailyTask = 0, kLevelUp = 2, kTask = 3 };

  static AniTaskFinish* create() { return engine::make<AniTaskFinish>(); }

  // `done` is called with 1 when a shower for a new level has landed.
  void setAniEventCallFunc(const engine::Handler<int>& done) { done_ = done; }
  // Call it after the node was added to its parent.
  void display(emTaskType kind, int gold, int gems);

  void enter() override;

 private:
  void ShowTitle();
  void PalyLizi();
  void down();
  void showScoreNum();
  void flyScore(bool left, int count, bool gold);
  void finish();
  void destroy();

  engine::Ref<LayoutGroup> layout_;
  engine::Handler<int> done_;
  emTaskType kind_ = kDailyTask;
  int gold_ = 0;
  int gems_ = 0;
  int stars_ = 0;  // bursts so far
};
