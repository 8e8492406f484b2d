#include "server/messages/FishCallback.h"

#include "server/FishesManageServer.h"

FishCallback::~FishCallback() {
  if (auto* server = FishSpace::FishesManageServer::share(false)) server->forget(this);
}
