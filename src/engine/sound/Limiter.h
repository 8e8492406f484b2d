#pragma once

#include <array>
#include <cstddef>
#include <cstdint>

namespace engine {

// Brings the mix of all sounds to its full loudness, and turns it down for a moment where that would be too
// much: the busiest scene stays clean, and all others pass unchanged.
//
// It looks ahead, so what comes out is some 6 ms late.
class Limiter {
 public:
  explicit Limiter(float gain);
  void process(int16_t* samples, size_t frames);  // two channels, interleaved, in place

 private:
  static constexpr size_t kPiece = 128;  // frames

  // One piece of the mix comes in, one waits, one leaves.
  struct Piece {
    std::array<int16_t, 2 * kPiece> samples{};
    float allowed;  // gain at which its loudest sample is just not too loud
  };

  Piece& piece(size_t after) { return pieces_[(coming_ + after) % pieces_.size()]; }
  void turn();

  float gain_;
  std::array<Piece, 3> pieces_;
  size_t coming_ = 0;
  size_t frame_ = 0;  // where the next frame goes, in each piece
  int peak_ = 0;      // the loudest sample of the incoming piece so far
  float from_;        // gain at the beginning of the leaving piece,
  float to_;          // and at its end
};

}  // namespace engine
