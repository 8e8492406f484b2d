#include "server/messages/DataSink.h"

#include "server/FishesManageServer.h"

DataSink::~DataSink() {
  if (auto* server = FishSpace::FishesManageServer::share(false)) server->forget(this);
}
