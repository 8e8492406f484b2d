#include "rewards/redbag/RedBag.h"

#include "core/CGlobalUnits.h"
#include "engine/base/Random.h"
#include "rewards/prizes/Prizes.h"
#include "rewards/redbag/TimeBagReward.h"
#include "server/Requests.h"
#include "server/Talk.h"
#include "ui/DialogWords.h"

namespace {

// What is drawn, out of 80; `below` is cumulative. `things` are for room 2, for room 3 and for all others.
struct Draw {
  int below;
  int32_t RedBagAnswer::* things[3];
};
constexpr Draw kDraws[] = {
    {8, {&RedBagAnswer::prop57, &RedBagAnswer::prop57, &RedBagAnswer::prop58}},
    {28, {&RedBagAnswer::prop19, &RedBagAnswer::prop20, &RedBagAnswer::prop20}},
    {30, {&RedBagAnswer::prop20, &RedBagAnswer::prop19, &RedBagAnswer::prop57}},
    {40, {&RedBagAnswer::skill3, &RedBagAnswer::skill3, &RedBagAnswer::skill3}},
    {70, {&RedBagAnswer::yachtProp0, &RedBagAnswer::yachtProp1, &RedBagAnswer::yachtProp1}},
    {80, {&RedBagAnswer::yachtProp0, &RedBagAnswer::yachtProp1, &RedBagAnswer::prop21}}};
constexpr int kAll = 80;

void open() {
  int drawn = engine::Random::below(kAll);
  int room = g_GlobalUnits.room == 2 ? 0 : g_GlobalUnits.room == 3 ? 1 : 2;
  const Draw* draw = kDraws;
  while (drawn >= draw->below) ++draw;
  RedBagAnswer answer;
  answer.*draw->things[room] = 1;
  Prizes::give(answer.prizes());
  tell(answer);
}

}  // namespace

SeaPrizes RedBagAnswer::prizes() const {
  const SeaPrizes kThings = {{kFirstDrillPrize, prop19},         {kFirstDrillPrize + 1, prop20},
                             {kFirstDrillPrize + 2, prop21},     {kFirstSubmarinePrize, prop57},
                             {kFirstSubmarinePrize + 1, prop58}, {kFrenzyPrize, skill3},
                             {kFirstYachtPartPrize, yachtProp0}, {kFirstYachtPartPrize + 1, yachtProp1}};
  for (const SeaPrizeInfo& thing : kThings) {
    if (thing.count > 0) return {thing};
  }
  return {};
}

void RedBag::registerFeature() {
  Requests::lobby().answer<RedBagRequest>(open);
  DialogWords::open("TimeBagReward", &TimeBagReward::SetRoom);
}
