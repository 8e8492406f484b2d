#include "activities/calendar/Events.h"
#include "activities/firecrackers/ActivityBangerHelper.h"
#include "activities/seasons/ActivityNewActivityHelper.h"
#include "engine/base/Log.h"
#include "progression/LonePlayer.h"
#include "progression/bag/SkillPropHelper.h"
#include "progression/raffle/RaffleHelper.h"
#include "progression/vip/CannonWardrobe.h"
#include "rewards/prizes/Prizes.h"
#include "server/FishesManageServer.h"
#include "sidegames/boss/BossPropHelper.h"
#include "sidegames/dice/GoldenFisheryHelper.h"
#include "sidegames/yacht/YachtHelper.h"

namespace {

int64_t gold() {
  return FishSpace::FishesManageServer::share(true)->getRealScore();
}

}  // namespace

// The player gets the very thing that the pop-up names. The list has the first and the last prize of each
// range of numbers.
TEST_F(LonePlayer, GetsWhatThePrizeSays) {
  SkillPropHelper* bag = SkillPropHelper::share();
  YachtHelper* yachts = YachtHelper::share();
  auto skill = [bag](SkillKind kind) { return [=] { return int64_t{bag->GetSkillCount(kind)}; }; };
  auto season = [](int activity, int tier) {
    return [=] { return int64_t{ActivityNewActivityHelper::share()->GetPropCount(activity, tier)}; };
  };
  auto resource = [](int activity) {
    return [=] { return int64_t{ActivityNewActivityHelper::share()->GetResCount(activity)}; };
  };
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
      {16, prop(13)},
      {17, skill(SkillKind::kFifth)},
      {18, prop(15)},
      {20, prop(17)},
      {22, [] { return int64_t{RaffleHelper::share()->getLottery()}; }},
      {23, prop(prop::kSeaLottery)},
      {26, prop(19)},
      {29, prop(22)},
      {32, gold},
      {33, resource(event::kDigForGems)},
      {38, resource(event::kLanterns)},
      {56, [] { return int64_t{ActivityBangerHelper::share()->GetHaveBangerCount()}; }},
      {59, [] { return int64_t{BossPropHelper::share()->GetPrestige()}; }},
      {60, [=] { return int64_t{yachts->GetYachtProp(0)}; }},
      {62, [=] { return int64_t{yachts->GetYachtProp(2)}; }},
      {63, [=] { return int64_t{yachts->GetFishingRod(0)}; }},
      {65, [=] { return int64_t{yachts->GetFishingRod(2)}; }},
      {66, [=] { return static_cast<int64_t>(yachts->GetMyYachtInfo(0).size()); }},
      {68, [=] { return static_cast<int64_t>(yachts->GetMyYachtInfo(2).size()); }},
      {69, prop(57)},
      {71, prop(59)},
      {72, [] { return int64_t{GoldenFisheryHelper::share()->getNowVIT()}; }},
      {73, [=] { return int64_t{yachts->GetTimeHourGlass()}; }},
      {200, season(event::kPlantATree, 0)},
      {231, season(event::kLanterns, 3)},
  };
  GoldenFisheryHelper::share()->subVIT(10);  // a board with full energy takes no more
  for (const auto& kind : kinds) {
    int64_t before = kind.owned();
    Prizes::give({{kind.type, 3}, {kind.type, 0}, {kind.type, -5}});
    EXPECT_EQ(kind.owned(), before + 3) << SeaPrizeLook::nameOf(kind.type) << " " << kind.type;
  }
  for (int cannon : {7, 20}) {
    EXPECT_FALSE(CannonWardrobe::share()->GetIsHaveNewGun(cannon));
    Prizes::give({{cannonPrize(cannon), 1}});
    EXPECT_TRUE(CannonWardrobe::share()->GetIsHaveNewGun(cannon));
  }
}

TEST_F(LonePlayer, FindsAKeeperForEachPrizeThatHasAPicture) {
  for (int32_t type = 0; type <= kLastSeasonToolPrize; ++type) {
    if (*SeaPrizeLook::of(type).picture) Prizes::give({{type, 1}});
  }
  EXPECT_EQ(engine::Log::errors(), 0);
  constexpr int32_t kNoPrize = 100;
  Prizes::give({{kNoPrize, 1}});
  EXPECT_EQ(engine::Log::errors(), 1);
  int kept = 0;
  for (int times : {1, 10}) Prizes::keep(kNoPrize, 1, [&, times](int, int count) { kept += times * count; });
  EXPECT_EQ(engine::Log::errors(), 2);
  Prizes::give({{kNoPrize, 3}});
  EXPECT_EQ(kept, 3);
}
