#pragma once

#include <cstdint>

// The fish farm. It sees every request of the lobby before the server does.
class SmallGameYanghelper {
 public:
  static SmallGameYanghelper* share();

  int OnLobbyNetMessage(uint16_t id, const void* data, uint16_t size, uint16_t chair);
};
