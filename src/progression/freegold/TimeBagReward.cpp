#include "progression/freegold/TimeBagReward.h"

#include "ui/SocketSink.h"

namespace {
constexpr uint16_t kOpenRedBag = 89;  // request
}

void TimeBagReward::closed() {
  sendLobbyData(kOpenRedBag);
  if (SocketSink::g_pSocketSink) SocketSink::g_pSocketSink->SendMaryEnd();
}
