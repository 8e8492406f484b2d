#pragma once

#include <cstdint>
#include <vector>

#include "engine/base/Object.h"

namespace engine {

// Thousands of small objects lie scattered in memory, and a walk over them mostly waits for it. This asks for
// what the walk will need some rounds later: `before` bytes before that object, and `size` bytes from its
// start on.
template <class T>
void prefetch(const std::vector<Ref<T>>& list, size_t now, uintptr_t before, uintptr_t size) {
  constexpr size_t kRoundsAhead = 8;
  constexpr uintptr_t kLine = 64;  // bytes that come at a time
  if (now + kRoundsAhead >= list.size()) return;
  uintptr_t object = reinterpret_cast<uintptr_t>(list[now + kRoundsAhead].get());
  for (uintptr_t at = object - before; at < object + size; at += kLine)
    __builtin_prefetch(reinterpret_cast<const void*>(at));
}

}  // namespace engine
