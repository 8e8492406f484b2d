#include "Speech.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <cstdint>
#include <map>
#include <sstream>

namespace {

constexpr double kTurn = 6.283185307179586;

// How the mouth stands for a sound: its three formants, how much voice and how much breath go through it, and
// at which frequency the breath hisses.
struct Mouth {
  std::array<double, 3> rings;  // formants of a man, in Hz
  double voice = 1;
  double breath = 0;
  double hiss = 0;       // Hz
  double length = 0.12;  // s
};

const std::map<std::string, Mouth> kSounds = {
    // As in see, sit, set, sat, hot, saw, put, soon, sun, bird.
    {"iy", {{270, 2290, 3010}, 1, 0, 0, 0.17}},
    {"ih", {{390, 1990, 2550}, 1, 0, 0, 0.1}},
    {"eh", {{530, 1840, 2480}, 1, 0, 0, 0.12}},
    {"ae", {{660, 1720, 2410}, 1, 0, 0, 0.17}},
    {"aa", {{730, 1090, 2440}, 1, 0, 0, 0.15}},
    {"ao", {{570, 840, 2410}, 1, 0, 0, 0.16}},
    {"uh", {{440, 1020, 2240}, 1, 0, 0, 0.09}},
    {"uw", {{300, 870, 2240}, 1, 0, 0, 0.16}},
    {"ah", {{640, 1190, 2390}, 1, 0, 0, 0.11}},
    {"er", {{490, 1350, 1690}, 1, 0, 0, 0.14}},
    {"l", {{360, 1300, 2700}, 0.6, 0, 0, 0.07}},
    {"r", {{310, 1060, 1380}, 0.7, 0, 0, 0.07}},
    {"w", {{290, 610, 2150}, 0.6, 0, 0, 0.07}},
    {"y", {{260, 2070, 3020}, 0.6, 0, 0, 0.06}},
    {"m", {{250, 1000, 2200}, 0.4, 0, 0, 0.08}},
    {"n", {{250, 1500, 2500}, 0.4, 0, 0, 0.08}},
    {"ng", {{250, 2000, 2700}, 0.4, 0, 0, 0.09}},
    {"h", {{500, 1500, 2500}, 0, 0.12, 1500, 0.06}},
    {"s", {{300, 1700, 2500}, 0, 0.3, 6500, 0.11}},
    {"z", {{300, 1700, 2500}, 0.3, 0.2, 6000, 0.09}},
    {"sh", {{300, 1800, 2500}, 0, 0.32, 3000, 0.11}},
    {"f", {{300, 1100, 2300}, 0, 0.14, 4500, 0.09}},
    {"v", {{300, 1100, 2300}, 0.4, 0.06, 4500, 0.07}},
    {"th", {{300, 1400, 2500}, 0, 0.12, 5200, 0.08}},
    // The lips, the tongue or the throat shut, and burst open.
    {"-", {{300, 1300, 2400}, 0, 0, 0, 0.045}},
    {"p", {{300, 900, 2300}, 0, 0.4, 900, 0.022}},
    {"t", {{300, 1700, 2600}, 0, 0.45, 4200, 0.026}},
    {"k", {{300, 1900, 2500}, 0, 0.45, 1900, 0.03}},
    {"b", {{250, 900, 2300}, 0.5, 0.15, 700, 0.025}},
    {"d", {{250, 1700, 2600}, 0.5, 0.15, 3600, 0.025}},
    {"g", {{250, 1900, 2500}, 0.5, 0.15, 1700, 0.03}},
    {"j", {{270, 1900, 2600}, 0.3, 0.3, 2800, 0.07}},
};
constexpr const char* kBursts = " p t k b d g j ";

// A resonance of the mouth: a tone that rings on while air goes through it.
class Ring {
 public:
  double operator()(double air, double tone, double width) {
    double fall = std::exp(-kTurn / 2 * width / kRate);
    double turn = 2 * fall * std::cos(kTurn * tone / kRate);
    double now = (1 - fall) * air + turn * last_ - fall * fall * before_;
    before_ = last_;
    last_ = now;
    return now * 2 * std::sin(kTurn * tone / kRate);  // equally loud at every frequency
  }

