#include "activities/calendar/Events.h"

#include <array>

namespace {

std::array<Events::Entry, event::kNumbers>& entries() {
  static std::array<Events::Entry, event::kNumbers> all;
  return all;
}

}  // namespace

void Events::add(int number, const Entry& entry) {
  entries().at(number) = entry;
}

const Events::Entry* Events::find(int number) {
  if (number < 0 || number >= event::kNumbers) return nullptr;
  const Entry& entry = entries()[number];
  return entry.page ? &entry : nullptr;
}
