#include "engine/sound/Recording.h"

#include <SDL_audio.h>

#include <fstream>

namespace engine {
namespace {

constexpr SDL_AudioDeviceID kDevice = 2;  // the first that is opened; the game has one

void letMixerPlay(bool plays) {
  SDL_PauseAudioDevice(kDevice, plays ? 0 : 1);
}

void writeNumber(std::ostream& out, uint32_t number, int bytes) {
  for (; bytes > 0; --bytes, number >>= 8) out.put(static_cast<char>(number));
}

void writeWave(std::ostream& out, const std::vector<int16_t>& samples, int rate) {
  constexpr int kSides = 2;
  constexpr int kSample = sizeof(int16_t);
  uint32_t size = samples.size() * kSample;
  out << "RIFF";
  writeNumber(out, 36 + size, 4);
  out << "WAVEfmt ";
  writeNumber(out, 16, 4);  // bytes up to "data"
  writeNumber(out, 1, 2);   // plain samples
  writeNumber(out, kSides, 2);
  writeNumber(out, rate, 4);
  writeNumber(out, rate * kSides * kSample, 4);
  writeNumber(out, kSides * kSample, 2);
  writeNumber(out, 8 * kSample, 2);
  out << "data";
  writeNumber(out, size, 4);
  for (int16_t sample : samples) writeNumber(out, static_cast<uint16_t>(sample), kSample);
}

}  // namespace

void Recording::start(int rate) {
  letMixerPlay(false);
  std::lock_guard lock(mutex_);
  rate_ = rate;
  wanted_ = 0;
  heard_.clear();
}

void Recording::wait(float seconds) {
  std::unique_lock lock(mutex_);
  if (rate_ == 0) return;
  wanted_ += seconds * rate_;
  if (isEnough()) return;
  lock.unlock();  // the mixer may be in add(), which needs the lock, and letMixerPlay() waits for it
  letMixerPlay(true);
  lock.lock();
  isHeard_.wait(lock, [this] { return isEnough(); });
}

void Recording::add(const int16_t* samples, size_t frames) {
  std::lock_guard lock(mutex_);
  if (rate_ == 0) return;
  heard_.insert(heard_.end(), samples, samples + 2 * frames);
  if (!isEnough()) return;
  letMixerPlay(false);
  isHeard_.notify_one();
}

bool Recording::save(const std::string& file) {
  std::unique_lock lock(mutex_);
  if (rate_ == 0) return false;
  std::ofstream out(file, std::ios::binary);
  writeWave(out, heard_, rate_);
  rate_ = 0;
  heard_.clear();
  lock.unlock();
  letMixerPlay(true);
  return static_cast<bool>(out.flush());
}

}  // namespace engine
