#include "rewards/leaving/ExitGameLayer.h"

#include "ui/SocketSink.h"

void ExitGameLayer::closed() {
  if (SocketSink* room = SocketSink::g_pSocketSink) room->ExitToll();
}
