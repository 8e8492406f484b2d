#pragma once

#include <algorithm>
#include <cstdint>
#include <limits>

// For what is counted and saved: gems, tickets, things in the bag. The count stops at the limits of its type
// instead of wrapping around.
template <class Number>
void addTo(Number& counter, int64_t n) {
  using Limits = std::numeric_limits<Number>;
  int64_t sum = 0;
  if (__builtin_add_overflow(int64_t{counter}, n, &sum)) sum = n < 0 ? Limits::min() : Limits::max();
  counter = static_cast<Number>(std::clamp<int64_t>(sum, Limits::min(), Limits::max()));
}

// The count doesn't go below 0.
template <class Number>
void takeFrom(Number& counter, int64_t n) {
  addTo(counter, -n);
  counter = std::max<Number>(counter, 0);
}
