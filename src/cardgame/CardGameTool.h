#pragma once

#include <string>

#include "engine/animation/Armature.h"

namespace KVCardGame {

// How a player at the card table looks.
enum class PERSONSTATE { Idle, Lose, Win, Dark };

// The card game's figures and music.
class CardGameTool {
 public:
  static constexpr int kCalmMusic = 1008;
  static constexpr int kTenseMusic = 1009;

  static CardGameTool* sharedCardGameTool();

  // Returns an armature that plays already; the caller adds it to his screen.
  engine::Armature* armatureFlash(const std::string& name, const std::string& movement) const;
  // How a figure moves in that state: movements have names of their own for ladies and landlords.
  std::string personMovement(PERSONSTATE state, bool female, bool landlord) const;

  // Plays the calm or the tense music in a loop, unless the sound is off.
  void playBackgroundSound(bool off, bool normal) const;
  void stopAllSound() const;
  // One button switches both the music and the effects of the card game.
  bool isSoundOff() const;
  void switchSound(bool on) const;

  // --- Nothing in the game calls these (cardgame/unused/SpareScreens.cpp) ---

  engine::Armature* armatureFlash(const std::string& name, const std::string& sheet,
                                  const std::string& movement) const;
  // Plays a file's sound and returns its number; -1 when it is muted.
  int playEffect(bool mute, const std::string& file, bool loop = false) const;
  void stopEffect(int number) const;
  void clearAndPlayNewEffect(bool mute, const std::string& file) const;
  void clearAndPlayBackgroundSound(bool off, bool normal) const { playBackgroundSound(off, normal); }
  void pauseAllSound() const;
  void resumeBackgroundSound() const;
  void preloadSound() const {}
};

}  // namespace KVCardGame
