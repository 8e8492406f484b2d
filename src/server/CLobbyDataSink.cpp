#include "server/CLobbyDataSink.h"

#include "server/FishesManageServer.h"

using FishSpace::FishesManageServer;

CLobbyDataSink::CLobbyDataSink() {
  FishesManageServer::share(true)->addDateSink(this);
}

CLobbyDataSink::~CLobbyDataSink() {
  stopListening();
}

void CLobbyDataSink::stopListening() {
  if (FishesManageServer* server = FishesManageServer::share(false)) server->removeDateSink(this);
}

bool CLobbyDataSink::answered(uint16_t id, const void* record) {
  auto found = ears_.find(id);
  if (found == ears_.end()) return false;
  Ear ear = found->second;  // a copy: the sink may be destroyed meanwhile
  ear.hear(record);
  return ear.ends;
}

bool passRequest(uint16_t id, const void* record, uint16_t size, uint16_t chair) {
  return FishesManageServer::share(true)->OnLobbyNetMessage(id, record, size, chair);
}

void passAnswer(uint16_t id, const void* record) {
  FishesManageServer::share(true)->answerLobby(id, record);
}
