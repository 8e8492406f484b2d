#pragma once

// Nothing in the game calls this. It is for the packages of pictures that a phone's store may bring after the
// game itself. There are none: all that the game shows comes with it or from its own server.
class GameAssetsManager {
 public:
  virtual ~GameAssetsManager() = default;
  virtual bool checkUpdate() { return false; }
};
