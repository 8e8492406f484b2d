#pragma once

// Knows whether a newer version of the game is out, and the reward for taking it. None is known yet.
class UpdateVersionHelper {
 public:
  static UpdateVersionHelper* share();

  // The game has started.
  void OnEnter() {}
};
