#pragma once

#include <cstdint>
#include <functional>
#include <map>
#include <type_traits>

// The player's own chair, in requests and answers.
constexpr uint16_t kOwnChair = 0xFFFF;

// Receives the game server's answers outside the fishing: to a claimed prize, a purchase with gems, a spin of
// a wheel. Talk.h shows how. The sink that was created last gets an answer first.
class CLobbyDataSink {
 public:
  CLobbyDataSink();
  CLobbyDataSink(const CLobbyDataSink&) = delete;
  virtual ~CLobbyDataSink();
  // Gets no more answers, but can still send requests.
  void stopListening();

  // For the constructor: sets the operation that gets the answers with that record. Older sinks don't get
  // them.
  template <class T, class Record>
  void hear(void (T::*operation)(const Record&)) {
    listen(operation, true);
  }
  // The same, but older sinks get the answers, too.
  template <class T, class Record>
  void overhear(void (T::*operation)(const Record&)) {
    listen(operation, false);
  }

  // Handles an answer. True when older sinks are not to get it.
  bool answered(uint16_t id, const void* record);

 private:
  struct Ear {
    std::function<void(const void*)> hear;
    bool ends = true;
  };

  template <class T, class Record>
  void listen(void (T::*operation)(const Record&), bool ends) {
    T* self = static_cast<T*>(this);
    ears_[Record::kAnswer] = {
        [=](const void* record) { (self->*operation)(*static_cast<const Record*>(record)); }, ends};
  }

  std::map<uint16_t, Ear> ears_;
};

// Called by ask() and tell() of Talk.h.
bool passRequest(uint16_t id, const void* record, uint16_t size, uint16_t chair);
void passAnswer(uint16_t id, const void* record);
