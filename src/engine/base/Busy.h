#pragma once

namespace engine {

// Stands for work that goes on beside the game, such as a download or a request. Scripted runs, which are a
// hundred times too fast, wait while there is any, so that they see what a player would.
class Busy {
 public:
  Busy();
  ~Busy();
  Busy(const Busy&) = delete;
  Busy& operator=(const Busy&) = delete;

  static int count();
};

}  // namespace engine
