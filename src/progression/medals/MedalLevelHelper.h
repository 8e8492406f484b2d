#pragma once

#include <array>
#include <cstddef>
#include <cstdint>
#include <string>

#include "core/Notice.h"
#include "core/saved/StateFile.h"
#include "progression/ranks/RankUpload.h"

namespace FishSpace {
class FishBase;
}

// What the daily medal tasks wait for.
enum class Medal : uint8_t {
  kFishMultiple = 1,  // a fish of exactly that multiple
  kFishScore = 2,     // the gold won with one net; finishes all tasks that ask for that much or less
  kGoldBought = 3,    // count = the money paid
  kSkillsBought = 4,
  kSkill = 5,
  kCannonBan = 6,
  kTimedBag = 7,
  kRaffle = 8,
  kSignIn = 9,
  kShare = 10,
  kChain = 11,  // kChain to kScreenBomb: that special fish was caught
  kBigThree = 12,
  kBigFour = 13,
  kSameBomb = 14,
  kScreenBomb = 15,
  kSignedLate = 16,
  kMonthsFirstReward = 17,   // for signing in on 15 days of a month
  kMonthsSecondReward = 18,  // for signing in on all days of a month
  kRelief = 19,
  kMorrowPurse = 20,
  kAutoFire = 21,
  kHundredOx = 22,
  kOxHand = 23,     // count = the points of the hand; 11 = the card fish was caught
  kMatchRank = 24,  // count = 10 for each room above the first, plus the place (0 = took part)
};

// One of the daily medal tasks. notice::MedalFinish sends the screens a copy of it.
struct MedalInfo {
  int32_t lNeedCount;
  int32_t cbStatus;  // 0 = open, 1 = finished, 2 = its prize is taken
  uint8_t cbTaskType;
  int32_t lMedalPrize;
};
static_assert(sizeof(MedalInfo) == 16 && offsetof(MedalInfo, cbStatus) == 4 &&
              offsetof(MedalInfo, cbTaskType) == 8 && offsetof(MedalInfo, lMedalPrize) == 12);

namespace notice {
inline Notice<MedalInfo> MedalFinish;  // a task is finished; the record still has its old status
inline Notice<> onMedalLevelUp;        // the player has another medal
}  // namespace notice

// The player's medals. Daily tasks earn medal score; all of it together makes the medal level, 0 to 16, and
// what was earned today opens six chests.
class MedalLevelHelper : public engine::Object {
 public:
  static constexpr int kTasks = 88;
  static constexpr int kChests = 6;

  static MedalLevelHelper* share();
  static void registerFeature();

  int getMedalLevel() const;
  int getMedalScore(uint16_t chair) const;
  int getTodayMedalScore() const { return todayMedalScore_; }
  // Draws the medal level of a simulated table-mate with that VIP level.
  static int RandOtherMedalLevel(int vipLevel);

  // If somebody has tampered with the score, so that its signature doesn't match, this only raises an alarm.
  void AddMedalScore(int n);
  void AddTodayMedalScore(int n);
  void Sign_Medalcore();
  bool CheckSign_MedalScore() const;
  std::string GetSignStr_Medalscore() const;

  // Something happened that tasks of that kind wait for.
  void checkMedal(Medal kind, int count);
  void fishCaught(const FishSpace::FishBase& fish);
  // Null for a row that doesn't exist.
  const MedalInfo* getMedalInfo(int row) const;
  // Whether this build has the task, and whether a tab of the achievement page lists it.
  bool isOffered(int row) const;
  bool isListed(int row, int tab) const;
  // Takes the prize of a finished task.
  void FinishMedalTaskPrize(int row);
  // Whether a tab of the achievement page has a prize to take.
  bool CheckGetMedalTaskPrize(int tab) const;

  // Whether a chest can be opened now, and whether it was.
  bool checkTodayMedal(int chest) const;
  bool CheckGetTodayTaskPrize(int chest) const;
  void FinishTodayMedal(int chest);

  // Whether the prize of any task, or any chest, can be taken now.
  bool isPrizeWaiting();

  // Whether the tasks are those of another day.
  bool CheckRestFrutionLayer();
  void RestFrutionTask();
  void turnToToday() {
    if (CheckRestFrutionLayer()) RestFrutionTask();
  }

  // Notes whether the rank board has today's score. If it hasn't, RankUpload tells it.
  void SetSendFinish(bool sent);

  // --- Nothing in the game calls these ---

  // Where the next level begins; 0 at the highest.
  int getNextMedalScore() const;
  void SetMedalScore(int score);

 private:
  MedalLevelHelper();
  void load();
  Json::Value state() const;
  // False, and nothing changed, when the signature doesn't match.
  bool changeMedalScore(int score);
  bool gainMedalScore(int n);
  void finishTask(MedalInfo& task);

  int32_t medalScore_ = 0;
  std::string szSign_Medalscore;
  int32_t todayMedalScore_ = 0;
  int32_t todayFishScore_ = 0;  // the gold won with the last net
  int32_t currenTime_ = 0;      // the day that the tasks belong to
  int32_t firstTime_ = 0;
  std::array<int32_t, kChests> m_iTodayTaskNum{};
  bool m_bSendFinish = true;
  engine::Ref<RankUpload> upload_;
  StateFile file_;
};
