#include "Mixer.h"

#include <algorithm>
#include <cmath>
#include <map>
#include <tuple>

namespace {

constexpr double kPeak = 0.8;
constexpr double kRoomTail = 2.5;  // s

// What comes back from the walls: four echoes that feed each other, each a little duller than the last.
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

// The end of a loop goes on over its beginning.
void fold(std::vector<float>& sound, size_t length) {
  for (size_t i = length; i < sound.size(); ++i) sound[i % length] += sound[i];
  sound.resize(length);
}

// What nobody hears at the end only costs space.
void cutSilence(std::vector<float>& left, std::vector<float>& right) {
  constexpr float kSilent = 0.0008f;
  size_t end = left.size();
  while (end > 0 && std::abs(left[end - 1]) < kSilent && std::abs(right[end - 1]) < kSilent) --end;
  left.resize(end);
  right.resize(end);
}

}  // namespace

Sound mix(const std::vector<Note>& notes, double loopLength, double room) {
  std::vector<float> dry;
  // Most notes of a song come again.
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
    dry.resize(std::max(dry.size(), start + sound.size()));
    for (size_t i = 0; i < sound.size(); ++i) dry[start + i] += static_cast<float>(note.loud) * sound[i];
  }
  if (room > 0) dry.resize(dry.size() + static_cast<size_t>(kRoomTail * kRate));
  std::vector<float> left = dry;
  std::vector<float> right = dry;
  Room leftRoom;
  Room rightRoom;
  for (size_t i = 0; i < dry.size() && room > 0; ++i) {
    float late = i >= 401 ? dry[i - 401] : 0;  // the right wall stands further away
    left[i] += static_cast<float>(room) * leftRoom.answer(dry[i]);
    right[i] += static_cast<float>(room) * rightRoom.answer(late);
  }
  if (loopLength > 0) {
    size_t length = static_cast<size_t>(std::lround(loopLength * kRate));
    left.resize(std::max(left.size(), length));
    right.resize(left.size());
    fold(left, length);
    fold(right, length);
  }
  float peak = 1e-6f;
  for (size_t i = 0; i < left.size(); ++i) peak = std::max({peak, std::abs(left[i]), std::abs(right[i])});
  if (loopLength <= 0) cutSilence(left, right);
  Sound both(left.size() * 2);
  // Effects keep the loudness of their recipe; only what would be cut off, and music, is brought to one peak.
  float gain = static_cast<float>(loopLength > 0 || peak > kPeak ? kPeak / peak : 1);
  for (size_t i = 0; i < left.size(); ++i) {
    both[2 * i] = left[i] * gain;
    both[2 * i + 1] = right[i] * gain;
  }
  return both;
}
