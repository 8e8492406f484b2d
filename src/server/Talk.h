#pragma once

#include <type_traits>

#include "server/CLobbyDataSink.h"

// The message bus by which dialogs, features and the game server talk outside the fishing: somebody asks with
// a record, the feature behind it answers with another. A record stands beside its feature and knows its
// number:
//
//   struct RaffleRequest {
//     static constexpr uint16_t kRequest = 18;
//     int64_t stake = 0;
//   };
//   struct RaffleAnswer {
//     static constexpr uint16_t kAnswer = 24;
//     int32_t result = 0;
//     int32_t gold = 0;
//   };
//
// The dialog is a CLobbyDataSink. It says once, in its constructor, what it hears:
//
//   hear(&RaffleDialog::drawn);    // void drawn(const RaffleAnswer& answer);
//   ask(RaffleRequest{stake});
//
// The feature registers its handler (Requests.h), which checks whether something is due, marks it as taken,
// gives it, and reports what it was:
//
//   Requests::lobby().answer<RaffleRequest>([](const RaffleRequest& request) {
//     tell(share()->draw(request.stake));
//   });
//
// Answers come before ask() returns. An empty record is only its number. Requests are plain data; an answer
// may hold lists and texts, too.

template <class Record>
constexpr uint16_t kRecordSize = std::is_empty_v<Record> ? 0 : sizeof(Record);

// Sends a request. False when nothing handles it. Only table-mates ask for another chair than the player's
// own.
template <class Record>
bool ask(const Record& request, uint16_t chair = kOwnChair) {
  static_assert(std::is_trivially_copyable_v<Record>);
  return passRequest(Record::kRequest, &request, kRecordSize<Record>, chair);
}

// Sends an answer to the newest sink that listens for it.
template <class Record>
void tell(const Record& answer) {
  passAnswer(Record::kAnswer, &answer);
}