 private:
  double last_ = 0;
  double before_ = 0;
};

Mouth between(const Mouth& from, const Mouth& to, double share) {
  auto mix = [share](double a, double b) { return a + (b - a) * share; };
  Mouth mouth = from;
  for (size_t i = 0; i < mouth.rings.size(); ++i) mouth.rings[i] = mix(from.rings[i], to.rings[i]);
  mouth.voice = mix(from.voice, to.voice);
  mouth.breath = mix(from.breath, to.breath);
  mouth.hiss = from.hiss > 0 && to.hiss > 0 ? mix(from.hiss, to.hiss) : std::max(from.hiss, to.hiss);
  return mouth;
}

std::vector<Mouth> mouthsOf(const std::string& sounds) {
  std::vector<Mouth> mouths = {kSounds.at("-")};
  std::istringstream words(sounds);
  std::string word;
  while (words >> word) {
    auto sound = kSounds.find(word);
    if (sound == kSounds.end()) return {};
    if (std::string(kBursts).find(" " + word + " ") != std::string::npos) mouths.push_back(kSounds.at("-"));
    mouths.push_back(sound->second);
  }
  mouths.insert(mouths.end(), 2, kSounds.at("-"));  // time to ring out
  return mouths;
}

}  // namespace

Sound speak(const std::string& sounds, const Speaker& speaker) {
  constexpr double kGlide = 0.035;  // s in which the mouth goes from sound to sound
  std::vector<Mouth> mouths = mouthsOf(sounds);
  double whole = 0;
  for (const Mouth& mouth : mouths) whole += mouth.length;
  std::array<Ring, 3> rings;
  Ring hiss;
  Sound sound;
  double phase = 0;
  double flow = 0;
  uint32_t noise = 1;
  double begin = 0;
  double loudest = 0.001;
  for (size_t i = 0; i + 1 < mouths.size(); begin += mouths[i++].length) {
    auto samples = static_cast<int>(mouths[i].length * kRate);
    for (int sample = 0; sample < samples; ++sample) {
      double time = static_cast<double>(sample) / kRate;
      double glide = std::min(kGlide, mouths[i].length * 0.8);
      double share = std::clamp((time - mouths[i].length + glide) / glide, 0.0, 1.0);
      Mouth mouth = between(mouths[i], mouths[i + 1], share * share * (3 - 2 * share));
      // The voice sinks towards the end, and trembles a little.
      double told = (begin + time) / whole;
      double pitch = speaker.pitch * (1.16 - 0.32 * told + 0.012 * std::sin((begin + time) * 34));
      phase += pitch / kRate;
      phase -= std::floor(phase);
      // The throat opens slowly and shuts at once.
      double open = phase < 0.45   ? 0.5 - 0.5 * std::cos(kTurn / 2 * phase / 0.45)
                    : phase < 0.58 ? std::cos(kTurn / 4 * (phase - 0.45) / 0.13)
                                   : 0;
      double air = (open - flow) * kRate / pitch * mouth.voice;
      flow = open;
      noise = noise * 1664525u + 1013904223u;
      double breath = (noise >> 8) / 8388608.0 - 1;
      constexpr double kWeights[] = {1, 0.75, 0.45};
      constexpr double kWidths[] = {80, 110, 170};
      double heard = 0;
      for (size_t ring = 0; ring < rings.size(); ++ring) {
        double tone = mouth.rings[ring] * speaker.head;
        heard += kWeights[ring] * rings[ring](air, tone, kWidths[ring]) * (ring % 2 ? -1 : 1);
      }
      heard += 1.2 * hiss(mouth.breath * breath, std::max(mouth.hiss, 200.0), 1400);
      loudest = std::max(loudest, std::abs(heard));
      sound.push_back(static_cast<float>(heard));
      sound.push_back(static_cast<float>(heard));
    }
  }
  for (float& value : sound) value *= static_cast<float>(0.62 / loudest);
  return sound;
}
