#pragma once

#include <cstdint>

// The fish farm. It sees every request of the lobby before the server does.
//
// Not in the game yet: nothing of it is kept or given.
class SmallGameYanghelper {
 public:
  static SmallGameYanghelper* share();

  int OnLobbyNetMessage(uint16_t id, const void* data, uint16_t size, uint16_t chair);
};
