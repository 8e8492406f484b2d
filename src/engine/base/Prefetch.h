#pragma once

#include <cstdint>
#include <vector>

#include "engine/base/Object.h"

namespace engine {

// Prefetches the object that a loop over `list` needs some rounds later, since thousands of small objects lie
// scattered in memory: `size` bytes from its start on, and `before` bytes in front of it.
template <class T>
void prefetch(const std::vector<Ref<T>>& list, size_t now, uintptr_t before, uintptr_t size) {
  constexpr size_t kRoundsAhead = 8;
  constexpr uintptr_t kLine = 64;  // bytes in a cache line
  if (now + kRoundsAhead >= list.size()) return;
  uintptr_t object = reinterpret_cast<uintptr_t>(list[now + kRoundsAhead].get());
  for (uintptr_t at = object - before; at < object + size; at += kLine)
    __builtin_prefetch(reinterpret_cast<const void*>(at));
}

}  // namespace engine
