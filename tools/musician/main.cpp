// Makes the game's sounds: musician SOUNDS RESOURCES
//
// SOUNDS/effects*.txt and SOUNDS/voices*.txt become RESOURCES/ogg/NUMBER.ogg, SOUNDS/music-NUMBER.txt becomes
// RESOURCES/GameMusic/NUMBER.mp3. That, too, is Ogg data: real mp3 adds a gap to each loop.

#include <atomic>
#include <cstdio>
#include <filesystem>
#include <functional>
#include <map>
#include <utility>
#include <vector>

#include "InParallel.h"
#include "OggFile.h"
#include "Reader.h"

namespace fs = std::filesystem;

namespace {

constexpr double kEffectRoom = 0.12;  // strength of the reverb
constexpr double kMusicRoom = 0.3;

using Job = std::function<Sound()>;

bool save(const fs::path& file, const Sound& sound) {
  if (writeOgg(file.string(), sound)) return true;
  std::fprintf(stderr, "can't write %s\n", file.c_str());
  return false;
}

bool saveAll(const std::map<fs::path, Job>& jobs) {
  std::atomic<bool> good = true;
  std::vector<std::pair<fs::path, Job>> all(jobs.begin(), jobs.end());
  inParallel(all.size(), [&](size_t i) {
    if (good && !save(all[i].first, all[i].second())) good = false;
  });
  return good;
}

}  // namespace

int main(int count, char** arguments) {
  if (count != 3) {
    std::fprintf(stderr, "usage: musician SOUNDS RESOURCES\n");
    return 2;
  }
  fs::path effects = fs::path(arguments[2]) / "ogg";
  fs::path music = fs::path(arguments[2]) / "GameMusic";
  for (const fs::path& folder : {effects, music}) {
    fs::remove_all(folder);  // so that sounds without a recipe don't stay
    fs::create_directories(folder);
  }
  std::map<fs::path, Job> jobs;
  for (const auto& entry : fs::directory_iterator(arguments[1])) {
    std::string name = entry.path().stem().string();
    if (name.starts_with("effects")) {
      for (const Effect& effect : readEffects(entry.path().string())) {
        jobs[effects / (std::to_string(effect.number) + ".ogg")] = [effect] {
          return mix(effect.notes, effect.loop, kEffectRoom);
        };
      }
    } else if (name.starts_with("voices")) {
      for (const Utterance& utterance : readUtterances(entry.path().string())) {
        jobs[effects / (std::to_string(utterance.number) + ".ogg")] = [utterance] {
          return speak(utterance.sounds, utterance.speaker);
        };
      }
    } else if (name.starts_with("music-")) {
      jobs[music / (name.substr(6) + ".mp3")] = [song = readSong(entry.path().string())] {
        return levelled(mix(song.notes, song.length, kMusicRoom));
      };
    }
  }
  return saveAll(jobs) ? 0 : 1;
}
