#include "engine/sound/Sound.h"

#include <SDL.h>
#include <SDL_mixer.h>

#include <algorithm>
#include <array>
#include <unordered_map>

#include "engine/base/Log.h"
#include "engine/files/Files.h"

namespace engine {
namespace {

constexpr int kChannels = 64;  // of SDL's own 8, the ninth effect of a salvo would be lost
constexpr int kRate = 44100;
constexpr int kBlock = 1024;  // samples, about 23 ms

struct Player {
  enum class State { NotOpen, Open, Failed, Ended } state = State::NotOpen;

  Mix_Music* music = nullptr;
  std::string musicBytes;  // the decoder reads from here as it plays
  float musicVolume = 1;

  std::unordered_map<std::string, Mix_Chunk*> effects;  // null = missing
  std::array<int, kChannels> playing{};                 // the id of what each channel plays or played last
  int nextId = 1;
  float effectsVolume = 1;
};

Player& player() {
  static auto* only = new Player;
  return *only;
}

bool openDevice() {
  if (SDL_InitSubSystem(SDL_INIT_AUDIO) == 0 && Mix_OpenAudio(kRate, AUDIO_S16SYS, 2, kBlock) == 0)
    return true;
  Log::warning("no sound device, the game plays silently: %s", SDL_GetError());
  SDL_QuitSubSystem(SDL_INIT_AUDIO);
  SDL_SetHintWithPriority(SDL_HINT_AUDIODRIVER, "dummy", SDL_HINT_OVERRIDE);
  return SDL_InitSubSystem(SDL_INIT_AUDIO) == 0 && Mix_OpenAudio(kRate, AUDIO_S16SYS, 2, kBlock) == 0;
}

// Opens the sound with its first use.
bool isReady() {
  using State = Player::State;
  if (player().state == State::NotOpen) {
    player().state = openDevice() ? State::Open : State::Failed;
    if (player().state == State::Open) Mix_AllocateChannels(kChannels);
  }
  return player().state == State::Open;
}

int mixerVolume(float volume) {
  return static_cast<int>(std::clamp(volume, 0.0f, 1.0f) * MIX_MAX_VOLUME + 0.5f);
}

void reportBroken(const std::string& file) {
  if (Log::firstTime("sound " + file))
    Log::error("no sound can be read from %s: %s", file.c_str(), Mix_GetError());
}

std::string bytesOf(const std::string& file) {
  std::string bytes = Files::read(file);
  if (bytes.empty() && Log::firstTime("sound " + file)) Log::error("missing sound %s", file.c_str());
  return bytes;
}

Mix_Chunk* effect(const std::string& file) {
  if (auto known = player().effects.find(file); known != player().effects.end()) return known->second;
  std::string bytes = bytesOf(file);
  Mix_Chunk* chunk = nullptr;
  if (!bytes.empty()) {
    chunk = Mix_LoadWAV_RW(SDL_RWFromConstMem(bytes.data(), static_cast<int>(bytes.size())), 1);
    if (chunk && chunk->alen == 0) {  // cut off before its first sample
      Mix_FreeChunk(chunk);
      chunk = nullptr;
    }
    if (!chunk) reportBroken(file);
  }
  return player().effects[file] = chunk;
}

// The channel that still plays that id, or -1.
int channelOf(int id) {
  for (int channel = 0; channel < kChannels; ++channel) {
    if (player().playing[channel] == id && Mix_Playing(channel)) return channel;
  }
  return -1;
}

}  // namespace

void Sound::playMusic(const std::string& file, bool loop) {
  if (!isReady()) return;
  stopMusic();
  player().musicBytes = bytesOf(file);
  const std::string& bytes = player().musicBytes;
  if (bytes.empty()) return;
  player().music = Mix_LoadMUS_RW(SDL_RWFromConstMem(bytes.data(), static_cast<int>(bytes.size())), 1);
  if (!player().music) return reportBroken(file);
  Mix_PlayMusic(player().music, loop ? -1 : 1);
  setMusicVolume(player().musicVolume);
}

void Sound::stopMusic() {
  if (!isReady()) return;
  Mix_HaltMusic();
  Mix_FreeMusic(player().music);
  player().music = nullptr;
}

void Sound::pauseMusic() {
  if (isReady()) Mix_PauseMusic();
}

void Sound::resumeMusic() {
  if (isReady()) Mix_ResumeMusic();
}

bool Sound::isMusicPlaying() {
  return isReady() && Mix_PlayingMusic() && !Mix_PausedMusic();
}

void Sound::setMusicVolume(float volume) {
  player().musicVolume = volume;
  if (isReady()) Mix_VolumeMusic(mixerVolume(volume));
}

float Sound::musicVolume() {
  return player().musicVolume;
}

int Sound::playEffect(const std::string& file, bool loop) {
  if (!isReady()) return -1;
  Mix_Chunk* chunk = effect(file);
  int channel = chunk ? Mix_PlayChannel(-1, chunk, loop ? -1 : 0) : -1;
  if (channel < 0) return -1;
  return player().playing[channel] = player().nextId++;
}

void Sound::stopEffect(int id) {
  if (id < 0 || !isReady()) return;
  if (int channel = channelOf(id); channel >= 0) Mix_HaltChannel(channel);
}

void Sound::stopAllEffects() {
  if (isReady()) Mix_HaltChannel(-1);
}

void Sound::pauseAllEffects() {
  if (isReady()) Mix_Pause(-1);
}

void Sound::resumeAllEffects() {
  if (isReady()) Mix_Resume(-1);
}

void Sound::preloadEffect(const std::string& file) {
  if (isReady()) effect(file);
}

void Sound::setEffectsVolume(float volume) {
  player().effectsVolume = volume;
  if (isReady()) Mix_Volume(-1, mixerVolume(volume));
}

float Sound::effectsVolume() {
  return player().effectsVolume;
}

void Sound::end() {
  if (player().state == Player::State::Open) {
    stopMusic();
    Mix_HaltChannel(-1);
    for (auto& [file, chunk] : player().effects) Mix_FreeChunk(chunk);
    player().effects.clear();
    Mix_CloseAudio();
  }
  player().state = Player::State::Ended;
}

}  // namespace engine
