#include "room/Rooms.h"

#include <algorithm>

#include "room/SingleGameLayer.h"
#include "room/boss/BossGameLayer.h"
#include "room/match/MatchGameLayer.h"
#include "server/specialrooms/MatchHelper.h"
#include "ui/scene/GameScene.h"

namespace {

// The fishing room comes last: it opens when no other does.
const std::vector<RoomKind> kKinds = {
    {[] { return MatchHelper::share()->getRoom() == MatchHelper::kBossRoom; },
     []() -> GameLayer* { return GameScene::with<BossGameLayer>(); },
     false,
     {"BossRoom.plist", "Bosses.plist", "Loot.plist", "Aim.plist", "Players.plist"}},
    {[] { return MatchHelper::share()->getRoom() != 0; },
     []() -> GameLayer* { return GameScene::with<MatchGameLayer>(); },
     true,
     {"Match.plist"}},
    {[] { return true; },
     []() -> GameLayer* { return GameScene::with<SingleGameLayer>(); },
     true,
     {"NewSkill.plist", "Aim.plist", "RoomButtons.plist", "RoomPanels.plist", "Skills.plist", "Prizes.plist",
      "Loot.plist", "RareNotices.plist", "task_frame_bg.plist", "UserInfoLayer.plist"}},
};

}  // namespace

const RoomKind& RoomKind::meant() {
  return *std::find_if(kKinds.begin(), kKinds.end(), [](const RoomKind& kind) { return kind.isMeant(); });
}
