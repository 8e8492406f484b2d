#include "room/RoomWords.h"

#include "core/CGlobalUnits.h"
#include "core/ScriptWords.h"
#include "engine/scene/Director.h"
#include "progression/bag/SkillPropHelper.h"
#include "room/SingleGameLayer.h"
#include "room/cannon/LockPassLayer.h"
#include "room/cannon/SelectCannonLayer.h"
#include "room/fish/FishLayer.h"
#include "server/FishesManageServer.h"
#include "server/payout/RoomJudge.h"
#include "server/sea/FishTask.h"
#include "server/sea/FishTollGate.h"

using FishSpace::FishBase;
using FishSpace::FishesManageServer;
using FishSpace::FishTask;

namespace {

FishesManageServer& server() {
  return *FishesManageServer::share(true);
}

SingleGameLayer* room() {
  engine::Scene* scene = engine::Director::runningScene();
  return scene ? scene->find<SingleGameLayer>() : nullptr;
}

uint16_t chairAt(const ScriptValues& values, size_t place) {
  return static_cast<uint16_t>(values.number(place));
}

void bringFish(int kind) {
  // A chain ties fish that are still to come.
  if (kind == FishTask::kChain) return FishTask::share()->setOpen(kind, true);
  FishTask::share()->createTaskFish(kind);
}

// The one that the player sees best.
FishBase* dearestFish(int kind) {
  FishBase* found = nullptr;
  for (const auto& fish : room()->fishLayer()->live()) {
    bool inSight = engine::Rect(100, 100, 936, 440).contains(fish->position());
    if (!inSight || !fish->checkValid() || fish->kind != kind || (found && found->life >= fish->life))
      continue;
    if (FishBase* known = server().GetFishInfo(fish->mainId, fish->subId)) found = known;
  }
  return found;
}

void catchFish(int kind, uint16_t chair) {
  FishBase* fish = room() ? dearestFish(kind) : nullptr;
  if (!fish || chair >= kSeats) return;
  FishSpace::Impact impact;
  impact.chair = chair;
  impact.cannon = Table::seat(chair)->cannon;
  impact.count = 1;
  impact.submarine = true;  // it never misses
  FishSpace::RoomJudge(server(), impact).judge({fish});
}

engine::Node* onTop(engine::Node* dialog) {
  engine::Director::runningScene()->add(dialog);
  return dialog;
}

}  // namespace

void registerRoomWords() {
  ScriptWords::give("fish",
                    [](const ScriptValues& values) { bringFish(static_cast<int>(values.number(0))); });
  ScriptWords::give("catch", [](const ScriptValues& values) {
    catchFish(static_cast<int>(values.number(0)),
              values.count() > 1 ? chairAt(values, 1) : g_GlobalUnits.chair);
  });
  ScriptWords::give("skill", [](const ScriptValues& values) {
    for (int64_t i = 0; i < values.number(1); ++i)
      SkillPropHelper::share()->AddSkill(static_cast<int>(values.number(0)));
  });
  ScriptWords::give("prop", [](const ScriptValues& values) {
    SkillPropHelper::share()->AddProp(static_cast<PropType>(values.number(0)),
                                      static_cast<int>(values.number(1)));
  });
  ScriptWords::give("newskill", [](const ScriptValues&) { server().sendData(GameAnswer::NewSkillReady); });
  ScriptWords::give("ban", [](const ScriptValues& values) {
    constexpr uint8_t kCannonBan = 6;
    if (room()) room()->SendSkill(chairAt(values, 0), chairAt(values, 1), kCannonBan, 0);
  });
  ScriptWords::give("broke", [](const ScriptValues& values) {
    uint16_t chair = chairAt(values, 0);
    if (chair < kSeats) server().DeadScore(chair, -Table::seat(chair)->score);
  });
  ScriptWords::give("tide", [](const ScriptValues&) {
    FishSpace::FishTollGate* stage = server().getTollGate();
    int length = FishSpace::FishTollGate::m_mapTollGate[stage->stage()].duration * 1000 / server().kStepMs;
    stage->SetNowTollGateInfo(stage->stage(), stage->swatchId(), stage->lineupId(), stage->fishCounter(),
                              length);
  });

  ScriptWords::open("SelectCannonLayer",
                    [](const ScriptValues&) { return onTop(SelectCannonLayer::create()); });
  ScriptWords::open("LockPassLayer", [](const ScriptValues& values) {
    LockPassLayer* panel = LockPassLayer::create();
    panel->setLockCannon(static_cast<uint16_t>(values.number(0)));
    panel->setSocketSink(SocketSink::g_pSocketSink);
    return onTop(panel);
  });
}
