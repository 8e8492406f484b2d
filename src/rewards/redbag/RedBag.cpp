#include "rewards/redbag/RedBag.h"

#include "core/CGlobalUnits.h"
#include "engine/base/Random.h"
#include "progression/bag/SkillPropHelper.h"
#include "server/FishesManageServer.h"
#include "server/LobbyMessages.h"
#include "server/Requests.h"
#include "sidegames/yacht/YachtHelper.h"

namespace {

// Of 80 draws, those below `below` that no earlier line has taken; what it is in room 2, in room 3 and in all
// others.
struct Draw {
  int below;
  int32_t RedBagAnswer::*things[3];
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

  SkillPropHelper* bag = SkillPropHelper::share();
  auto give = [bag](PropType type, int count) {
    if (count > 0) bag->AddProp(type, count);
  };
  give(19, answer.prop19);
  give(20, answer.prop20);
  give(21, answer.prop21);
  give(57, answer.prop57);
  give(58, answer.prop58);
  if (answer.skill3 > 0) bag->AddSkill(SkillKind::kFrenzy);
  if (answer.yachtProp0 > 0) YachtHelper::share()->AddYachtProp(0, answer.yachtProp0);
  if (answer.yachtProp1 > 0) YachtHelper::share()->AddYachtProp(1, answer.yachtProp1);
  FishSpace::FishesManageServer::share(true)->sendLobbyData(LobbyAnswer::RedBag, &answer, sizeof answer);
}

}  // namespace

void RedBag::registerFeature() {
  Requests::lobby().answer(LobbyRequest::RedBag, open);
}
