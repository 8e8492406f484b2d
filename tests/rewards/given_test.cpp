#include "progression/LonePlayer.h"
#include "progression/bag/SkillPropHelper.h"
#include "progression/raffle/RaffleHelper.h"
#include "progression/vip/CannonWardrobe.h"
#include "rewards/prizes/Prizes.h"
#include "server/FishesManageServer.h"
#include "sidegames/boss/BossPropHelper.h"
#include "sidegames/yacht/YachtHelper.h"

namespace {

int64_t gold() {
  return FishSpace::FishesManageServer::share(true)->getRealScore();
}

}  // namespace

// What the pop-up calls the prize is what the player has more of afterwards.
TEST_F(LonePlayer, GetsWhatThePrizeSays) {
  SkillPropHelper* bag = SkillPropHelper::share();
  YachtHelper* yachts = YachtHelper::share();
  auto skill = [bag](SkillKind kind) { return [=] { return int64_t{bag->GetSkillCount(kind)}; }; };
  auto prop = [bag](PropType type) { return [=] { return int64_t{bag->GetPropCount(type)}; }; };
  const struct {
    int32_t type;
    std::function<int64_t()> owned;
  } kinds[] = {
      {0, skill(SkillKind::kFreeze)},
      {1, skill(SkillKind::kLock)},
      {2, skill(SkillKind::kCannonBan)},
      {3, skill(SkillKind::kFrenzy)},
      {4, gold},
      {7, gold},
      {8, prop(4)},
      {11, prop(7)},
      {12, prop(9)},
      {17, skill(SkillKind::kFifth)},
      {19, prop(16)},
      {22, [] { return int64_t{RaffleHelper::share()->getLottery()}; }},
      {23, prop(prop::kSeaLottery)},
      {26, prop(19)},
      {29, prop(22)},
      {32, gold},
      {59, [] { return int64_t{BossPropHelper::share()->GetPrestige()}; }},
      {62, [=] { return int64_t{yachts->GetYachtProp(2)}; }},
      {63, [=] { return int64_t{yachts->GetFishingRod(0)}; }},
      {67, [=] { return static_cast<int64_t>(yachts->GetMyYachtInfo(1).size()); }},
      {71, prop(59)},
      {73, [=] { return int64_t{yachts->GetTimeHourGlass()}; }},
  };
  for (const auto& kind : kinds) {
    int64_t before = kind.owned();
    Prizes::give({{kind.type, 3}, {kind.type, 0}, {kind.type, -5}});
    EXPECT_EQ(kind.owned(), before + 3) << SeaPrizeLook::nameOf(kind.type) << " " << kind.type;
  }
  EXPECT_FALSE(CannonWardrobe::share()->GetIsHaveNewGun(7));
  Prizes::give({{kFirstCannonPrize, 1}});
  EXPECT_TRUE(CannonWardrobe::share()->GetIsHaveNewGun(7));
}
