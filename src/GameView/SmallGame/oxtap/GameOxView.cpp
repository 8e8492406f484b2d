#include "GameView/SmallGame/oxtap/GameOxView.h"

#include "core/SoundHelper.h"
#include "ui/SocketSink.h"

void GameOxView::closed() {
  SoundHelper::sharedEngine()->changeBackMusic(0);
  if (SocketSink* room = SocketSink::g_pSocketSink) room->SendMaryEnd();
}
