#pragma once

#include <cstdint>
#include <functional>
#include <map>
#include <type_traits>

// The own chair, in requests and answers.
constexpr uint16_t kOwnChair = 0xFFFF;

// Who may get the game server's answers to lobby requests.
class LobbyDataSink {
 public:
  virtual ~LobbyDataSink() = default;
  // 1 = that was for me, and nobody else sees it; 0 = pass it on. The record is null when there is none.
  virtual int onLobbyDataEvent(uint16_t id, const void* data, uint16_t size) = 0;
};

// Whoever hears what the game server answers outside the fishing: claims a prize, buys with gems, spins a
// wheel. Talk.h shows how. The one built last hears an answer first.
class CLobbyDataSink : public LobbyDataSink {
 public:
  CLobbyDataSink();
  CLobbyDataSink(const CLobbyDataSink&) = delete;
  ~CLobbyDataSink() override;
  // Hears no more answers, though it may still ask.
  void stopListening();

  int onLobbyDataEvent(uint16_t id, const void* data, uint16_t size) override;

  // For the constructor: the operation that hears answers with that record. They end there.
  template <class T, class Record>
  void hear(void (T::*operation)(const Record&)) {
    listen(operation, true);
  }
  // Others hear them, too.
  template <class T, class Record>
  void overhear(void (T::*operation)(const Record&)) {
    listen(operation, false);
  }

  // Both answer whether the server knows such a request.
  virtual bool sendLobbyData(uint16_t id, uint16_t chair = kOwnChair);
  virtual bool sendLobbyData(uint16_t id, const void* data, uint16_t size, uint16_t chair = kOwnChair);

 private:
  struct Ear {
    std::function<void(const void*)> hear;
    uint16_t size = 0;  // of the record
    bool ends = true;
  };

  template <class T, class Record>
  void listen(void (T::*operation)(const Record&), bool ends) {
    T* self = static_cast<T*>(this);
    ears_[Record::kAnswer] = {
        [=](const void* record) { (self->*operation)(*static_cast<const Record*>(record)); },
        std::is_empty_v<Record> ? uint16_t{0} : uint16_t{sizeof(Record)}, ends};
  }

  std::map<uint16_t, Ear> ears_;
};

// Base of the server's own helpers that tell the screens something unasked.
class LobbyServerHelper {
 public:
  void sendLobbyData(uint16_t id, const void* data = nullptr, uint16_t size = 0);
};

// What ask() and tell() of Talk.h are made of.
bool passRequest(uint16_t id, const void* record, uint16_t size, uint16_t chair);
void passAnswer(uint16_t id, const void* record, uint16_t size);
