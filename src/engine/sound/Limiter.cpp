#include "engine/sound/Limiter.h"

#include <algorithm>
#include <cmath>
#include <cstdlib>

namespace engine {
namespace {

constexpr float kLoudest = 32000;     // of 32767
constexpr float kRecovery = 0.0075f;  // how much gain comes back with each piece: all of it in 0.4 s

}  // namespace

Limiter::Limiter(float gain) : gain_(gain), from_(gain), to_(gain) {
  for (Piece& piece : pieces_) piece.allowed = gain;
}

void Limiter::process(int16_t* samples, size_t frames) {
  for (int16_t* now = samples; now != samples + 2 * frames; now += 2) {
    float gain = from_ + (to_ - from_) * static_cast<float>(frame_) / kPiece;
    for (size_t side = 0; side < 2; ++side) {
      size_t place = 2 * frame_ + side;
      piece(0).samples[place] = now[side];
      peak_ = std::max(peak_, std::abs(now[side]));
      now[side] = static_cast<int16_t>(std::lround(gain * piece(1).samples[place]));
    }
    if (++frame_ == kPiece) turn();
  }
}

// Where two pieces meet, the gain is low enough for both. So it is low enough all the way through a piece.
void Limiter::turn() {
  float recovered = std::min(gain_, piece(2).allowed + kRecovery * gain_);
  piece(0).allowed = std::min(recovered, kLoudest / static_cast<float>(std::max(peak_, 1)));
  coming_ = (coming_ + 1) % pieces_.size();
  frame_ = 0;
  peak_ = 0;
  from_ = to_;
  to_ = std::min(piece(1).allowed, piece(2).allowed);
}

}  // namespace engine
