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

int CLobbyDataSink::onLobbyDataEvent(uint16_t id, const void* data, uint16_t size) {
  auto found = ears_.find(id);
  if (found == ears_.end() || size < found->second.size) return 0;
  Ear ear = found->second;  // who hears it may go
  static constexpr char kEmpty = 0;
  ear.hear(data ? data : &kEmpty);
  return ear.ends ? 1 : 0;
}

bool CLobbyDataSink::sendLobbyData(uint16_t id, uint16_t chair) {
  return sendLobbyData(id, nullptr, 0, chair);
}

bool CLobbyDataSink::sendLobbyData(uint16_t id, const void* data, uint16_t size, uint16_t chair) {
  return passRequest(id, data, size, chair);
}

void LobbyServerHelper::sendLobbyData(uint16_t id, const void* data, uint16_t size) {
  passAnswer(id, data, size);
}

bool passRequest(uint16_t id, const void* record, uint16_t size, uint16_t chair) {
  return FishesManageServer::share(true)->OnLobbyNetMessage(id, record, size, chair);
}

void passAnswer(uint16_t id, const void* record, uint16_t size) {
  FishesManageServer::share(true)->sendLobbyData(id, record, size);
}
