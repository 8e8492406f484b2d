#include "Mixer.h"

#include <algorithm>
#include <cmath>
#include <map>
#include <tuple>

namespace {

constexpr double kRoomTail = 2.5;  // s

// A reverb: four echoes that feed each other, each a little duller than the last.
class Room {
 public:
  float answer(float sound) {
    float out[4];
    float sum = 0;
    for (int i = 0; i < 4; ++i) {
      out[i] = line_[i][at_[i]];
      sum += out[i];
    }
    for (int i = 0; i < 4; ++i) {
      dull_[i] += 0.45f * (out[i] - sum / 2 - dull_[i]);
      line_[i][at_[i]] = sound + 0.78f * dull_[i];
      at_[i] = (at_[i] + 1) % line_[i].size();
    }
    return sum / 4;
  }

 private:
  std::vector<float> line_[4] = {std::vector<float>(1559), std::vector<float>(1907), std::vector<float>(2333),
                                 std::vector<float>(2797)};
  size_t at_[4] = {};
  float dull_[4] = {};
};

// Adds what rings on past a loop's end to its beginning.
void fold(std::vector<float>& sound, size_t length) {
  for (size_t i = length; i < sound.size(); ++i) sound[i % length] += sound[i];
  sound.resize(length);
}

// Cuts silence off the end.
void cutSilence(std::vector<float>& left, std::vector<float>& right) {
  constexpr float kSilent = 0.0008f;
  size_t end = left.size();
  while (end > 0 && std::abs(left[end - 1]) < kSilent && std::abs(right[end - 1]) < kSilent) --end;
  left.resize(end);
  right.resize(end);
}

// Adds reverb to one side; `late` delays it, as if its wall stood further away.
void addRoom(std::vector<float>& side, double room, size_t late) {
  std::vector<float> dry = side;
  Room walls;
  for (size_t i = late; i < dry.size(); ++i)
    side[i] += static_cast<float>(room) * walls.answer(dry[i - late]);
}

// Makes the whole sound softer when its peaks would be clipped.
Sound turnDown(Sound sound) {
  constexpr float kPeak = 0.8f;
  float peak = kPeak;
  for (float value : sound) peak = std::max(peak, std::abs(value));
  for (float& value : sound) value *= kPeak / peak;
  return sound;
}

}  // namespace

Sound mix(const std::vector<Note>& notes, double loopLength, double room) {
  std::vector<float> left;
  std::vector<float> right;
  // Each note is played once and kept, as most notes of a song come again.
  std::map<std::tuple<std::string, double, double, long>, std::vector<float>> played;
  for (const Note& note : notes) {
    std::vector<float>& sound =
        played[{note.instrument, note.from, note.to, std::lround(note.length * kRate)}];
    if (sound.empty()) {
      Note plain = note;
      plain.loud = 1;
      sound = play(plain);
    }
    size_t start = static_cast<size_t>(note.start * kRate);
    left.resize(std::max(left.size(), start + sound.size()));
    right.resize(left.size());
    auto toLeft = static_cast<float>(note.loud * std::sqrt(1 - note.place));
    auto toRight = static_cast<float>(note.loud * std::sqrt(1 + note.place));
    for (size_t i = 0; i < sound.size(); ++i) {
      left[start + i] += toLeft * sound[i];
      right[start + i] += toRight * sound[i];
    }
  }
  if (room > 0) {
    left.resize(left.size() + static_cast<size_t>(kRoomTail * kRate));
    right.resize(left.size());
    addRoom(left, room, 0);
    addRoom(right, room, 401);
  }
  if (loopLength > 0) {
    size_t length = static_cast<size_t>(std::lround(loopLength * kRate));
    left.resize(std::max(left.size(), length));
    right.resize(left.size());
    fold(left, length);
    fold(right, length);
  } else {
    cutSilence(left, right);
  }
  Sound both(left.size() * 2);
  for (size_t i = 0; i < left.size(); ++i) {
    both[2 * i] = left[i];
    both[2 * i + 1] = right[i];
  }
  return turnDown(std::move(both));
}

Sound levelled(Sound music) {
  constexpr double kPower = 0.0128;  // of a sample, on average
  double power = 0;
  for (float value : music) power += value * value;
  auto gain =
      static_cast<float>(std::sqrt(kPower * static_cast<double>(music.size()) / std::max(power, 1e-9)));
  for (float& value : music) value *= gain;
  return turnDown(std::move(music));
}
