#pragma once

#include <array>
#include <cstdint>
#include <memory>
#include <string>
#include <vector>

#include "server/messages/GameMessages.h"
#include "server/sea/FishesManage.h"

class FishContral;
class CLobbyDataSink;
struct CardHandResult;
struct Request;
struct UserScoreStatus;

namespace FishSpace {

// A random number from a to b, both included; b when b isn't above a.
int RandInt(int a, int b);

// The game server, inside the game: it keeps the sea of the present room, charges shots, decides what is
// caught, moves the player's score, and answers the screens as a server far away would. Rooms talk to it with
// game messages, all other screens and helpers with lobby messages.
class FishesManageServer : public FishesManage {
 public:
  static constexpr uint16_t kMaxFreeCannon = 10000;  // what lies above has to be unlocked

  // A bullet on its way, until its net closes.
  struct Shot {
    uint16_t chair = 0;
    uint16_t shotId = 0;
    uint16_t cannon = 0;
    uint8_t doubled = 0;

    // What its net is judged with.
    uint16_t value() const { return static_cast<uint16_t>(cannon * (doubled ? 2 : 1)); }
  };

  // With false it only answers whether there is a server.
  static FishesManageServer* share(bool create);
  static void purge();
  static FishesManageServer* m_pFishManage;
  static bool m_bIsStart;

  // Makes it ready for the next room.
  virtual void loadCfg();
  // 0 in a room, 1 in the lobby, 3 on the logo screen.
  void setMode(uint8_t mode) { mode_ = mode; }
  uint8_t getMode() const { return mode_; }
  // Empties the sea and, with `start`, begins the stage; a swatch or line-up of 0 is drawn.
  virtual void ShowStartNextTollGateID(int stage, int swatch, int lineup, int first, int, bool start);
  using FishesManage::Update;
  virtual void Update(int steps);
  void OnTimerEvent(int id, int param) override;
  // Counts the seconds of a task against the clock, until the room is left.
  void startTaskClock();
  // The room is left: the sea ends, and all skills with it.
  void UserLeavel(uint16_t chair);
  void Reset(uint16_t chair);

  // Requests; chair 0xFFFF is the player's own. A room's go to the boss or match variant first. The lobby
  // hears whether somebody knew the id.
  void OnGameNetMessage(uint16_t id, const void* data, uint16_t size, uint16_t chair);
  bool OnLobbyNetMessage(uint16_t id, const void* data, uint16_t size, uint16_t chair);

  // Lobby answers go to the newest sink first and end with the one that has handled them.
  void addDateSink(CLobbyDataSink* sink) { lobbySinks_.push_back(sink); }
  void removeDateSink(CLobbyDataSink* sink) { std::erase(lobbySinks_, sink); }
  void answerLobby(uint16_t id, const void* record);

  // --- The sea ---

  void CreateFish(bool script, const std::vector<ScriptFrame>& frames,
                  const std::vector<FishInSwatch>& swatch, int skip) override;
  // Shows a task fish that has been placed.
  void CreateFish(FishBase* fish, int skip);
  int AddNowTollGateFishMaxID();
  // The summed lives of all fish, and of all of one type: what the bombs pay.
  int GetAllFishScore() const;
  int GetSameBombScore(int type) const;
  // What catching a fish pays, as a multiple of the cannon; a bomb or formation counts with all that go with
  // it.
  int GetCatchValue(const FishBase& fish) const;
  static bool isRScore(int kind);
  // It spares card fish and gem carriers. What firecracker fish, gifts and bags bring is lost to it.
  static bool isSafeFromScreenBomb(int kind);
  using FishesManage::SendTollGateInfoToClient;
  virtual void SendTollGateInfoToClient(uint16_t);

  // --- Seats, cannons and shots (ServerSeats.cpp) ---

  // Seats the player and three simulated table-mates.
  void UserSitdown(uint16_t chair);
  // A new simulated player for a seat; 0xFFFF = for all of them.
  void randUserInfo(uint16_t chair);
  uint16_t GetInitCannon(int64_t score) const;
  void OnChangeCannon(uint16_t chair, uint16_t cannon);
  // A simulated player has bought gold.
  void tableMatePaid(uint16_t chair, const PaySuccessInfo& paid);
  // Whoever can't pay some hundred shots of his cannon any more gets a smaller one.
  void lowerCannonToGold();
  // Null when that shot is already on its way.
  Shot* AddShot(uint16_t chair, uint16_t shotId, uint16_t cannon, uint8_t doubled);
  Shot* GetShotInfo(uint16_t chair, uint16_t shotId) const;
  // One shot, or all of that chair.
  void RemoveShot(uint16_t chair, uint16_t shotId, bool all);

  // --- Catches (ServerCatches.cpp) ---

