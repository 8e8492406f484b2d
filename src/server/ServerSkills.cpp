// Skills in the game server.

#include "core/CGlobalUnits.h"
#include "server/Features.h"
#include "server/FishesManageServer.h"
#include "server/PanStatisticsHelper.h"
#include "server/ServerConfig.h"

namespace FishSpace {

namespace {

enum Skill : int { kLock = 1, kFrenzy = 3, kFixScreen = 4, kCannonBan = 6 };

// The usage counter of a skill, 0 = none.
int usageOf(int skill) {
  switch (skill) {
    case kLock:
      return 1302;
    case kFrenzy:
      return 1307;
    case kFixScreen:
      return 1301;
    case kCannonBan:
      return 1303;
    default:
      return 0;
  }
}

}  // namespace

void FishesManageServer::OnSkill(const SkillRequest& request) {
  if (request.kind < 1 || request.kind > kSkills) return;
  int kind = request.kind;
  bool own = request.chair == g_GlobalUnits.chair;

  SkillRecord record;
  record.chair = request.chair;
  record.kind = request.kind;
  record.target = request.target;
  record.seconds = static_cast<uint16_t>(ServerConfig::share()->getSysCfg().skills[kind - 1].SkillTime *
                                         Features::share().skillLasts(kind));
  record.left = own ? Features::share().skillsLeft(kind) : 1;
  if (record.left >= 1) {
    record.started = 1;
    --record.left;
    skills_[kind] = true;
    if (kind == kFixScreen) freezeSea(record.seconds * 1000);
    SetTimerOnce(kSkillEnd + kind, record.seconds * 1000);
    if (own) Features::share().skillUsed(kind);
  }
  sendData(GameAnswer::SkillStart, &record, sizeof record);
  // No timer would end it.
  if (record.started && record.seconds == 0) SendSkillTimeup(request.kind);
  if (own && usageOf(kind) != 0) PanStatisticsHelper::share()->useFunction(usageOf(kind), 0);
}

// Everything waits until the sea moves again, but for the skills themselves and the player's timed task.
void FishesManageServer::freezeSea(int ms) {
  fixScreen_ = true;
  AddTime(ms, 0);
  for (int kind = 1; kind <= kSkills; ++kind) AddTime(-ms, kSkillEnd + kind);
  for (int chair = 0; chair < kSeats; ++chair) AddTime(-ms, kDoubleShotEnd + chair);
  AddTime(-ms, kTaskClock);
}

void FishesManageServer::SendSkillTimeup(uint8_t kind) {
  if (kind == kCannonBan) return;  // the room counts it by itself
  skills_[kind] = false;
  if (kind == kFixScreen) fixScreen_ = false;
  sendData(GameAnswer::SkillEnd, &kind, sizeof kind);
}

void FishesManageServer::SendFixScreenTimeup() {
  fixScreen_ = false;
  sendData(GameAnswer::FixScreenEnd);
}

}  // namespace FishSpace
