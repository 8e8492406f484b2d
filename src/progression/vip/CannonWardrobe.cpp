#include "progression/vip/CannonWardrobe.h"

#include <algorithm>

#include "activities/calendar/HolidayActiveHelper.h"
#include "core/CGlobalUnits.h"
#include "engine/base/Random.h"
#include "progression/vip/VipLevelHelper.h"
#include "rewards/prizes/Prizes.h"
#include "server/specialrooms/MatchHelper.h"

namespace {

constexpr int kLastVipCannon = 5;
constexpr int kHolidayCannon = 6;
constexpr int kFirstGun = 7;  // the kinds from here on are bought or won

// Which cannon a simulated player shows, by the best VIP cannon of his level; `upTo` is the cumulative chance
// in per cent.
struct CannonChance {
  int kind;
  int upTo;
};
constexpr std::array<std::array<CannonChance, 7>, kLastVipCannon> kRandCannons = {{
    {{{0, 11}, {6, 21}, {1, 100}}},
    {{{0, 11}, {1, 21}, {6, 31}, {2, 100}}},
    {{{0, 11}, {1, 21}, {2, 31}, {6, 41}, {3, 100}}},
    {{{0, 6}, {1, 11}, {2, 21}, {3, 41}, {6, 51}, {4, 100}}},
    {{{0, 6}, {1, 11}, {2, 21}, {3, 36}, {4, 56}, {6, 66}, {5, 100}}},
}};

bool isGun(int kind) {
  return kind >= kFirstGun && kind < CannonWardrobe::kCannonKinds;
}

int ownVipCannon() {
  return CannonWardrobe::GetCannonLevel(VipLevelHelper::share()->getVipLevel());
}

// The kind itself if it has a look of its own, otherwise 0, the plain one.
int shown(int kind) {
  return kind >= 1 && kind <= CannonWardrobe::kCannonKinds ? kind : 0;
}

}  // namespace

CannonWardrobe* CannonWardrobe::share() {
  static auto* wardrobe = new CannonWardrobe;
  return wardrobe;
}

void CannonWardrobe::registerFeature() {
  Prizes::keep(kFirstCannonPrize, kLastCannonPrize - kFirstCannonPrize + 1,
               [](int place, int) { share()->GetNewGun(kFirstGun + place); });
}

bool CannonWardrobe::has(const SeaPrizeInfo& prize) const {
  return prize.type >= kFirstCannonPrize && prize.type <= kLastCannonPrize &&
         GetIsHaveNewGun(kFirstGun + prize.type - kFirstCannonPrize);
}

int CannonWardrobe::GetCannonLevel(int level) {
  return level >= 1 && level <= VipLevels::kHighest ? (level + 1) / 2 : 0;
}

bool CannonWardrobe::GetIsHaveNewGun(int kind) const {
  if (kind == kHolidayCannon) {
    const HolidayActiveHelper* holiday = HolidayActiveHelper::share();
    return holiday->GetGunTaskStatus(0) == HolidayActiveHelper::kDone ||
           holiday->GetGunTaskStatus(1) == HolidayActiveHelper::kDone;
  }
  if (kind >= 0 && kind <= kLastVipCannon) return ownVipCannon() >= kind;
  return isGun(kind) && kept_.m_bGetNewGun1[kind - kFirstGun];
}

void CannonWardrobe::GetNewGun(int kind) {
  if (!isGun(kind)) return;
  kept_.m_bGetNewGun1[kind - kFirstGun] = true;
  kept_.save();
}

bool CannonWardrobe::CheckChangeCannonVip(int kind) const {
  if (MatchHelper::share()->getRoom() != 0) return true;
  return kind <= 0 || kind == kHolidayCannon || GetIsHaveNewGun(kind);
}

int CannonWardrobe::GetCurrenCannonLevel(uint16_t chair) const {
  if (chair == g_GlobalUnits.chair) return shown(kept_.m_iCannonLevel);
  return chair < kSeats ? shown(otherCannons_[chair]) : 0;
}

void CannonWardrobe::SetCurrenCannonLevel(uint16_t chair, int kind) {
  if (chair >= kSeats) return;
  if (chair != g_GlobalUnits.chair) {
    otherCannons_[chair] = kind;
    return;
  }
  if (kind >= 0 && kind < kCannonKinds) kept_.m_bShowVipGun[kind] = false;
  kept_.m_iCannonLevel = kind;
  kept_.save();
}

int CannonWardrobe::GetInitCannonLevel() {
  int unlocked = 0;
  for (int kind = 0; kind < kCannonKinds; ++kind) {
    bool mayShow = kind <= ownVipCannon() || (isGun(kind) && GetIsHaveNewGun(kind));
    if (!mayShow || !kept_.m_bShowVipGun[kind]) continue;
    kept_.m_bShowVipGun[kind] = false;
    unlocked = kind;
    kept_.save();
  }
  if (unlocked > shown(kept_.m_iCannonLevel)) {
    kept_.m_iCannonLevel = unlocked;
    kept_.save();
  }
  return shown(kept_.m_iCannonLevel);
}

int CannonWardrobe::GetRandCannon(int level) {
  int best = GetCannonLevel(level);
  if (best == 0) return 0;
  int drawn = engine::Random::below(100);
  const auto& chances = kRandCannons[best - 1];
  return std::find_if(chances.begin(), chances.end(),
                      [drawn](CannonChance chance) { return drawn < chance.upTo; })
      ->kind;
}
