#include "core/SoundHelper.h"

#include "engine/base/Clock.h"
#include "engine/base/Random.h"
#include "engine/sound/Sound.h"

using engine::Random;
using engine::Sound;

namespace {

constexpr int64_t kSlot = 300;  // ms
constexpr int kRoomTracks = 4;  // music 0 to 3
constexpr int kMiniGameMusic = 600;

enum Effect {
  kClick = 10,
  kShot = 17,
  kNet = 28,
  kFishDead = 100,  // plus the fish's kind
  kShakeDice = 601,
  kDealerSpeaks = 602,  // eight sounds; playDealerSpeak() takes the first or the last four
  kWait = 610,
  kPoints = 609,  // plus the points
  kDealerLaughs = 622,
  kDealerSad = 623,  // three sounds
};

// The range of effects that can be heard while a mini-game covers the room.
struct Window {
  int first;
  int last;
  bool has(int number) const { return number >= first && number <= last; }
};
constexpr Window kOxWindow = {300, 500};
constexpr Window kWheelWindow = {500, 600};

std::string ogg(int number) {
  return std::to_string(number) + ".ogg";
}

int64_t slotNow() {
  return engine::Clock::milliseconds() / kSlot;
}

}  // namespace

SoundHelper* SoundHelper::sharedEngine() {
  static auto* only = new SoundHelper;
  return only;
}

SoundHelper::SoundHelper() {
  Random::reseed(engine::Clock::now().seconds);
}

void SoundHelper::playBackMusic(int number, bool loop) {
  if (!bOpenMusic()) return;
  Sound::playMusic(std::to_string(number) + ".mp3", loop);
  Sound::setMusicVolume(1);
}

void SoundHelper::stopBackMusic() {
  Sound::stopMusic();
}

void SoundHelper::changeBackMusic(int number) {
  stopBackMusic();
  if (number == 0) {
    // Only the first track may come twice in a row.
    int step = music_ == 0 ? Random::below(kRoomTracks) : 1 + Random::below(kRoomTracks - 1);
    number = (music_ + step) % kRoomTracks;
  }
  music_ = number;
  playBackMusic(music_, true);
}

void SoundHelper::setBackSoundVolume(float volume) {
  Sound::setMusicVolume(volume);
}

void SoundHelper::setSoundVolume(float volume) {
  Sound::setMusicVolume(volume);
  Sound::setEffectsVolume(volume);
}

void SoundHelper::playEffect(int number, bool loop) {
  if (!bOpenEffect()) return;
  if (oxGame_ && !kOxWindow.has(number)) return;
  if (wheelGame_ && !kWheelWindow.has(number)) return;
  playEffect(ogg(number), loop);
}

void SoundHelper::playEffect(const std::string& file, bool loop) {
  playing_[file] = Sound::playEffect(file, loop);
}

void SoundHelper::playOgg(int number, bool loop) {
  playEffect(ogg(number), loop);
}

void SoundHelper::playMp3(int number, bool loop) {
  playEffect(std::to_string(number) + ".mp3", loop);
}

void SoundHelper::playWav(int number, bool loop) {
  playEffect(std::to_string(number) + ".wav", loop);
}

void SoundHelper::playEffectLimit(int number) {
  int64_t slot = slotNow();
  for (const auto& [effect, end] : protectedTo_) {
    if (end > slot) return;
  }
  auto [last, first] = lastSlot_.try_emplace(number, slot);
  if (!first && last->second == slot) return;
  last->second = slot;
  playEffect(number);
}

void SoundHelper::playEffectProtect(int number, int seconds) {
  int64_t end = (engine::Clock::milliseconds() + seconds * 1000) / kSlot;
  auto [last, first] = protectedTo_.try_emplace(number, end);
  if (!first && last->second == end) return;
  last->second = end;
  playEffect(number);
}

void SoundHelper::preloadEffect(std::initializer_list<int> numbers) {
  for (int number : numbers) Sound::preloadEffect(ogg(number));
}

void SoundHelper::stopEffect(int number) {
  if (auto last = playing_.find(ogg(number)); last != playing_.end()) Sound::stopEffect(last->second);
}

void SoundHelper::stopAllEffects() {
  Sound::stopAllEffects();
}

void SoundHelper::resumeAllEffects() {
  Sound::resumeAllEffects();
}

void SoundHelper::stopGameEffects() {
  if (!stopped_) savedSwitch_ = setUp.effect;
  stopped_ = true;
  setUp.effect = false;
  stopAllEffects();
}

void SoundHelper::resumeGameEffects() {
  if (!stopped_) return;
  stopped_ = false;
  setUp.effect = savedSwitch_;
  if (savedSwitch_) resumeAllEffects();
}

void SoundHelper::playClick() {
  playEffect(kClick);
}

// Not limited: the player hears his own cannon whatever else sounds.
void SoundHelper::playBullet(uint16_t) {
  playEffect(kShot);
}

void SoundHelper::playNet(uint16_t) {
  playEffectLimit(kNet);
}

void SoundHelper::playScore(int gained) {
  if (gained >= 1) playEffectLimit(kScore);
}

void SoundHelper::playPraise() {
  constexpr int kVoices[] = {58, 57, 60, 67, 68, 69};
  playEffect(kVoices[Random::below(std::size(kVoices))]);
}

void SoundHelper::playFishDead(int kind) {
  if (kind >= 15 && kind <= 24 && kind != 20) playEffect(kFishDead + kind);
}

void SoundHelper::playCompareBg() {
  playBackMusic(kMiniGameMusic, true);
}

void SoundHelper::playShakeDice() {
  playEffect(kShakeDice);
}

void SoundHelper::playOneOf(int first, int count) {
  playEffect(first + Random::below(count));
}

void SoundHelper::playDealerSpeak(bool other) {
  playOneOf(kDealerSpeaks + (other ? 4 : 0), 4);
}

void SoundHelper::playOXBetSound() {
  playOneOf(kDealerSpeaks, 8);
}

void SoundHelper::playWaitSound() {
  playEffect(kWait);
}

void SoundHelper::playReportPoint(int point) {
  if (point >= 2 && point <= 12) playEffect(kPoints + point);
}

void SoundHelper::playDealerLaugh() {
  playEffect(kDealerLaughs);
}

void SoundHelper::playDealerSad() {
  playOneOf(kDealerSad, 3);
}

void SoundHelper::playFruitEffectId(int type, int kind) {
  // By result type, 0 = decided by the kind. Types beyond the table sound like the first kind.
  constexpr int kByType[] = {723, 725, 729, 729, 722, 722, 724, 726, 726, 0, 722, 723,
                             723, 725, 728, 728, 722, 724, 724, 727, 727, 0, 722, 725};
  constexpr int kByKind[] = {0, 736, 738, 739, 737, 740, 741};
  if (type < 0) return;
  int effect = type < static_cast<int>(std::size(kByType)) ? kByType[type] : kByKind[1];
  if (effect == 0 && kind >= 0 && kind < static_cast<int>(std::size(kByKind))) effect = kByKind[kind];
  if (effect != 0) playEffect(effect);
}
