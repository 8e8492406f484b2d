#include "server/Requests.h"

Requests& Requests::lobby() {
  static Requests requests;
  return requests;
}

Requests& Requests::room() {
  static Requests requests;
  return requests;
}

bool Requests::pass(uint16_t id, const Request& request) const {
  auto entry = handlers_.find(id);
  if (entry == handlers_.end()) return false;
  entry->second(request);
  return true;
}
