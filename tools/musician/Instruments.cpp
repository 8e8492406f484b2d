#include "Instruments.h"

#include <algorithm>
#include <cmath>
#include <cstdint>
#include <map>

namespace {

constexpr double kTurn = 6.283185307179586;

// The sound at `time` seconds into the note, with the wave's phase in turns.
using Voice = double (*)(double phase, double time, double length);

// Fades from loud to silent; after `fall` s about a third is left.
double ring(double time, double fall) {
  return std::exp(-time / fall);
}

// Comes in over `rise` s and goes out over `fall` s once the note is let go.
double swell(double time, double length, double rise, double fall) {
  double in = std::min(1.0, time / rise);
  double out = time < length ? 1 : std::max(0.0, 1 - (time - length) / fall);
  return in * in * (3 - 2 * in) * out * out;
}

double sine(double phase) {
  return std::sin(phase * kTurn);
}

// The same noise every time, so that a build makes the same files.
double noise(double time) {
  uint32_t x = static_cast<uint32_t>(std::llround(time * kRate)) * 747796405u + 2891336453u;
  x = ((x >> ((x >> 28) + 4)) ^ x) * 277803737u;
  return ((x >> 22) ^ x) / 2147483648.0 - 1;
}

// Wooden bars over tubes: the tune, and all that is friendly.
double marimba(double phase, double time, double) {
  return 0.75 * sine(phase) * ring(time, 0.35) + 0.2 * sine(phase * 3.93) * ring(time, 0.06) +
         0.08 * sine(phase * 9.2) * ring(time, 0.02);
}

// A pan of steel, bright and warm: the answering tune.
double steel(double phase, double time, double) {
  return (0.6 * sine(phase + 0.002 * sine(time * 5)) + 0.3 * sine(phase * 2.005) * ring(time, 0.3) +
          0.12 * sine(phase * 3.01) * ring(time, 0.15)) *
         ring(time, 0.5);
}

double bell(double phase, double time, double) {
  return 0.5 * sine(phase) * ring(time, 0.9) + 0.25 * sine(phase * 2.76) * ring(time, 0.45) +
         0.12 * sine(phase * 5.4) * ring(time, 0.2);
}

// Soft chords behind everything.
double pad(double phase, double time, double length) {
  double wave = 0;
  for (int voice = -1; voice <= 1; ++voice) {
    double p = phase * (1 + 0.0028 * voice);
    wave += sine(p) + 0.35 * sine(2 * p) + 0.12 * sine(3 * p);
  }
  return 0.2 * wave * swell(time, length, 0.7, 0.9);
}

// A phone's speaker can't play tones as low as this; the ear makes them out of the overtones.
double bass(double phase, double time, double) {
  return (0.7 * sine(phase) + 0.3 * sine(2 * phase) * ring(time, 0.3) +
          0.16 * sine(3 * phase) * ring(time, 0.2) + 0.08 * sine(4 * phase) * ring(time, 0.1)) *
         ring(time, 0.45);
}

// Seeds in a gourd: loudest around 9 kHz, without the hiss above.
double shaker(double, double time, double) {
  constexpr double kStep = 1.0 / kRate;
  double seeds = noise(time) + noise(time - kStep) - noise(time - 2 * kStep) - noise(time - 3 * kStep);
  return 0.21 * seeds * std::min(1.0, time / 0.012) * ring(time, 0.035);
}

// A bubble on its way up.
double bubble(double phase, double time, double length) {
  return sine(phase) * std::sin(kTurn / 2 * std::min(1.0, time / length));
}

double splash(double, double time, double length) {
  double water = 0;  // dull: it is not steam
  for (int sample = 0; sample < 4; ++sample) water += noise(time - static_cast<double>(sample) / kRate);
  return 0.28 * water * swell(time, length / 3, 0.01, length);
}

// A skin struck by hand: it begins an octave higher than it ends.
double drum(double phase, double time, double) {
  double drop = 0.6 * (1 - ring(time, 0.05));  // turns by which the first waves run ahead
  return 0.9 * sine(phase - drop) * ring(time, 0.13) + 0.12 * noise(time) * ring(time, 0.012);
}

// Brass from a ship's band, for all that is grand.
double horn(double phase, double time, double length) {
  double bright = std::min(1.0, time / 0.07);
  double wave = 0;
  for (int tone = 1; tone <= 7; ++tone) wave += sine(phase * tone) / tone * (tone < 3 ? 1 : bright);
  return 0.42 * wave * swell(time, length, 0.035, 0.12);
}

// A small guitar.
double pluck(double phase, double time, double) {
  return (0.55 * sine(phase) + 0.3 * sine(2 * phase) * ring(time, 0.18) +
          0.18 * sine(3 * phase) * ring(time, 0.1) + 0.1 * sine(5 * phase) * ring(time, 0.05)) *
         ring(time, 0.32);
}

// A pipe that breathes.
double flute(double phase, double time, double length) {
  double waver = 0.004 * sine(time * 5.2) * std::min(1.0, time / 0.4);
  return (0.6 * sine(phase * (1 + waver * 0.02) + waver) + 0.12 * sine(2 * phase) +
          0.006 * (noise(time) + noise(time - 1.0 / kRate))) *
         swell(time, length, 0.05, 0.12);
}

// Water that runs by: its pitch says how fine the spray is. Each drop of noise melts into its neighbours;
// with corners between them it would whistle.
double surf(double phase, double time, double length) {
  double grain = std::floor(phase);
  double share = phase - grain;
  double rest = 1 - share;
  auto drop = [grain](int which) { return noise((grain + which) / kRate); };
  double water = rest * rest * rest * drop(0) +
                 (4 - 6 * share * share + 3 * share * share * share) * drop(1) +
                 (4 - 6 * rest * rest + 3 * rest * rest * rest) * drop(2) + share * share * share * drop(3);
  return 0.16 * water * swell(time, length * 0.6, length * 0.45, length * 0.4);
}

struct Instrument {
  Voice voice;
  double after;  // s that it sounds on when the note is over
};

const std::map<std::string, Instrument> kInstruments = {
    {"marimba", {marimba, 1.6}}, {"steel", {steel, 2}},     {"bell", {bell, 3}},     {"pad", {pad, 1}},
    {"bass", {bass, 1.5}},       {"shaker", {shaker, 0.2}}, {"bubble", {bubble, 0}}, {"splash", {splash, 1}},
    {"drum", {drum, 0.6}},       {"horn", {horn, 0.2}},     {"pluck", {pluck, 1.2}}, {"flute", {flute, 0.2}},
    {"surf", {surf, 0}}};

// Seconds. A wave that begins or ends abruptly clicks.
constexpr double kSoftStart = 0.0015;
constexpr double kSoftEnd = 0.01;

}  // namespace

bool isInstrument(const std::string& name) {
  return kInstruments.contains(name);
}

std::vector<float> play(const Note& note) {
  auto entry = kInstruments.find(note.instrument);
  if (entry == kInstruments.end()) return {};
  double whole = note.length + entry->second.after;
  std::vector<float> sound(static_cast<size_t>(whole * kRate));
  double phase = 0;
  double rise = std::pow(note.to / note.from, 1 / (note.length * kRate));  // of the pitch, each sample
  double hertz = note.from;
  for (size_t i = 0; i < sound.size(); ++i) {
    double time = static_cast<double>(i) / kRate;
    phase += hertz / kRate;
    if (time < note.length) hertz *= rise;
    double edge = std::min({1.0, time / kSoftStart, (whole - time) / kSoftEnd});
    sound[i] = static_cast<float>(note.loud * edge * entry->second.voice(phase, time, note.length));
  }
  return sound;
}
