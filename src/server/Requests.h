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

// Who answers which request to the game server. Each feature registers its own in a function beside its
// model, and start-up calls these functions from one list, in app/PlayerFeatures.cpp:
//
//   void GiftHelper::registerFeature() {
//     Requests::lobby().answer<GiftCode>([](const GiftCode& code) { share()->take(code); });
//     ScriptWords::give("gift", ...);
//   }
//
// Talk.h tells how records look, and how the feature answers. A handler is called only when the whole record
// is there; a list behind it is the handler's to check, who gets the Request as a second argument when he
// takes one. He may also take nothing.
class Requests {
 public:
  // From dialogs, pages and helpers; and from the screen of a room.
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
  // Without a record.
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

  // False when nobody answers such a request.
  bool pass(uint16_t id, const Request& request) const;

 private:
  // Two answers to one number are an error, and the first one stays.
  void add(uint16_t id, std::function<void(const Request&)> handler);

  std::map<uint16_t, std::function<void(const Request&)>> handlers_;
};
