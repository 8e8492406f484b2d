#include "room/tablemates/PlayerNames.h"

#include "core/config/ReadIniHelper.h"
#include "core/texts/GbkToUtf8.h"
#include "engine/base/Random.h"

namespace {

constexpr int kMostNames = 601;

// Of 100 draws, those below `below` fall on the next `count` names.
struct Bucket {
  int below;
  int count;
};
constexpr Bucket kBuckets[] = {{10, 100}, {15, 20}, {20, 10}, {40, 70}, {50, 90}, {100, 210}};

}  // namespace

PlayerNames::PlayerNames() {
  ReadIniHelper file;
  if (!file.ReadFileData("PlayerTips.conf")) return;
  for (int i = 0; i < kMostNames; ++i) {
    std::string name = file.GetValueStr(std::to_string(i), "TIPS");
    if (name.empty()) break;
    names_.push_back(GbkToUtf8::ConvertGBKToUtf8(name));
  }
}

std::string PlayerNames::draw() const {
  auto share = engine::Random::below(100);
  size_t first = 0;
  const Bucket* bucket = kBuckets;
  for (; share >= bucket->below; ++bucket) first += static_cast<size_t>(bucket->count);
  size_t index = first + static_cast<size_t>(engine::Random::below(bucket->count));
  return index < names_.size() ? names_[index] : std::string();
}
