#include "sidegames/boss/BossGunHelper.h"

#include <algorithm>
#include <numeric>

#include "core/saved/SavedFiles.h"
#include "progression/vip/CannonWardrobe.h"
#include "server/player/UserScoreHelper.h"

namespace {

constexpr std::array<BossGunInfo, BossGunHelper::kGuns> kGunTable = {{{0, 1, 100},
                                                                      {1, 2, 200},
                                                                      {2, 3, 400},
                                                                      {3, 4, 100000},
                                                                      {4, 5, 150000},
                                                                      {5, 6, 250000},
                                                                      {7, 8, 500},
                                                                      {8, 9, 1000},
                                                                      {9, 10, 2000},
                                                                      {10, 11, 3000},
                                                                      {11, 12, 4000},
                                                                      {12, 13, 10000},
                                                                      {14, 14, 5000},
                                                                      {6, 7, 750}}};

bool isSlot(int slot) {
  return slot >= 0 && slot < BossGunHelper::kSlots;
}

}  // namespace

BossGunHelper* BossGunHelper::share() {
  static auto* helper = new BossGunHelper;
  return helper;
}

BossGunHelper::BossGunHelper()
    : guns_(kGunTable), file_(saved::kBossGun, [this] {
        Json::Value state;
        state["m_iGunBetScore"] = json::row(bets_, "score");
        return state;
      }) {
  std::array<int32_t, kSlots> saved = bets_;
  json::readRow(file_.load(), "m_iGunBetScore", saved, "score");
  for (int slot = 0; slot < kSlots; ++slot) {
    bool isEmpty = saved[slot] == 0 && slot != kMiddle;
    if (isEmpty || GetGunID(saved[slot]) != kNoGun) bets_[slot] = saved[slot];
  }
}

int BossGunHelper::GetGunBetScore(int slot) const {
  return isSlot(slot) ? bets_[slot] : 0;
}

void BossGunHelper::SetGunBetScore(int slot, int bet) {
  if (!isSlot(slot)) return;
  bets_[slot] = bet;
  file_.save();
}

int BossGunHelper::stake() const {
  return std::accumulate(bets_.begin(), bets_.end(), 0);
}

bool BossGunHelper::IsGunBet(int slot, int bet) const {
  int stakeThen = isSlot(slot) ? stake() - bets_[slot] + bet : stake();
  return ownGold() >= stakeThen;
}

int BossGunHelper::GetBetRatio(int stake) {
  return stake < 50000 ? 9 : stake < 250000 ? 10 : 12;
}

BossGunInfo BossGunHelper::GetBossGunInfo(int id) const {
  auto gun =
      std::find_if(guns_.begin(), guns_.end(), [id](const BossGunInfo& gun) { return gun.iGunID == id; });
  return gun == guns_.end() ? guns_.front() : *gun;
}

BossGunInfo BossGunHelper::GetBossGunInfo_Pos(int place) const {
  return guns_[place >= 1 && place <= kGuns ? place - 1 : 0];
}

int BossGunHelper::GetGunID(int bet) const {
  auto gun = std::find_if(guns_.begin(), guns_.end(),
                          [bet](const BossGunInfo& gun) { return gun.iBetScore == bet; });
  return gun == guns_.end() ? kNoGun : gun->iGunID;
}

void BossGunHelper::SortBossGun() {
  std::stable_partition(guns_.begin(), guns_.end(), [](const BossGunInfo& gun) {
    return CannonWardrobe::share()->GetIsHaveNewGun(gun.iGunID);
  });
  for (int i = 0; i < kGuns; ++i) guns_[i].iPos = i + 1;
}
