#include "GameView/SmallGame/ox/OxRound.h"

#include <algorithm>
#include <iterator>
#include <vector>

#include "GameView/SmallGame/ox/GameHOxHelper.h"
#include "engine/base/Random.h"
#include "server/FishesManageServer.h"
#include "server/PanStatisticsHelper.h"
#include "server/ServerConfig.h"
#include "server/payout/CGameLogic.h"

using engine::Random;
using FishSpace::FishesManageServer;

namespace {

constexpr int kAreas = GameHOxHelper::kAreas;
constexpr int kCards = 5;  // in a hand

const CGameLogic kRules;

// Which part of an area's stakes is the player's, or the crowd's.
double share(int64_t part, int64_t other) {
  return part + other > 0 ? static_cast<double>(part) / static_cast<double>(part + other) : 0;
}
double ownShare(const OxStakes& stakes, int area) {
  return share(stakes.own[area], stakes.crowd[area]);
}
double crowdShare(const OxStakes& stakes, int area) {
  return share(stakes.crowd[area], stakes.own[area]);
}

// The four stakes together; nothing when they can't be placed with that gold.
std::optional<int64_t> totalStake(const OxStakes& stakes, int64_t gold) {
  int64_t total = 0;
  for (int64_t stake : stakes.own) {
    if (stake < 0 || stake > gold) return std::nullopt;
    total += stake;
  }
  if (total > gold / GameHOxHelper::share()->GetMaxStakeMultiple()) return std::nullopt;
  return total;
}

// The larger the jackpot, the more often it is given.
bool isJackpotRound() {
  constexpr struct {
    int64_t below;
    int perThousand;
  } kChances[] = {{10000000, 1}, {20000000, 5}, {50000000, 10}, {INT64_MAX, 50}};
  auto* table = GameHOxHelper::share();
  int64_t jackpot = int64_t{table->GetGoldScore()} + table->GetShamGoldScore();
  auto chance = std::find_if(std::begin(kChances), std::end(kChances),
                             [jackpot](const auto& chance) { return jackpot < chance.below; });
  return Random::below(1000) < chance->perThousand;
}

// Draws the area that wins the jackpot: one where the player's share can be paid, or else one where only the
// crowd has bet. -1 when there is none.
int drawJackpotArea(const OxStakes& stakes) {
  auto* table = GameHOxHelper::share();
  double half = 0.5 * (int64_t{table->GetGoldScore()} + table->GetShamGoldScore());
  std::vector<int> own, crowd;
  for (int area = 0; area < kAreas; ++area) {
    if (stakes.own[area] + stakes.crowd[area] == 0) continue;
    if (half * ownShare(stakes, area) <= table->GetGoldScore()) own.push_back(area);
    if (half * crowdShare(stakes, area) <= table->GetShamGoldScore()) crowd.push_back(area);
  }
  auto drawOf = [](const std::vector<int>& areas) {
    return areas[Random::below(static_cast<int64_t>(areas.size()))];
  };
  if (!own.empty()) return drawOf(own);
  if (crowd.empty()) return -1;
  int area = drawOf(crowd);
  return stakes.own[area] == 0 ? area : -1;
}

using Hands = std::array<OxResult::Hand, kAreas + 1>;

Hands deal() {
  std::array<uint8_t, (kAreas + 1) * kCards> cards;
  kRules.RandCardList(cards.data(), cards.size(), true);
  Hands hands;
  for (size_t k = 0; k < cards.size(); ++k) hands[k % hands.size()][k / hands.size()] = cards[k];
  return hands;
}

// Gives a hand that wins the jackpot. If another hand held one of its cards, that hand gets a card of the
// replaced hand instead.
void dealJackpot(Hands& hands, size_t lucky) {
  OxResult::Hand special;
  if (Random::below(2) == 0) {
    kRules.RandOrderCardList(special.data(), kCards, true);
  } else {
    kRules.RandColorCardList(special.data(), kCards, true);
  }
  auto isSpecial = [&special](uint8_t card) {
    return std::find(special.begin(), special.end(), card) != special.end();
  };
  std::vector<uint8_t> free;
  std::copy_if(hands[lucky].begin(), hands[lucky].end(), std::back_inserter(free),
               [&](uint8_t card) { return !isSpecial(card); });
  hands[lucky] = special;
  for (size_t hand = 0; hand < hands.size(); ++hand) {
    if (hand == lucky) continue;
    for (uint8_t& card : hands[hand]) {
      if (!isSpecial(card)) continue;
      card = free.back();
      free.pop_back();
    }
  }
}

// How many times the stake a hand wins.
int multipleOf(const OxResult::Hand& hand) {
  int type = kRules.GetCardType(hand.data(), kCards);
  return type >= 10 ? 3 : type >= 7 ? 2 : 1;
}

// What all four areas bring to somebody with these stakes.
template <class Stakes>
int64_t netOf(const OxResult& result, const Stakes& stakes) {
  int64_t net = 0;
  for (int area = 0; area < kAreas; ++area) {
    net += (result.won[area] ? 1 : -1) * int64_t{stakes[area]} * result.multiples[area];
  }
  return net;
}

void judge(OxResult& result, const OxStakes& stakes) {
  const OxResult::Hand& banker = result.hands[0];
  for (int area = 0; area < kAreas; ++area) {
    const OxResult::Hand& hand = result.hands[area + 1];
    result.won[area] = kRules.CompareCard(hand.data(), banker.data(), kCards, true, true);
    result.multiples[area] = multipleOf(result.won[area] ? hand : banker);
    result.amounts[area] = stakes.own[area] * result.multiples[area];
  }
}

OxResult dealRound(const OxStakes& stakes) {
  constexpr int kDeals = 200;
  bool jackpot = isJackpotRound();
  OxResult result;
  for (int deals = 0; deals < kDeals; ++deals) {
    result.hands = deal();
    int lucky = jackpot ? drawJackpotArea(stakes) : -1;
    if (lucky >= 0) dealJackpot(result.hands, lucky + 1);
    judge(result, stakes);
    if (GameHOxHelper::share()->IsSendGameScore(netOf(result, stakes.own))) break;
  }
  return result;
}

// The player's part is taken from the real jackpot, the crowd's from the part that is only shown.
void payJackpots(OxResult& result, const OxStakes& stakes) {
  auto* table = GameHOxHelper::share();
  for (int area = 0; area < kAreas; ++area) {
    const OxResult::Hand& hand = result.hands[area + 1];
    bool straight = kRules.IsOrderOxCard(hand.data(), kCards);
    if (!straight && !kRules.IsColorOxCard(hand.data(), kCards)) continue;
    double part = straight ? 0.5 : 0.1;
    int leastStake = straight ? 10000 : 1000;
    if (stakes.own[area] >= leastStake) {
      int paid = static_cast<int>(table->GetGoldScore() * part * ownShare(stakes, area));
      table->UpdateGoldScore(-paid);
      result.jackpot -= paid;
    }
    result.shownJackpot -= static_cast<int>(table->GetShamGoldScore() * part * crowdShare(stakes, area));
  }
}

// What the house wins feeds its fund and the jackpot; what it loses comes out of the fund.
void feedPools(int64_t houseWin, int64_t crowdNet, OxResult& result) {
  auto* table = GameHOxHelper::share();
  const SystemConfig& config = ServerConfig::sharedCfg();
  auto part = [](int64_t gold, float percent) { return static_cast<int64_t>(gold * (percent * 0.01)); };
  if (houseWin > 0) {
    table->UpdateGoldScore(part(houseWin, config.fHOxGoldRate));
    table->UpdateGameScore(part(houseWin, config.fHOxGameRate));
  } else {
    table->UpdateGameScore(houseWin);
  }
  if (crowdNet < 0) result.shownJackpot += static_cast<int32_t>(part(-crowdNet, config.fHOxGoldRate));
  table->UpdateShamGoldScore(result.shownJackpot);
}

}  // namespace

std::optional<OxResult> playOxRound(const OxStakes& asked) {
  auto* server = FishesManageServer::share(true);
  OxStakes stakes = asked;
  for (int32_t& crowd : stakes.crowd) crowd = std::max(crowd, 0);
  if (!totalStake(stakes, server->getRealScore())) return std::nullopt;

  OxResult result = dealRound(stakes);
  payJackpots(result, stakes);
  int64_t net = netOf(result, stakes.own);
  feedPools(-net, netOf(result, stakes.crowd), result);
  server->UpdateServerScore(net - result.jackpot, true);
  PanStatisticsHelper::share()->addScore(kOxStatistics, net - result.jackpot);
  return result;
}
