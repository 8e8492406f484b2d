#pragma once

#include <array>
#include <cstdint>
#include <string>
#include <vector>

#include "core/Notice.h"
#include "core/saved/StateFile.h"
#include "engine/base/Object.h"
#include "rewards/prizes/SeaPrizeInfo.h"
#include "server/sea/FishConfInfo.h"

class ReadIniHelper;

namespace notice {
inline Notice<int> TollOpen;                 // a stage has opened, 11 to 30; 0 = a prize was taken
inline Notice<> GoldenFisheryAddVIT;         // energy or farm have changed
inline Notice<> GoldenFisheryNewDay;         // farm and stages pay again
inline Notice<int> GoldenFisheryRemoveFish;  // a fish has left the farm; its tag
}  // namespace notice

// The prize on a cell of the board.
struct GoldenFisheryPrizeInfo {
  int32_t iPrizeKind = 0;   // 0 = nothing, 1 to 30 = a prize, from 10000 on a fish for the farm
  int32_t iPrizeCount = 0;  // how many of that prize
  int32_t iPrizeStage = 0;  // the stage that opens here, less 10; 0 = none
};

// A fish in the player's farm. It pays once a day and leaves after the fifth time.
struct GoldenFisheryFishInfo {
  int32_t iFishID = 0;
  int32_t iFishMultiple = 0;
  int32_t iGetTime = 0;  // how often it has paid
  bool bIsGet = false;   // it has paid today
  int32_t iFishTag = 0;  // the tag of its sprite behind the board; 0 = it has none
};

// What a throw has brought.
struct GoldenFisheryLanding {
  GoldenFisheryPrizeInfo cell;
  int fishTag = 0;      // the tag of a new fish in the farm; 0 = none, or the farm is full
  int openedStage = 0;  // 11 to 30; 0 = none
  bool isLevelUp = false;
};

// The dice board: a ring of islands along which a submarine hops with each throw, and the farm for the fish
// that are won there. A throw costs energy, which comes back by itself, also while the game is closed. Each
// stage whose task is done makes the board ten islands longer.
class GoldenFisheryHelper : public engine::Object {
 public:
  static constexpr int kCells = 200;
  static constexpr int kTopLevel = 20;
  static constexpr int kThrowEnergy = 6;
  static constexpr int kFishPays = 5;  // how often a fish pays before it leaves the farm
  enum Die : int { kNormalDie, kDoubleDie, kPreciseDie };

  static GoldenFisheryHelper* share();
  static void registerFeature();

  static constexpr int kExperience = 30;  // the kind of prize that gives experience
  // From here on a kind of prize is a fish: scene x 10000 + number x 100 + multiple.
  static constexpr int kFirstFish = 10000;
  static constexpr bool isFish(int kind) { return kind >= kFirstFish; }

  // The board: cells count from 0.
  int getNowPos() const { return m_iNowPos; }
  int getMaxPos() const;  // the last cell that the player's board has
  GoldenFisheryPrizeInfo getGoldenFisheryPrizeInfoById(int cell) const;
  // The picture for a kind of prize; a cell that opens a stage shows the stage instead.
  std::string getIconNameById(int kind, bool opensStage) const;

  // A throw. The screen then calls addMoveCount() for each cell while getCanAutoMove() is true. When it was
  // closed on the way, it goes on from there.
  void playDice(int die, int face);  // the face, 0 to 5, is the player's choice with the precise die
  int getMoveCount() const { return m_iMoveCount; }
  void getDoublePoint(int& first, int& second) const;
  bool getCanAutoMove() const { return m_iMovedCount < m_iMoveCount; }
  void addMoveCount();
  bool getIsMoving() const { return m_bIsMoving; }
  void moveOver();
  // The submarine stops: the player gets what is there.
  GoldenFisheryLanding land();
  // The prizes that the finished stages give today. claimStages() gives them to the player.
  SeaPrizes stagePrizes() const;
  SeaPrizes claimStages();
  // How far the next cell with a stage is, 1 to 6; -1 when none is that near.
  int randBossPos() const;

  // Bought dice, one of each at most.
  bool getCanUseDouble() const { return m_bDouble; }
  bool getCanUsePrecise() const { return m_bPrecise; }
  void setCanUseDouble();
  void setCanUsePrecise();

