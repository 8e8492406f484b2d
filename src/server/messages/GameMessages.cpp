#include "server/messages/GameMessages.h"

#include <algorithm>

std::vector<FishId> takeFishIds(const void* data, uint16_t size, size_t header, uint16_t count) {
  if (!data || size <= header) return {};
  size_t there = (size - header) / sizeof(FishId);
  std::vector<FishId> ids(
      std::min({static_cast<size_t>(count), there, static_cast<size_t>(kMaxFishInRecord)}));
  if (!ids.empty())
    std::memcpy(ids.data(), static_cast<const char*>(data) + header, ids.size() * sizeof(FishId));
  return ids;
}
