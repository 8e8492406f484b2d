#include "progression/wishdragon/WishDragon.h"

#include "ui/SocketSink.h"

void WishDragon::closed() {
  if (SocketSink::g_pSocketSink) SocketSink::g_pSocketSink->SendMaryEnd();
}
