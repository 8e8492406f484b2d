#include "sidegames/fishfarm/SmallGameYanghelper.h"

SmallGameYanghelper* SmallGameYanghelper::share() {
  static auto* helper = new SmallGameYanghelper;
  return helper;
}

int SmallGameYanghelper::OnLobbyNetMessage(uint16_t, const void*, uint16_t, uint16_t) {
  return 0;
}
