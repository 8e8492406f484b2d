#pragma once

#include <cstdint>
#include <functional>
#include <map>
#include <type_traits>

#include "server/messages/GameMessages.h"

// A request as it comes in. Chair 0xFFFF is the player's own.
struct Request {
  const void* data = nullptr;
  uint16_t size = 0;
  uint16_t chair = 0;
};

// The handlers of all requests to the game server. Each feature registers its own in a function beside its
// model, and start-up calls these functions from one list, in app/PlayerFeatures.cpp:
//
//   void GiftHelper::registerFeature() {
//     Requests::lobby().answer<GiftCode>([](const GiftCode& code) { share()->take(code); });
//     ScriptWords::give("gift", ...);
//   }
//
// Talk.h shows what records look like, and how the feature answers. A handler is called only when the message
// holds the whole record. It may take the Request as a second argument, to check and read a list behind the
// record, or no argument at all.
class Requests {
 public:
  // Requests from dialogs, pages and helpers; and those from the screen of a room.
  static Requests& lobby();
  static Requests& room();

  template <class Record, class Handler>
  void answer(Handler handler) {
    if constexpr (std::is_invocable_v<Handler>) {
      answer(Record::kRequest, handler);
    } else if constexpr (std::is_empty_v<Record>) {
      answer(Record::kRequest, [handler] { handler(Record{}); });
    } else {
      answer<Record>(Record::kRequest, handler);
    }
  }

  // The same for the records of a room, whose numbers stand in GameMessages.h.
  template <class Record, class Handler>
  void answer(uint16_t id, Handler handler) {
    add(id, [handler](const Request& request) {
      Record record;
      if (!takeRecord(request.data, request.size, record)) return;
      if constexpr (std::is_invocable_v<Handler, const Record&, const Request&>) {
        handler(record, request);
      } else {
        handler(record);
      }
    });
  }
  // For a request that has no record.
  template <class Handler>
  void answer(uint16_t id, Handler handler) {
    add(id, [handler](const Request& request) {
      if constexpr (std::is_invocable_v<Handler, const Request&>) {
        handler(request);
      } else {
        handler();
      }
    });
  }

  // False when there is no handler for the id.
  bool pass(uint16_t id, const Request& request) const;

 private:
  // A second handler for an id is an error, and the first one stays.
  void add(uint16_t id, std::function<void(const Request&)> handler);

  std::map<uint16_t, std::function<void(const Request&)>> handlers_;
};
