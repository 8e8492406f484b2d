#include "room/Rooms.h"

#include <algorithm>

#include "room/SingleGameLayer.h"
#include "ui/GameScene.h"

namespace {

// The fishing room comes last: whoever means no other means it.
const std::vector<RoomKind> kKinds = {
    {[] { return true; },
     []() -> GameLayer* { return GameScene::with<SingleGameLayer>(); },
     true,
     {"NewSkill.plist", "RoomButtons.plist", "RoomPanels.plist", "Skills.plist", "Prizes.plist", "Loot.plist",
      "RareNotices.plist", "task_frame_bg.plist", "UserInfoLayer.plist"}},
};

}  // namespace

const RoomKind& RoomKind::meant() {
  return *std::find_if(kKinds.begin(), kKinds.end(), [](const RoomKind& kind) { return kind.isMeant(); });
}