  int getNowVIT() const { return m_VIT; }
  int getMaxVIT() const;
  void addVIT(int energy);
  void subVIT(int energy) { m_VIT -= energy; }
  int getVITCountDown() const;  // seconds until the next point

  int getGoldenFisheryLevel() const { return m_iGoldenFisheryLevel; }
  int getGoldenFisheryExp() const { return m_iGoldenFisheryExp; }
  int getGoldenFisheryMaxExpByLevel(int level) const;  // what the next level takes
  void addGoldenFisheryExp(int experience);
  bool getIsGoldenFisheryLevelUp() const { return m_bLevelUp; }  // the last experience has raised the level
  // Gives the experience for landing on a stage that is open already.
  void addOpenBossExp(int stage);

  // The farm. Fish are counted from 0.
  int getFishCount() const { return static_cast<int>(m_GoldenFisheryFishInfo.size()); }
  int getMaxFishCount() const;
  bool hasFarmGrown() const;  // whether the last new level has made room for more fish
  const std::vector<GoldenFisheryFishInfo>& getGoldenFisheryFishInfo() const {
    return m_GoldenFisheryFishInfo;
  }
  // Returns the new fish's tag, or 0 when the farm is full.
  int addFish(int id, int multiple);
  void freeFish(int fish);
  int payOf(const GoldenFisheryFishInfo& fish) const;
  // Collect what one fish pays, or all fish that haven't paid today. Both return the gold.
  int getFishPrize(int fish);
  int getAllFishPrize();
  // The prefix of the fish's pictures; for an unknown fish, a bag's.
  std::string getFishById(int id) const;
  FishSpace::SingleFishInfo getFishInfoById(int id) const;

 private:
  GoldenFisheryHelper();
  void loadBoard();
  void loadState();
  void loadFarm(const Json::Value& saved);
  Json::Value state() const;

  void addVIT(float);  // called once a second
  void makeUpForAbsence(int64_t now);
  bool initialize();  // true = a new day has begun, and all fish pay again

  int nextCell(int cell) const { return cell >= getMaxPos() ? 0 : cell + 1; }
  bool gainExperience(int experience);

  // Null when no scene has such a fish.
  const FishSpace::SingleFishInfo* findFish(int id) const;
  int getFishAniNewTag();
  void removeFishAniTag(int tag);
  int collect(int fish);
  void removeFish(int fish);

  static void give(const SeaPrizes& prizes);

  static constexpr int kGoldUse = 5107;  // in the usage counters: the gold that board and stages give
  static constexpr int kScenes = 5;
  static constexpr int kVipLevels = 11;
  static constexpr int kStages = 20;
  static constexpr int kTags = 100;

  int32_t m_iNowPos = 0;
  int32_t m_iDoublePoint1 = 0;
  int32_t m_iDoublePoint2 = 0;
  int32_t m_iMoveCount = 0;   // cells to go with this throw
  int32_t m_iMovedCount = 0;  // cells already gone
  bool m_bIsMoving = false;
  int32_t m_VIT = 0;
  int32_t m_lVITDate = 0;      // until when energy was counted, in network time
  int32_t m_VITTimeCount = 0;  // seconds counted towards the next point
  bool m_bDouble = false;
  bool m_bPrecise = false;
  int32_t m_iGoldenFisheryLevel = 0;
  int32_t m_iGoldenFisheryExp = 0;
  bool m_bLevelUp = false;
  std::vector<GoldenFisheryFishInfo> m_GoldenFisheryFishInfo;
  int32_t m_lFishDate = 0;  // the farm's present day
  std::array<int32_t, kTags> m_iFishAniTag{};

  // From the game's configuration.
  std::array<int32_t, kTopLevel> m_MaxFishCount{};
  std::array<int32_t, kVipLevels> m_MaxVipFishCount{};
  std::array<int32_t, kTopLevel> m_iGoldenFisheryExpInfo{};
  std::array<int32_t, kStages> m_Boss_Exp{};
  std::array<GoldenFisheryPrizeInfo, kCells> m_LevelInfo;
  std::array<std::vector<FishSpace::SingleFishInfo>, kScenes> m_vcSceneFish;

  StateFile file_;
};
