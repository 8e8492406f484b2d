#include "room/RoomWords.h"

#include "core/CGlobalUnits.h"
#include "core/ScriptWords.h"
#include "engine/scene/Director.h"
#include "progression/bag/SkillPropHelper.h"
#include "room/SingleGameLayer.h"
#include "room/cannon/LockPassLayer.h"
#include "room/cannon/SelectCannonLayer.h"
#include "server/FishesManageServer.h"
#include "server/Talk.h"
#include "server/messages/GameMessages.h"
#include "server/sea/FishTollGate.h"

using FishSpace::FishesManageServer;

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

engine::Node* onTop(engine::Node* dialog) {
  engine::Director::runningScene()->add(dialog);
  return dialog;
}

}  // namespace

void registerRoomWords() {
  ScriptWords::give("skill", [](const ScriptValues& values) {
    SkillPropHelper::share()->AddSkill(static_cast<SkillKind>(values.number(0)),
                                       static_cast<int>(values.number(1)));
  });
  ScriptWords::give("prop", [](const ScriptValues& values) {
    SkillPropHelper::share()->AddProp(static_cast<PropType>(values.number(0)),
                                      static_cast<int>(values.number(1)));
  });
  ScriptWords::give("newskill", [](const ScriptValues&) { ask(NewSkillHint{}); });
  ScriptWords::give("ban", [](const ScriptValues& values) {
    if (room()) room()->SendSkill(chairAt(values, 0), chairAt(values, 1), SkillKind::kCannonBan);
  });
  ScriptWords::give("broke", [](const ScriptValues& values) {
    uint16_t chair = values.count() > 0 ? chairAt(values, 0) : g_GlobalUnits.chair;
    if (const UserGameInfo* seat = Table::seat(chair)) server().DeadScore(chair, -seat->score);
  });
  ScriptWords::give("tide", [](const ScriptValues&) {
    FishSpace::FishTollGate* stage = server().getTollGate();
    if (!stage) return;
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
