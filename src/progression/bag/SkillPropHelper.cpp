#include "progression/bag/SkillPropHelper.h"

#include <algorithm>
#include <optional>
#include <utility>

#include "activities/calendar/Events.h"
#include "activities/seasons/ActivityNewActivityHelper.h"
#include "core/Counter.h"
#include "core/saved/SavedFiles.h"
#include "engine/base/Text.h"
#include "progression/raffle/RaffleHelper.h"
#include "server/payout/DropPrize.h"
#include "server/sea/FishBase.h"
#include "server/sea/FishTask.h"
#include "sidegames/yacht/YachtHelper.h"
#include "ui/SocketSink.h"

namespace {

constexpr int kSkillsInPackage = 5;
constexpr int kSkillsAtFirst = 3;

using Props = std::array<PropInfo, SkillPropHelper::kProps>;

// All things, in the order in which the bag shows them and the file stores their counts: by kind, except for
// two.
Props g_PropInfo = [] {
  constexpr PropType kFirstPlace = 18;
  constexpr PropType kAfterEvents = prop::kHourGlass;
  Props props{};
  size_t place = 0;
  props[place++].type = kFirstPlace;
  for (PropType type = 0; type < SkillPropHelper::kProps; ++type) {
    if (type == kFirstPlace || type == kAfterEvents) continue;
    props[place++].type = type;
    if (type == prop::kLastOfEvents) props[place++].type = kAfterEvents;
  }
  return props;
}();

PropInfo* find(PropType type) {
  auto found = std::find_if(g_PropInfo.begin(), g_PropInfo.end(),
                            [type](const PropInfo& entry) { return entry.type == type; });
  return found == g_PropInfo.end() ? nullptr : &*found;
}

// What a new player finds in the bag: tickets of the sea lottery, and two things without a picture.
void fillFirstBag() {
  constexpr PropType kPlainThing = 8;
  for (PropInfo& entry : g_PropInfo) entry.count = 0;
  find(kPlainThing)->count = 2;
  find(prop::kSeaLottery)->count = 5;
}

// The skill that a kind of thing stands for, if any.
std::optional<SkillKind> skillOf(PropType type) {
  switch (type) {
    case prop::kSkill1:
      return SkillKind::kLock;
    case prop::kSkill3:
      return SkillKind::kFrenzy;
    case prop::kSkill4:
      return SkillKind::kFreeze;
    case prop::kSkill6:
      return SkillKind::kCannonBan;
    default:
      return {};
  }
}

// The seasonal events keep their own things, four slots each.
struct EventSlot {
  int activity;
  int slot;
};
bool isOfEvent(PropType type) {
  return type >= prop::kFirstOfEvents && type <= prop::kLastOfEvents && type != prop::kRaffleTicket;
}
EventSlot eventSlotOf(PropType type) {
  // The raffle ticket's number lies between those of the first two events.
  int place = type - prop::kFirstOfEvents - (type > prop::kRaffleTicket ? 1 : 0);
  return {event::kSeasons[place / 4], place % 4};
}

}  // namespace

SkillPropHelper* SkillPropHelper::share() {
  static SkillPropHelper* helper = nullptr;
  if (!helper) {
    helper = new SkillPropHelper;
    helper->load();
  }
  return helper;
}

SkillPropHelper::SkillPropHelper() : file_(saved::kSkillPropInfo, fields()) {
  skills_.fill(kSkillsAtFirst);
  fillFirstBag();
}

std::vector<StateField> SkillPropHelper::fields() {
  std::vector<StateField> fields = {{"m_iLotterySeaScore", &m_iLotterySeaScore}};
  for (size_t i = 0; i < skills_.size(); ++i)
    fields.push_back({engine::format("iSkillId%zu", i), &skills_[i]});
  for (int i = 0; i < kProps; ++i) {
    fields.push_back({engine::format("g_PropInfo%d", i), &g_PropInfo[i].count});
  }
  return fields;
}

void SkillPropHelper::load() {
  if (file_.load().isNull()) file_.save();
  // The bag doesn't keep skill packages: any that the file has are opened now.
  PropInfo* packages = find(prop::kSkillPackage);
  if (packages->count != 0) AddSkillPackge(std::exchange(packages->count, 0));
}

void SkillPropHelper::skillsAdded() {
  file_.save();
  if (SocketSink::g_pSocketSink) SocketSink::g_pSocketSink->UpdateFreeFlag();
}

