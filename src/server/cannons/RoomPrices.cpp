#include "server/cannons/RoomPrices.h"

#include <algorithm>

#include "core/config/ReadIniHelper.h"
#include "engine/base/Text.h"

namespace {

constexpr int kMostCannons = 100;
constexpr int kMostScenes = 30;

// The entry whose member has that value, or null.
template <class List, class Member, class Value>
auto* entryOf(List& list, Member member, Value value) {
  auto entry =
      std::find_if(list.begin(), list.end(), [&](const auto& each) { return each.*member == value; });
  return entry == list.end() ? nullptr : &*entry;
}

}  // namespace

void RoomPrices::loadLockInfo() {
  if (!cannons.empty()) return;
  ReadIniHelper file;
  file.ReadFileData("LockInfo.ini");
  for (int n = 1; n <= kMostCannons; ++n) {
    std::vector<int32_t> numbers = file.readSplitInt("CANNON", engine::format("lock%d", n));
    numbers.resize(5);
    if (numbers[0] == 0) break;
    cannons.push_back({static_cast<uint16_t>(numbers[0]), static_cast<uint8_t>(numbers[1]), numbers[2],
                       numbers[3], numbers[4]});
  }
  scenes.clear();  // filled already if the file has no cannons and is read again
  for (int n = 1; n <= kMostScenes; ++n) {
    std::vector<int32_t> numbers = file.readSplitInt("SCENE", engine::format("toll%d", n));
    numbers.resize(3);
    if (n > 1 && numbers[0] == 0) break;  // the first room is there in any case
    scenes.push_back({static_cast<uint8_t>(n), numbers[0], numbers[1], numbers[2]});
  }
}

const UnLockCannon* RoomPrices::getLockCannon(uint16_t cannon) {
  return entryOf(cannons, &UnLockCannon::cannon, cannon);
}

const UnLockCannon* RoomPrices::getNextLockCannon(uint16_t cannon) {
  const UnLockCannon* entry = getLockCannon(cannon);
  return entry && entry != &cannons.back() ? entry + 1 : nullptr;
}

const LockScene* RoomPrices::getTollChest(uint8_t scene) {
  return entryOf(scenes, &LockScene::scene, scene);
}
