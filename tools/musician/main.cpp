// Makes the game's sounds: musician SOUNDS RESOURCES
//
// SOUNDS/effects*.txt and SOUNDS/voices*.txt become RESOURCES/ogg/NUMBER.ogg, SOUNDS/music-NUMBER.txt becomes
// RESOURCES/GameMusic/NUMBER.mp3. That, too, is Ogg data: real mp3 adds a gap to each loop.

#include <cstdio>
#include <filesystem>

#include "OggFile.h"
#include "Reader.h"

namespace fs = std::filesystem;

namespace {

constexpr double kEffectRoom = 0.12;  // how much the room answers
constexpr double kMusicRoom = 0.3;

bool save(const fs::path& file, const Sound& sound) {
  fs::create_directories(file.parent_path());
  if (writeOgg(file.string(), sound)) return true;
  std::fprintf(stderr, "can't write %s\n", file.c_str());
  return false;
}

}  // namespace

int main(int count, char** arguments) {
  if (count != 3) {
    std::fprintf(stderr, "usage: musician SOUNDS RESOURCES\n");
    return 2;
  }
  fs::path sounds = arguments[1];
  fs::path resources = arguments[2];
  for (const auto& entry : fs::directory_iterator(sounds)) {
    std::string name = entry.path().stem().string();
    if (name.starts_with("effects")) {
      for (const Effect& effect : readEffects(entry.path().string())) {
        fs::path file = resources / "ogg" / (std::to_string(effect.number) + ".ogg");
        if (!save(file, mix(effect.notes, 0, kEffectRoom))) return 1;
      }
    }
    if (name.starts_with("voices")) {
      for (const Utterance& utterance : readUtterances(entry.path().string())) {
        fs::path file = resources / "ogg" / (std::to_string(utterance.number) + ".ogg");
        if (!save(file, speak(utterance.sounds, utterance.speaker))) return 1;
      }
    }
    if (!name.starts_with("music-")) continue;
    Song song = readSong(entry.path().string());
    if (!save(resources / "GameMusic" / (name.substr(6) + ".mp3"),
              mix(song.notes, song.length, kMusicRoom))) {
      return 1;
    }
  }
  return 0;
}
