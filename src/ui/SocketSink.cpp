#include "ui/SocketSink.h"

#include "core/CGlobalUnits.h"
#include "server/FishesManageServer.h"
#include "server/messages/GameMessages.h"

void SocketSink::SendShare(uint8_t kind) {
  FishSpace::FishesManageServer::share(true)->OnGameNetMessage(GameRequest::Share, &kind, sizeof kind,
                                                               CGlobalUnits::kNoChair);
}
