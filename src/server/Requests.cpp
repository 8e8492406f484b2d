#include "server/Requests.h"

#include "engine/base/Log.h"

Requests& Requests::lobby() {
  static Requests requests;
  return requests;
}

Requests& Requests::room() {
  static Requests requests;
  return requests;
}

void Requests::add(uint16_t id, std::function<void(const Request&)> handler) {
  if (!handlers_.emplace(id, std::move(handler)).second)
    engine::Log::error("Two features answer request %d", id);
}

bool Requests::pass(uint16_t id, const Request& request) const {
  auto entry = handlers_.find(id);
  if (entry == handlers_.end()) return false;
  entry->second(request);
  return true;
}
