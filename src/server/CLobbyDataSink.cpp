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

int CLobbyDataSink::onLobbyDataEvent(uint16_t, const void*, uint16_t) {
  return 0;
}

bool CLobbyDataSink::sendLobbyData(uint16_t id, uint16_t chair) {
  return sendLobbyData(id, nullptr, 0, chair);
}

bool CLobbyDataSink::sendLobbyData(uint16_t id, const void* data, uint16_t size, uint16_t chair) {
  return FishesManageServer::share(true)->OnLobbyNetMessage(id, data, size, chair);
}

void LobbyServerHelper::sendLobbyData(uint16_t id, const void* data, uint16_t size) {
  FishesManageServer::share(true)->sendLobbyData(id, data, size);
}
