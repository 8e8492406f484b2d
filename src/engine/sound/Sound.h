#pragma once

#include <string>

namespace engine {

// One music at a time, and up to 64 effects over it. ".ogg", ".mp3" and ".wav" all play as both; the content
// counts, not the ending. A missing file is silent. After end() no call does anything.
class Sound {
 public:
  static void playMusic(const std::string& file, bool loop);  // always from the start
  static void stopMusic();
  static void pauseMusic();
  static void resumeMusic();
  static bool isMusicPlaying();
  static void setMusicVolume(float volume);  // 0 to 1
  static float musicVolume();

  // Returns an id with which stopEffect() stops this one play; -1 when nothing plays. An effect is decoded in
  // the background when it is first asked for, and heard some frames later.
  static int playEffect(const std::string& file, bool loop = false);
  static void stopEffect(int id);
  static void stopAllEffects();
  static void pauseAllEffects();
  static void resumeAllEffects();
  static void preloadEffect(const std::string& file);
  // Stops the effect and frees its memory: for a screen that closes and had sounds of its own.
  static void dropEffect(const std::string& file);
  // Frees the effects that aren't playing, except those that were preloaded since the last call.
  static void dropUnused();
  static void setEffectsVolume(float volume);
  static float effectsVolume();

  // Records what one hears, in the game's time: while it runs, the sounds go on with recordMore() only.
  // Effects that are playing are stopped first.
  static void startRecording();
  static void recordMore(float seconds);
  // Saves the recording as a ".wav" file; false when it can't be written, or nothing was recorded.
  static bool endRecording(const std::string& file);

  static void end();
};

}  // namespace engine
