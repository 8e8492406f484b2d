// Skills in the game server.
#include <algorithm>

#include "core/CGlobalUnits.h"
#include "server/Features.h"
#include "server/FishesManageServer.h"
#include "server/PanStatisticsHelper.h"
#include "server/ServerConfig.h"

namespace FishSpace {

namespace {

// The usage counter of a skill, 0 = none.
int usageOf(SkillKind skill) {
  switch (skill) {
    case SkillKind::kLock:
      return 1302;
    case SkillKind::kFrenzy:
      return 1307;
    case SkillKind::kFreeze:
      return 1301;
    case SkillKind::kCannonBan:
      return 1303;
    default:
      return 0;
  }
}

}  // namespace

// A skill that any seat uses again while it runs starts anew: the times don't add up.
void FishesManageServer::OnSkill(const SkillRequest& request) {
  SkillKind kind = request.kind;
  if (std::find(std::begin(kAllSkills), std::end(kAllSkills), kind) == std::end(kAllSkills)) return;
  bool own = request.chair == g_GlobalUnits.chair;

  SkillRecord record;
  record.chair = request.chair;
  record.kind = kind;
  record.target = request.target;
  record.seconds = static_cast<uint16_t>(ServerConfig::share()->getSysCfg().skills[placeOf(kind)].SkillTime *
                                         Features::share().skillLasts(kind));
  record.left = own ? Features::share().skillsLeft(kind) : 1;
  if (record.left >= 1) {
    record.started = 1;
    --record.left;
    skills_[placeOf(kind)] = true;
    if (kind == SkillKind::kFreeze) freezeSea(record.seconds * 1000);
    SetTimerOnce(endOf(kind), record.seconds * 1000);
    if (own) Features::share().skillUsed(kind);
  }
  sendData(GameAnswer::SkillStart, &record, sizeof record);
  // No timer ends a skill that lasts 0 s.
  if (record.started && record.seconds == 0) SendSkillTimeup(kind);
  if (own && usageOf(kind) != 0) PanStatisticsHelper::share()->useFunction(usageOf(kind), 0);
}

// Puts off all timers until the sea moves again, except those of skills, double shots and the player's timed
// task. If an earlier freeze still runs, only the difference is added.
void FishesManageServer::freezeSea(int ms) {
  if (int left = GetTimerLeftTime(endOf(SkillKind::kFreeze)); left != kNoTimer) ms -= left;
  fixScreen_ = true;
  AddTime(ms, 0);
  for (SkillKind kind : kAllSkills) AddTime(-ms, endOf(kind));
  for (int chair = 0; chair < kSeats; ++chair) AddTime(-ms, kDoubleShotEnd + chair);
  AddTime(-ms, kTaskClock);
}

void FishesManageServer::SendSkillTimeup(SkillKind kind) {
  if (kind == SkillKind::kCannonBan) return;  // the room ends the ban by itself
  skills_[placeOf(kind)] = false;
  if (kind == SkillKind::kFreeze) fixScreen_ = false;
  sendData(GameAnswer::SkillEnd, &kind, sizeof kind);
}

}  // namespace FishSpace
