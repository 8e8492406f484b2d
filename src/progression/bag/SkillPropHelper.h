#pragma once

#include <array>
#include <cstdint>
#include <vector>

#include "core/Notice.h"
#include "core/saved/StateFile.h"
#include "server/SkillKind.h"

namespace FishSpace {
class FishBase;
}

// The kinds of things in the player's bag, 0 to 60. Only those that the code refers to have a name here.
using PropType = int32_t;
namespace prop {
constexpr PropType kSkill4 = 0;
constexpr PropType kSkill1 = 1;
constexpr PropType kSkill6 = 2;
constexpr PropType kSkillPackage = 3;
constexpr PropType kFirstBoxBomb = 4;
constexpr PropType kLastBoxBomb = 7;
constexpr PropType kFirstVipBag = 9;
constexpr PropType kSeaLottery = 14;
constexpr PropType kFirstTicketPack = 15;
constexpr PropType kFirstDrill = 19;
constexpr PropType kHourGlass = 23;
constexpr PropType kFirstOfEvents = 24;
constexpr PropType kRaffleTicket = 28;
constexpr PropType kLastOfEvents = 56;
constexpr PropType kFirstSubmarine = 57;
constexpr PropType kLastSubmarine = 59;
constexpr PropType kSkill3 = 60;
}  // namespace prop

struct PropInfo {
  PropType type;
  int32_t count;
};

// The player opens a thing from his bag, to get the things inside.
struct UsePropRequest {
  static constexpr uint16_t kRequest = 82;
  PropType prop = 0;
};
struct PropUsedRecord {
  static constexpr uint16_t kAnswer = 82;
  int32_t prop = 0;
  int32_t gold = 0;
  int32_t skillPackages = 0;
  int32_t cannonBans = 0;  // skills of kind 6
  int32_t unused = 0;
  int32_t lotteryProps = 0;  // tickets of the sea lottery
};
static_assert(sizeof(PropUsedRecord) == 24);

namespace notice {
inline Notice<> UpdateProp;            // something from the bag was used
inline Notice<> UpdateSubmareneCount;  // the player has got a submarine
inline Notice<> UpdateBoxBombCount;    // the player has got a bomb
}  // namespace notice

// The player's bag: how many of each skill and of each kind of thing there are. Some kinds are counted by
// other features; the bag passes those calls on, so that its users need not know which.
class SkillPropHelper {
 public:
  static constexpr int kProps = 61;

  static SkillPropHelper* share();
  static void registerFeature();

  int GetSkillCount(SkillKind skill) const;
  void SetSkill(SkillKind skill, int n);
  void AddSkill(SkillKind skill, int n = 1);
  void UseSkill(SkillKind skill);
  // A skill package holds one each of skills 1 to 5.
  void AddSkillPackge(int n);

  int GetPropCount(PropType type) const;
  void AddProp(PropType type, int n);
  // Takes one thing away; false when there is none. Only for kinds that the bag itself counts.
  bool UseProp(PropType type);
  // The thing at a place of the bag. A place that doesn't exist gives the first one.
  const PropInfo& GetPropInfo(int place) const;

  // Valuable fish fill a counter, and each time it is full the player gets a ticket of the sea lottery.
  // Returns how many tickets this catch has brought.
  int fishCaught(const FishSpace::FishBase& fish);
  void AddLotterySeaScore(int n);

  // --- Nothing in the game calls these ---

  void SetProp(PropType type, int n);
  int GetPropTypeCount() const;
  int GetLotterySeaScore() const { return m_iLotterySeaScore; }

 private:
  SkillPropHelper();
  void load();
  std::vector<StateField> fields();
  // Call this after adding skills: it saves them, and updates the room's buttons.
  void skillsAdded();

  std::array<int32_t, std::size(kAllSkills)> skills_;
  int32_t m_iLotterySeaScore = 0;
  StateFile file_;
};
