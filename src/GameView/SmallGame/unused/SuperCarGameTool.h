#pragma once

#include <string>

#include "GameView/SmallGame/unused/GameTool.h"
#include "core/SoundHelper.h"

namespace KVSuperCarGame {

// Nothing in the game calls this: the fruit ring's small animations and sounds, for the super car's table.
// Only resumeBackgroundSound() starts its music.
class SuperCarGameTool : public Fruit::GameTool {
 public:
  static SuperCarGameTool* sharedSuperCarGameTool() {
    static auto* only = new SuperCarGameTool;
    return only;
  }

  using GameTool::playEffect;
  void playEffect(bool off, unsigned number) {
    if (!off) SoundHelper::sharedEngine()->playEffect(static_cast<int>(number));
  }
  void resumeBackgroundSound() { SoundHelper::sharedEngine()->playBackMusic(kMusic, true); }
  void playBackgroundSound(bool) {}
  void clearAndPlayBackgroundSound(bool) {}

 private:
  static constexpr int kMusic = 249;
};

}  // namespace KVSuperCarGame
