#include "core/CLobbyDataSink.h"

CLobbyDataSink::CLobbyDataSink() = default;

CLobbyDataSink::~CLobbyDataSink() = default;

int CLobbyDataSink::onLobbyDataEvent(uint16_t, const void*, uint16_t) {
  return 0;
}

int CLobbyDataSink::sendLobbyData(uint16_t id, uint16_t chair) {
  return sendLobbyData(id, nullptr, 0, chair);
}

int CLobbyDataSink::sendLobbyData(uint16_t, const void*, uint16_t, uint16_t) {
  return 0;
}

void LobbyServerHelper::sendLobbyData(uint16_t id) {
  sendLobbyData(id, nullptr, 0);
}

void LobbyServerHelper::sendLobbyData(uint16_t, const void*, uint16_t) {}