  // Which of the fish are caught, what that pays, and the answer to the room. `count` fish share the odds.
  virtual void CallBackJudgeFishInNetFromClient(uint16_t chair, int shotId,
                                                const std::vector<FishBase*>& fish, uint16_t cannon,
                                                bool doubled, uint16_t count);
  void DeadScore(uint16_t chair, int64_t score);
  // The living fish of a list of ids; those that have gone are left out.
  std::vector<FishBase*> findFish(const std::vector<FishId>& ids) const;
  // How a simulated seat's luck drifts now: -1, 0 or 1.
  int drift(uint16_t chair) const { return drift_[chair]; }
  // The hand that the card fish carries.
  const std::array<uint8_t, 5>& cardHand() const { return hand_; }
  // How many of 10,000 draws would have won the last catch roll; for those who watch the odds.
  int lastChance() const { return lastChance_; }
  void setLastChance(int chance) { lastChance_ = chance; }

  // --- Skills (ServerSkills.cpp) ---

  void SendSkillTimeup(SkillKind kind);

  // --- The player's score (ServerScore.cpp) ---

  // Gold may be taken below 0: who takes a price looks first.
  void UpdateServerScore(int64_t score, bool notify, int64_t experience = 0, int64_t pearls = 0,
                         uint16_t cannon = 0);
  std::string GetSignStr() const;
  void Sign();
  bool CheckSign() const;
  virtual int WriteScore(int write);
  void SendChangeScore(uint16_t chair);
  void addScore(uint16_t chair, int64_t delta);
  int64_t getRealScore() const;
  UserScoreStatus* getMeScore() const;
  int64_t getRealExpression() const;
  int64_t getRealPearl() const;
  uint16_t getRealCannon() const;
  UserScoreStatus* getOtherUserScore(uint16_t chair) const;
  // The player's own or a table-mate's; null for a seat that doesn't exist.
  UserScoreStatus* scoreOf(uint16_t chair) const;
  void LoadLocalData();
  int GetVip() const;
  int GetLevel() const;

  // --- Nothing in the game calls these (server/unused/SpareServer.cpp) ---

  // Orders for lists of fish: the cheapest first, and the dearest first.
  static bool sortFishByFishValueBigger(const FishBase* a, const FishBase* b);
  static bool sortFishByFishValueSmaller(const FishBase* a, const FishBase* b);
  // The sea goes on, and the screens hear of it.
  void SendFixScreenTimeup();
  uint16_t getRealLockCannon() const { return kMaxFreeCannon; }

 private:
  // Some are one for each chair or kind of skill.
  enum Timer : int {
    kDrift = 4,            // + chair
    kSkillEnd = 13,        // + the number of the skill
    kDoubleShotEnd = 100,  // + chair
    kTaskClock = 600,
    kMinute = 10000,
  };

  static constexpr int endOf(SkillKind skill) { return kSkillEnd + static_cast<int>(skill); }

  FishesManageServer();
  ~FishesManageServer() override;

  void registerRequests();
  void payCardHand(const CardHandResult& result, uint16_t chair);
  void startDrift(int chair);

  void OnGameMsgShotReq(const ShotRecord& request);
  bool mayShootOther(uint16_t chair, uint16_t cannon) const;
  bool mayShootOwn();
  void loadNewSkill();
  void fireNewSkill(const NewSkillRecord& shot);
  void countOwnShot(uint16_t cannon);
  void ShotScore(uint16_t chair, uint16_t cannon);
  // What the player shoots away and catches in a room.
  void moveOwnGold(int64_t gold, int64_t experience);
  void OnGameMsgChangeCannon(const CannonChange& change, const Request& request);
  void OnUnLockCannon(const UnlockRecord& request);
  void OnFreeUnLockCannon(const uint16_t& cannon);
  void OnPlayerExit(const uint16_t& chair);
  void sendSeat(uint16_t chair, const UserScoreStatus& status, uint16_t cannon);

  void OnGameMsgImpact(const ImpactRecord& record, const Request& request);
  void OnGameMsgSkillImpact(const SkillImpactRecord& record, const Request& request);
  void OnGameMsgSubmarineImpact(const SubmarineRecord& record, const Request& request);

  void OnSkill(const SkillRequest& request);
  void freezeSea(int ms);

  uint8_t mode_ = 255;
  uint16_t minCannon_ = 0;
  bool scriptMode_ = false;                           // the stage shows a line-up; no task fish come
  std::array<bool, std::size(kAllSkills)> skills_{};  // which run now
  bool newSkillLoaded_ = false;                       // in this room
  bool fixScreen_ = false;                            // the sea stands still
  std::array<int, kSeats> drift_{};
  std::array<uint8_t, 5> hand_{};
  int lastChance_ = 0;
  std::unique_ptr<FishContral> ledger_;
  Pool<Shot> shots_;
  std::vector<CLobbyDataSink*> lobbySinks_;  // in the order in which they came
};

}  // namespace FishSpace
