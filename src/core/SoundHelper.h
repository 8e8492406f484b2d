#pragma once

#include <cstdint>
#include <initializer_list>
#include <map>
#include <string>

// The switches of the settings dialog.
struct SetUpSwitches {
  bool music = true;
  bool effect = true;
  bool third = true;  // kept with the others; nothing shows or reads it
  bool operator==(const SetUpSwitches&) const = default;
};

// The game's sounds, by number, as the player's switches allow them: effects are "10.ogg", music is "6.mp3".
//
// Two rules keep a busy room from drowning in noise: a limited effect sounds at most once in 300 ms, and a
// protected effect silences all limited ones for some seconds.
class SoundHelper {
 public:
  static constexpr int kScore = 13;
  static constexpr int kLobbyMusic = 6;  // also plays on the login screen

  static SoundHelper* sharedEngine();

  static inline SetUpSwitches setUp;
  static bool bOpenMusic() { return setUp.music; }
  static bool bOpenEffect() { return setUp.effect; }

  void playBackMusic(int number, bool loop);
  void stopBackMusic();
  // Changes to another track, which repeats for ever; 0 = a random one of the rooms' four.
  void changeBackMusic(int number);

  // Obeys the effect switch, and is silent when a mini-game covers the room and the effect isn't one of its
  // own.
  void playEffect(int number, bool loop = false);
  // Obeys no switch.
  void playEffect(const std::string& file, bool loop = false);
  void playEffectLimit(int number);
  void playEffectProtect(int number, int seconds);
  void preloadEffect(std::initializer_list<int> numbers);
  void stopEffect(int number);
  void stopAllEffects();
  void resumeAllEffects();
  // Mini-games silence the game's effects while they are open.
  void stopGameEffects();
  void resumeGameEffects();

  // While the ox game is on, only the effects of the ox bonus game are heard; while the wheel game is on,
  // only those of the raffle wheel and the drill game.
  void setOxGame(bool on) { oxGame_ = on; }
  void setWheelGame(bool on) { wheelGame_ = on; }

  void playClick();  // the sound of every button
  void playBullet(uint16_t cannon);
  void playNet(uint16_t cannon);
  void playFishDead(int kind);
  void playPraise();  // a voice cheers a good catch
  void playShakeDice();
  void playDealerSpeak(bool other);
  void playWaitSound();
  void playReportPoint(int point);  // 2 to 12
  void playDealerLaugh();
  void playDealerSad();
  void playFruitEffectId(int type, int kind);
  void playWave() {}

  // --- Nothing in the game calls these ---

  static bool bOpenSmooth() { return false; }
  void setBackSoundVolume(float volume);
  void setSoundVolume(float volume);
  // These obey no switch.
  void playOgg(int number, bool loop = false);
  void playMp3(int number, bool loop = false);
  void playWav(int number, bool loop = false);
  void playScore(int gained);
  void playCompareBg();
  void playOXBetSound();
  void playBossMusic() {}

 private:
  SoundHelper();
  void playOneOf(int first, int count);

  std::map<std::string, int> playing_;  // the id of each file's last play
  std::map<int, int64_t> lastSlot_;     // the slot of 300 ms in which each limited effect sounded last
  std::map<int, int64_t> protectedTo_;  // the slot until which limited effects keep silent
  int music_ = 0;
  bool oxGame_ = false;
  bool wheelGame_ = false;
  bool stopped_ = false;      // between stopGameEffects() and resumeGameEffects()
  bool savedSwitch_ = false;  // the effect switch as it was before
};
