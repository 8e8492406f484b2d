#pragma once

#include <condition_variable>
#include <cstddef>
#include <cstdint>
#include <mutex>
#include <string>
#include <vector>

namespace engine {

// Records what the player hears, in the game's time. The mixer has a clock and a thread of its own: while
// this runs, the mixer stands still until the game has moved on.
class Recording {
 public:
  void start(int rate);  // samples a second, of each side
  // Lets the mixer play for that long, and waits until it has.
  void wait(float seconds);
  // Ends the recording and saves it. False when there is none, or the file can't be written.
  bool save(const std::string& file);

  // The mixer calls this with what it has played: two channels, interleaved.
  void add(const int16_t* samples, size_t frames);

 private:
  bool isEnough() const { return static_cast<double>(heard_.size()) >= 2 * wanted_; }

  std::mutex mutex_;  // for all below
  std::condition_variable isHeard_;
  int rate_ = 0;       // 0 = not recording
  double wanted_ = 0;  // how many frames should have been played since the start
  std::vector<int16_t> heard_;
};

}  // namespace engine
