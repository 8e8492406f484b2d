#pragma once

#include <cstdint>
#include <functional>
#include <map>
#include <type_traits>

// The own chair, in requests and answers.
constexpr uint16_t kOwnChair = 0xFFFF;

// Whoever hears what the game server answers outside the fishing: claims a prize, buys with gems, spins a
// wheel. Talk.h shows how. The one built last hears an answer first.
class CLobbyDataSink {
 public:
  CLobbyDataSink();
  CLobbyDataSink(const CLobbyDataSink&) = delete;
  virtual ~CLobbyDataSink();
  // Hears no more answers, though it may still ask.
  void stopListening();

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

  // An answer comes. True when it ends here.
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

// What ask() and tell() of Talk.h are made of.
bool passRequest(uint16_t id, const void* record, uint16_t size, uint16_t chair);
void passAnswer(uint16_t id, const void* record);
