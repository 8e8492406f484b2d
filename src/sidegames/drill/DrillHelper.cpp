#include "sidegames/drill/DrillHelper.h"

#include <algorithm>
#include <utility>

#include "core/Counter.h"
#include "core/config/IniStore.h"
#include "core/saved/SavedFiles.h"
#include "engine/base/Random.h"
#include "engine/base/Text.h"
#include "progression/bag/SkillPropHelper.h"
#include "rewards/prizes/PrizeNumbers.h"
#include "rewards/prizes/Prizes.h"
#include "server/FishesManageServer.h"
#include "server/PanStatisticsHelper.h"
#include "server/Requests.h"
#include "server/Talk.h"
#include "server/player/UserScoreHelper.h"
#include "sidegames/drill/DrillLayer.h"
#include "ui/DialogWords.h"

using engine::Random;
using FishSpace::FishesManageServer;

namespace {

constexpr const char* kConfig = "DrillConfig.ini";

struct DrillKind {
  int price;
  int hitPoints;
  int luck;  // percent of the runs that have twice the budget
};
constexpr DrillKind kDrills[DrillHelper::kKinds] = {
    {2000, 10, 30}, {20000, 20, 20}, {200000, 40, 10}, {2000000, 80, 5}};

enum Use { kFirstRun = 3000, kFirstPrize = 3010 };  // in the usage counters; + the drill's kind

bool isKind(int kind) {
  return kind >= 0 && kind < DrillHelper::kKinds;
}

}  // namespace

DrillHelper* DrillHelper::share() {
  static auto* helper = new DrillHelper;
  return helper;
}

void DrillHelper::registerFeature() {
  Requests::lobby().answer<DrillRequest>([](const DrillRequest& request) {
    if (!canStart(request.kind)) return;
    share()->takeAll();  // the finds of a run that was never finished
    share()->setDrillType(request.kind);
    int price =
        SkillPropHelper::share()->UseProp(prop::kFirstDrill + request.kind) ? 0 : getDrillPrice(request.kind);
    if (price > 0) FishesManageServer::share(true)->UpdateServerScore(-price, true);
    PanStatisticsHelper::share()->useFunction(kFirstRun + request.kind, -price);
    tell(DrillAnswer{request.kind, share()->getHp()});
  });
  Requests::lobby().answer<DrillPrizeRequest>([] { tell(DrillPrizeAnswer{share()->takeAll()}); });
  DialogWords::open<DrillLayer>("DrillLayer");
}

DrillHelper::DrillHelper() : file_(saved::kDrillPrizes, [this] { return state(); }) {
  ClearConfInfo(kConfig);
  for (int kind = 0; kind < kKinds; ++kind) {
    for (int type = 1; type <= kDrillRewards; ++type)
      GetValueConf(g_iTypeReward[kind][type - 1], engine::format("Reward%d", type), kConfig,
                   std::to_string(kind));
  }
  for (const Json::Value& entry : file_.load()) {
    DrillRewardInfo reward{json::number32(entry, "type"), json::number32(entry, "value")};
    if (reward.type > kNoReward && reward.type <= kDrillRewards && reward.value > 0) found_.push_back(reward);
  }
}

Json::Value DrillHelper::state() const {
  Json::Value state(Json::arrayValue);
  for (const DrillRewardInfo& reward : found_) {
    Json::Value& entry = state.append({});
    entry["type"] = reward.type;
    entry["value"] = reward.value;
  }
  return state;
}

int DrillHelper::getDrillPrice(int kind) {
  return isKind(kind) ? kDrills[kind].price : 0;
}

int DrillHelper::getHp(int kind) {
  return isKind(kind) ? kDrills[kind].hitPoints : 0;
}

int DrillHelper::getVouchers(int kind) {
  return isKind(kind) ? SkillPropHelper::share()->GetPropCount(prop::kFirstDrill + kind) : 0;
}

bool DrillHelper::canStart(int kind) {
  return isKind(kind) && (getVouchers(kind) > 0 || ownGold() >= getDrillPrice(kind));
}

void DrillHelper::setDrillType(int kind) {
  if (!isKind(kind)) return;
  kind_ = kind;
  spent_ = 0;
  budget_ = kDrills[kind].price;
  if (Random::below(100) < kDrills[kind].luck) budget_ *= 2;
  found_.clear();
  layOut();
}

