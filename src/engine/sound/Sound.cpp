#include "engine/sound/Sound.h"

#include <SDL.h>
#include <SDL_mixer.h>

#include <algorithm>
#include <array>
#include <chrono>
#include <future>
#include <mutex>
#include <set>
#include <unordered_map>
#include <utility>
#include <vector>

#include "engine/base/Clock.h"
#include "engine/base/Log.h"
#include "engine/base/Scheduler.h"
#include "engine/files/Files.h"
#include "engine/files/Package.h"
#include "engine/sound/Limiter.h"
#include "engine/sound/Recording.h"

namespace engine {
namespace {

constexpr int kChannels = 64;  // with SDL's default of 8, a salvo would lose its ninth effect
constexpr int kRate = 44100;
constexpr int kBlock = 1024;  // samples, about 23 ms
constexpr int kRoom = 4;      // how many of the loudest sounds find room in the mix before any is cut off
constexpr float kLoudness = 0.8f;  // at which the fishing room, with its music, hardly ever needs the limiter

// An effect in memory, or on its way there.
struct Effect {
  Mix_Chunk* chunk = nullptr;  // null = not yet, or missing
  std::future<Mix_Chunk*> decoding;
  bool isAhead = false;  // preloaded for what comes next
};

// A play that begins as soon as its effect is decoded.
struct Waiting {
  int id;
  std::string file;
  bool loops;
};

struct Player {
  enum class State { NotOpen, Open, Failed, Ended } state = State::NotOpen;

  Mix_Music* music = nullptr;
  float musicVolume = 1;

  std::unordered_map<std::string, Effect> effects;
  std::vector<Waiting> waiting;
  std::array<int, kChannels> playing{};  // the id of what each channel plays or played last
  int nextId = 1;
  float effectsVolume = 1;

  Limiter limiter{kRoom * kLoudness};
  Recording recording;
};

Player& player() {
  static auto* only = new Player;
  return *only;
}

int mixerVolume(float volume) {
  return static_cast<int>(std::clamp(volume, 0.0f, 1.0f) * MIX_MAX_VOLUME / kRoom + 0.5f);
}

// Called on the mixer's own thread with the next piece of the mix.
void finish(void*, Uint8* mix, int bytes) {
  auto* samples = reinterpret_cast<int16_t*>(mix);
  size_t frames = bytes / (2 * sizeof(int16_t));
  player().limiter.process(samples, frames);
  player().recording.add(samples, frames);
}

bool openDevice() {
  if (SDL_InitSubSystem(SDL_INIT_AUDIO) == 0 && Mix_OpenAudio(kRate, AUDIO_S16SYS, 2, kBlock) == 0)
    return true;
  Log::warning("no sound device, the game plays silently: %s", SDL_GetError());
  SDL_QuitSubSystem(SDL_INIT_AUDIO);
  SDL_SetHintWithPriority(SDL_HINT_AUDIODRIVER, "dummy", SDL_HINT_OVERRIDE);
  return SDL_InitSubSystem(SDL_INIT_AUDIO) == 0 && Mix_OpenAudio(kRate, AUDIO_S16SYS, 2, kBlock) == 0;
}

// Opens the sound device when it is first needed.
bool isReady() {
  using State = Player::State;
  if (player().state == State::NotOpen) {
    player().state = openDevice() ? State::Open : State::Failed;
    if (player().state != State::Open) return false;
    Mix_AllocateChannels(kChannels);
    Mix_Volume(-1, mixerVolume(player().effectsVolume));
    Mix_SetPostMix(finish, nullptr);
  }
  return player().state == State::Open;
}

void reportBroken(const std::string& file) {
  if (Log::firstTime("sound " + file))
    Log::error("no sound can be read from %s: %s", file.c_str(), Mix_GetError());
}

void reportMissing(const std::string& file) {
  if (Log::firstTime("sound " + file)) Log::error("missing sound %s", file.c_str());
}

// Takes some milliseconds, more than a frame has to spare.
Mix_Chunk* decode(const std::string& file) {
  static std::mutex oneAtATime;  // SDL_mixer doesn't promise to decode on two threads at once
  std::lock_guard lock(oneAtATime);
  std::string bytes = Files::read(file);
  if (bytes.empty()) reportMissing(file);
  Mix_Chunk* chunk = nullptr;
  if (!bytes.empty()) {
    chunk = Mix_LoadWAV_RW(SDL_RWFromConstMem(bytes.data(), static_cast<int>(bytes.size())), 1);
    if (chunk && chunk->alen == 0) {  // cut off before its first sample
      Mix_FreeChunk(chunk);
      chunk = nullptr;
    }
    if (!chunk) reportBroken(file);
  }
  return chunk;
}

Mix_Chunk* decodeInBackground(const std::string& file) {
  Mix_Chunk* chunk = decode(file);
  SDL_TLSCleanup();  // SDL frees a thread's data by itself only if it started the thread
  return chunk;
}

bool start(int id, Mix_Chunk* chunk, bool loops) {
  int channel = chunk ? Mix_PlayChannel(-1, chunk, loops ? -1 : 0) : -1;
  if (channel >= 0) player().playing[channel] = id;
  return channel >= 0;
}

// Looks each frame for effects that have been decoded.
class Arrivals : public Object {
 public:
  static void await() {
    static const Ref<Arrivals>& only = *new Ref<Arrivals>(new Arrivals);
    Scheduler::every({only.get(), &Arrivals::look});
  }

