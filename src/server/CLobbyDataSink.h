#pragma once

#include <cstdint>

// The own chair, in requests and answers.
constexpr uint16_t kOwnChair = 0xFFFF;

// Who may get the game server's answers to lobby requests.
class LobbyDataSink {
 public:
  virtual ~LobbyDataSink() = default;
  // 1 = that was for me, and nobody else sees it; 0 = pass it on. The record is null when there is none.
  virtual int onLobbyDataEvent(uint16_t id, const void* data, uint16_t size) = 0;
};

// Whoever asks the game server for something outside the fishing: claims a prize, buys with gems, spins a
// wheel. Being one of these is enough to hear the answers; the one built last is asked first. Answers come
// before the request returns.
class CLobbyDataSink : public LobbyDataSink {
 public:
  CLobbyDataSink();
  CLobbyDataSink(const CLobbyDataSink&) = delete;
  ~CLobbyDataSink() override;
  // Hears no more answers, though it may still ask.
  void stopListening();

  int onLobbyDataEvent(uint16_t id, const void* data, uint16_t size) override;

  // Both answer whether the server knows such a request.
  virtual bool sendLobbyData(uint16_t id, uint16_t chair = kOwnChair);
  virtual bool sendLobbyData(uint16_t id, const void* data, uint16_t size, uint16_t chair = kOwnChair);
};

// Base of the server's own helpers that tell the screens something unasked.
class LobbyServerHelper {
 public:
  void sendLobbyData(uint16_t id, const void* data = nullptr, uint16_t size = 0);
};