// Spreads the finds for this kind of drill over the whole ground at random.
void DrillHelper::layOut() {
  constexpr int kGold[] = {1000, 2000, 5000, 10000};
  std::array<DrillRewardInfo, kColumns * kRows> cells{};
  size_t next = 0;
  for (int type = 1; type <= kDrillRewards; ++type) {
    for (int i = 0; i < g_iTypeReward[kind_][type - 1] && next < cells.size(); ++i)
      cells[next++] = {type, type == kGoldReward ? kGold[Random::below(std::size(kGold))] : 1};
  }
  for (size_t i = 1; i < cells.size(); ++i) std::swap(cells[i], cells[Random::below(i + 1)]);
  for (size_t i = 0; i < cells.size(); ++i) field_[i / kRows][i % kRows] = cells[i];
}

int DrillHelper::getScoreByDrillRewardInfo(const DrillRewardInfo& reward) {
  constexpr int kBoxes[] = {25000, 75000, 300000, 750000};
  if (reward.type == kGoldReward) return reward.value;
  bool isBox = reward.type >= kFirstBoxReward && reward.type < kTicketReward;
  return isBox ? kBoxes[reward.type - kFirstBoxReward] : 0;
}

bool DrillHelper::accepts(const DrillRewardInfo& reward) const {
  if (reward.type == kDoublingReward) return acceptsDoubling();
  int64_t worth = getScoreByDrillRewardInfo(reward);
  if (worth == 0) return true;
  if (spent_ >= budget_) return false;
  if (spent_ + worth <= budget_) return true;
  // A find that is worth more than what is left of the budget is accepted now and then.
  return Random::below(1000) < (int64_t{budget_} - spent_) * 1000 / worth;
}

// The more gold the player has, the less often it may double.
bool DrillHelper::acceptsDoubling() const {
  struct Chance {
    int64_t gold;  // for a player with this much or less
    int percent;
  };
  constexpr Chance kChances[] = {{50000, 100}, {200000, 50}, {1000000, 20}, {7000000, 10}, {20000000, 2}};
  int drawn = Random::below(100);
  int64_t gold = ownGold();
  for (const Chance& chance : kChances) {
    if (gold <= chance.gold) return drawn < chance.percent;
  }
  return false;
}

DrillRewardInfo DrillHelper::getReward(int x, int y) {
  constexpr int kMostChanges = 20000;  // without an empty cell, every reward might be refused for ever
  if (x < 0 || x >= kColumns || y < 0 || y >= kRows) return {};
  for (int i = 0; i < kMostChanges; ++i) {
    const DrillRewardInfo& reward = field_[x][y];
    if (accepts(reward)) {
      spent_ += getScoreByDrillRewardInfo(reward);
      return reward;
    }
    change(x, y);
  }
  return {};
}

void DrillHelper::change(int x, int y) {
  int otherX = Random::below(kColumns);
  int otherY = Random::below(kRows);
  std::swap(field_[x][y], field_[otherX][otherY]);
}

void DrillHelper::addReward(const DrillRewardInfo& reward) {
  auto place = std::find_if(found_.begin(), found_.end(),
                            [&](const DrillRewardInfo& found) { return found.type >= reward.type; });
  if (place != found_.end() && place->type == reward.type) {
    addTo(place->value, reward.value);
  } else {
    found_.insert(place, reward);
  }
  file_.save();
}

SeaPrizes DrillHelper::prizes() const {
  SeaPrizes prizes;
  for (const DrillRewardInfo& reward : found_) {
    int64_t count = reward.value;
    // Doubles the gold once, however many of these were found.
    if (reward.type == kDoublingReward) count = ownGold();
    prizes.push_back({prizeOf(PrizeNumbers::kDrill, reward.type), count});
  }
  return prizes;
}

SeaPrizes DrillHelper::takeAll() {
  if (found_.empty()) return {};
  SeaPrizes taken = prizes();
  found_.clear();
  file_.save();
  Prizes::give(taken);
  PanStatisticsHelper::share()->useFunction(kFirstPrize + kind_, spent_);
  return taken;
}