 private:
  void look(float) {
    bool all = true;
    for (auto& [file, effect] : player().effects) {
      if (!effect.decoding.valid()) continue;
      if (effect.decoding.wait_for(std::chrono::seconds(0)) == std::future_status::ready) {
        effect.chunk = effect.decoding.get();
      } else {
        all = false;
      }
    }
    std::erase_if(player().waiting, [](const Waiting& play) {
      const Effect& effect = player().effects[play.file];
      if (effect.decoding.valid()) return false;
      start(play.id, effect.chunk, play.loops);
      return true;
    });
    if (all) Scheduler::stop({this, &Arrivals::look});
  }
};

Effect& effect(const std::string& file) {
  auto [known, isNew] = player().effects.try_emplace(file);
  if (!isNew) return known->second;
  // A missing file takes no time to decode, and a scripted run must hear each effect at once.
  if (Clock::isScripted() || !Files::exists(file)) {
    known->second.chunk = decode(file);
  } else {
    known->second.decoding = std::async(std::launch::async, decodeInBackground, file);
    Arrivals::await();
  }
  return known->second;
}

void free(Effect& effect) {
  if (effect.decoding.valid()) effect.chunk = effect.decoding.get();
  Mix_FreeChunk(effect.chunk);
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
  if (!Files::exists(file)) return reportMissing(file);
  // Music is decoded while it plays: all of it at once would take longer than a frame.
  player().music = Mix_LoadMUS_RW(Package::open(Files::fullPath(file)), 1);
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
  Effect& sound = effect(file);
  int id = player().nextId;
  if (sound.decoding.valid()) {
    player().waiting.push_back({id, file, loop});
  } else if (!start(id, sound.chunk, loop)) {
    return -1;
  }
  return player().nextId++;
}

void Sound::stopEffect(int id) {
  if (id < 0 || !isReady()) return;
  std::erase_if(player().waiting, [id](const Waiting& play) { return play.id == id; });
  if (int channel = channelOf(id); channel >= 0) Mix_HaltChannel(channel);
}

void Sound::stopAllEffects() {
  player().waiting.clear();
  if (isReady()) Mix_HaltChannel(-1);
}

void Sound::pauseAllEffects() {
  if (isReady()) Mix_Pause(-1);
}

void Sound::resumeAllEffects() {
  if (isReady()) Mix_Resume(-1);
}

void Sound::preloadEffect(const std::string& file) {
  if (isReady()) effect(file).isAhead = true;
}

void Sound::dropUnused() {
  if (player().state != Player::State::Open) return;
  std::set<Mix_Chunk*> sounding;
  for (int channel = 0; channel < kChannels; ++channel)
    if (Mix_Playing(channel)) sounding.insert(Mix_GetChunk(channel));
  for (auto each = player().effects.begin(); each != player().effects.end();) {
    Effect& effect = each->second;
    bool isAhead = std::exchange(effect.isAhead, false);
    if (isAhead || effect.decoding.valid() || sounding.contains(effect.chunk)) {
      ++each;
    } else {
      Mix_FreeChunk(effect.chunk);
      each = player().effects.erase(each);
    }
  }
}

void Sound::dropEffect(const std::string& file) {
  auto known = player().effects.find(file);
  if (known == player().effects.end()) return;
  std::erase_if(player().waiting, [&](const Waiting& play) { return play.file == file; });
  free(known->second);
  player().effects.erase(known);
}

void Sound::setEffectsVolume(float volume) {
  player().effectsVolume = volume;
  if (isReady()) Mix_Volume(-1, mixerVolume(volume));
}

float Sound::effectsVolume() {
  return player().effectsVolume;
}

void Sound::startRecording() {
  if (!isReady()) return;
  stopAllEffects();
  player().recording.start(kRate);
}

void Sound::recordMore(float seconds) {
  player().recording.wait(seconds);
}

bool Sound::endRecording(const std::string& file) {
  return player().recording.save(file);
}

void Sound::end() {
  if (player().state == Player::State::Open) {
    stopMusic();
    Mix_HaltChannel(-1);
    player().waiting.clear();
    for (auto& [file, effect] : player().effects) free(effect);
    player().effects.clear();
    Mix_CloseAudio();
  }
  player().state = Player::State::Ended;
}

}  // namespace engine
