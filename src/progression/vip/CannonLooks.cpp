#include "progression/vip/CannonLooks.h"

#include "core/CGlobalUnits.h"
#include "engine/base/Text.h"
#include "progression/vip/CannonWardrobe.h"
#include "server/specialrooms/MatchHelper.h"

std::string CannonLooks::GetCannonImgName(uint16_t chair, uint8_t barrels, int kind) {
  constexpr int kBossCannon = 99;
  if (kind == kBossCannon && MatchHelper::share()->getRoom() == MatchHelper::kBossRoom) {
    return "Img_BossUIGameLayer_36.png";
  }
  bool known = kind >= 0 && kind < CannonWardrobe::kCannonKinds && barrels >= 1 && barrels <= 3;
  bool own = chair == g_GlobalUnits.chair;
  if (!known || (own && !CannonWardrobe::share()->CheckChangeCannonVip(kind))) kind = 0;
  return engine::format("GunVip_%d_%d.png", kind, barrels);
}

std::string CannonLooks::GetFishNetName(uint16_t chair, bool special) {
  int net = special ? 1 : 0;
  if (MatchHelper::share()->getRoom() == 0) {
    int kind = CannonWardrobe::share()->GetCurrenCannonLevel(chair);
    if (kind == 6) net = special ? 3 : 2;
    if (kind >= 7) net = kind;
  }
  return engine::format("net%d.png", net);
}