int SkillPropHelper::GetSkillCount(SkillKind skill) const {
  return skills_[placeOf(skill)];
}

void SkillPropHelper::SetSkill(SkillKind skill, int n) {
  skills_[placeOf(skill)] = n;
  file_.save();
}

void SkillPropHelper::AddSkill(SkillKind skill, int n) {
  addTo(skills_[placeOf(skill)], n);
  skillsAdded();
}

void SkillPropHelper::UseSkill(SkillKind skill) {
  if (GetSkillCount(skill) > 0) SetSkill(skill, GetSkillCount(skill) - 1);
}

void SkillPropHelper::AddSkillPackge(int n) {
  for (int skill = 1; skill <= kSkillsInPackage; ++skill) addTo(skills_[skill - 1], n);
  skillsAdded();
}

int SkillPropHelper::GetPropCount(PropType type) const {
  if (auto skill = skillOf(type)) return GetSkillCount(*skill);
  if (type == prop::kHourGlass) return YachtHelper::share()->GetTimeHourGlass();
  if (type == prop::kRaffleTicket) return RaffleHelper::share()->getLottery();
  if (isOfEvent(type)) {
    EventSlot slot = eventSlotOf(type);
    return ActivityNewActivityHelper::share()->GetPropCount(slot.activity, slot.slot);
  }
  const PropInfo* entry = find(type);
  return entry ? entry->count : 0;
}

void SkillPropHelper::AddProp(PropType type, int n) {
  if (auto skill = skillOf(type)) {
    AddSkill(*skill, n);
  } else if (type == prop::kSkillPackage) {
    AddSkillPackge(n);
  } else if (type == prop::kHourGlass) {
    YachtHelper::share()->AddTimeHourGlass(n);
  } else if (type == prop::kRaffleTicket) {
    RaffleHelper::share()->addLottery(n);
  } else if (isOfEvent(type)) {
    EventSlot slot = eventSlotOf(type);
    ActivityNewActivityHelper::share()->AddProp(slot.activity, slot.slot, n);
  } else if (PropInfo* entry = find(type)) {
    addTo(entry->count, n);
    file_.save();
    if (type >= prop::kFirstSubmarine && type <= prop::kLastSubmarine) {
      notice::UpdateSubmareneCount.post();
    } else if (type >= prop::kFirstBoxBomb && type <= prop::kLastBoxBomb) {
      notice::UpdateBoxBombCount.post();
    }
  }
}

bool SkillPropHelper::UseProp(PropType type) {
  PropInfo* entry = find(type);
  if (!entry || entry->count <= 0) return false;
  --entry->count;
  file_.save();
  return true;
}

void SkillPropHelper::SetProp(PropType type, int n) {
  if (auto skill = skillOf(type)) return SetSkill(*skill, n);
  PropInfo* entry = find(type);
  if (!entry) return;
  bool isKeptElsewhere = isOfEvent(type) || type == prop::kRaffleTicket;
  entry->count = isKeptElsewhere ? GetPropCount(type) : n;
  file_.save();
}

const PropInfo& SkillPropHelper::GetPropInfo(int place) const {
  return g_PropInfo[place >= 0 && place < kProps ? place : 0];
}

int SkillPropHelper::GetPropTypeCount() const {
  return static_cast<int>(std::count_if(g_PropInfo.begin(), g_PropInfo.end(), [this](const PropInfo& entry) {
    return (entry.type <= prop::kSkill6 ? GetPropCount(entry.type) : entry.count) > 0;
  }));
}

void SkillPropHelper::AddLotterySeaScore(int n) {
  addTo(m_iLotterySeaScore, n);
  file_.save();
}

int SkillPropHelper::fishCaught(const FishSpace::FishBase& fish) {
  using FishSpace::FishTask;
  constexpr int kFull = 80;
  bool counts = fish.kind == FishSpace::FishBase::kOrdinary || fish.kind == FishTask::kBoss ||
                fish.kind == FishTask::kBigBoss || fish.kind == FishTask::kCardFish;
  if (!counts || fish.life < DropPrize::kDearFish) return 0;
  AddLotterySeaScore(fish.life / 10);
  if (m_iLotterySeaScore < kFull) return 0;
  AddLotterySeaScore(-kFull);
  AddProp(prop::kSeaLottery, 1);
  DropPrize::from(fish, DropPrize::LotteryProp);
  return 1;
}
